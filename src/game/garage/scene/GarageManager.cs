using Zanth;

namespace Garage;

/// <summary>Runs the garage, which is a second room in the hall's scene. The manager stays active while its room is switched off.</summary>
public sealed partial class GarageManager : Component, ICanGetModel, ICanSendEvent, ICanRegisterEvent
{
    /// <summary>The room with its lights and its camera.</summary>
    public SceneObject room = null!;

    /// <summary>The parent of the placed decorations.</summary>
    public Transform houseRoot = null!;
    public Transform decorationPointNode = null!;
    public Camera garageCamera = null!;

    /// <summary>The camera's pivot, which carries the <see cref="GarageOrbitLimits"/>.</summary>
    public Transform garageCameraParentTrans = null!;
    public GarageWallAnimation garageWallAnimation = null!;

    /// <summary>The manager of the loaded hall, or null in another scene.</summary>
    public static GarageManager? InstanceZanth => TruckManager.InstanceZanth.truckRoot is { Destroyed: false } root ? root.garage : null;

    GarageModel Model => this.GetModel<GarageModel>();
    static GarageFunc Tables => GarageFunc.Instance;
    static GarageDataQuery Query => GarageDataQuery.InstanceZanth;
}
