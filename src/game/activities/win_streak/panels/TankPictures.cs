namespace Zanth;

static class TankPictures
{
    /// <param name="level">The tank's buff level, from 1 to 4.</param>
    public static Sprite? Whole(int level, bool isOpen) => Load($"common_oil_tank{level}_{(isOpen ? "open" : "close")}");

    /// <summary>Loads one of the layers from which the result panel builds a tank that can open.</summary>
    public static Sprite? Layer(string name) => Load($"split/{name}");

    static Sprite? Load(string name) =>
        ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>($"common/UI/texture/common/activity/oilTanks/{name}.png");
}
