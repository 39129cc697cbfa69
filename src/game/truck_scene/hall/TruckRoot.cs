namespace Zanth.Game;

/// <summary>The top of the hall's scene: it names what others need of it.</summary>
public sealed class TruckRoot : Component
{
    /// <summary>The room with its light and its camera.</summary>
    public SceneObject warehouseRoot = null!;

    /// <summary>What is seen of the room; its light stays without it.</summary>
    public SceneObject truckHouseRoot = null!;
    public TruckTurntable turntable = null!;
    public HallDoor door = null!;

    /// <summary>Carries the camera, and plays its clips.</summary>
    public ClipPlayer truckCameraRoot = null!;

    /// <summary>Its parent is what it looks at and turns about.</summary>
    public Camera baseCamera = null!;

    /// <summary>Vehicles stand below it.</summary>
    public SceneObject CarEntity = null!;

    [Runtime]
    public CameraRig Rig { get; private set; } = null!;

    protected override void OnCreate()
    {
        Rig = new(baseCamera);
        TruckManager.InstanceZanth.SetTruckRoot(this);
    }

    public void WarehouseActive(bool active) => warehouseRoot.SetActive(active);

    public void ShowTruckOnly() => truckHouseRoot.SetActive(false);

    public void ShowAll() => truckHouseRoot.SetActive(true);
}
