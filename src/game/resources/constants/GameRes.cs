/*
 * Keeps the paths of templates for the card game, the truck and its surroundings as compile-time
 * strings. The class only names them; loading and placing them is left to its callers.
 */
namespace Zanth;

/// <summary>The asset paths of the templates that scenes are built from.</summary>
public static class GameRes
{
    public const string GameStockCardCount = "common/game/prefab/GameStockCardCount.prefab";
    public const string GamePlaceHolder = "common/game/prefab/GamePlaceHolder.prefab";
    public const string ResultNumber = "common/prefab/prefab_result_number.prefab";
    public const string RollerDoorPanel = "common/UI/prefab/truck/RollerDoorPanel.prefab";
    /// <summary>
    /// Has no ".prefab" ending, like TRUCK_HOUSE_CAMERA and unlike the other paths here, and the
    /// space before the 1 belongs to the name.
    /// </summary>
    public const string TRUCK_ENV = "truck_house/Preb/envRoot 1";
    public const string TRUCK_HOUSE = "truck_house/Preb/TruckHouse.prefab";
    public const string TRUCK_HOUSE_OUTSIDE = "truck_house_outside/Prefab/Out.prefab";
    public const string TRUCK_HOUSE_CAMERA = "truck_house/Preb/TruckCamera";
    public const string TRUCK_CAR_MOV_1 = "truck/Art/Truck/Fx/Preb/Fx_Repairparticle.prefab";
    public const string TRUCK_CAR_MOV_2 = "truck/Art/Truck/Fx/Preb/Fx_spraylacquer.prefab";
    public const string TRUCK_CAR_LIGHITNGLINE = "truck/Art/Truck/Fx/Preb/lighitngLine.prefab";
    /// <summary>
    /// Here "lighitngLine" is a folder, whereas the constant above names a template of that name
    /// beside it.
    /// </summary>
    public const string TRUCK_CAR_FX_LIGHITNGLINE = "truck/Art/Truck/Fx/Preb/lighitngLine/Fx_lighitngLine.prefab";
    public const string TRUCK_CAR_FX_LIGHITNGLINE_2 = "truck/Art/Truck/Fx/Preb/lighitngLine/Fx_LightLine2.prefab";
}
