namespace Zanth.Game;

/// <summary>The root of the hall's scene, which exposes the objects that other code needs.</summary>
public sealed class TruckRoot : Component
{
    /// <summary>The room with its light and its camera.</summary>
    public SceneObject warehouseRoot = null!;

    /// <summary>The room's visible geometry. Hiding it keeps the light on.</summary>
    public SceneObject truckHouseRoot = null!;

    /// <summary>What can be seen of the world outside.</summary>
    public SceneObject warehouseOutSideRoot = null!;
    public TruckTurntable turntable = null!;
    public HallDoor door = null!;

    /// <summary>The camera's root, which plays the camera clips.</summary>
    public ClipPlayer truckCameraRoot = null!;

    /// <summary>The hall's camera. Its parent is the pivot that it orbits.</summary>
    public Camera baseCamera = null!;

    /// <summary>The post-processing effects of the hall.</summary>
    public Volume truckVolume = null!;

    /// <summary>The parent of all vehicles in the hall.</summary>
    public SceneObject CarEntity = null!;

    /// <summary>The second room of the scene.</summary>
    [Optional]
    public GarageManager? garage;

    [Optional]
    public GarageRenderTextureCapturer? stillPicture;

    [Runtime]
    public CameraRig Rig { get; private set; } = null!;

    protected override void OnCreate()
    {
        Rig = new(baseCamera);
        TruckManager.InstanceZanth.SetTruckRoot(this);
    }

    protected override void OnStart() => garage?.InitDecoration();

    /// <summary>Sets how strongly lamps and polished metal glow.</summary>
    [Unused]
    public void SetBloomIntensity(float intensity) => truckVolume.Object.Get<Bloom>()?.Intensity = intensity;

    public void WarehouseActive(bool active) => warehouseRoot.SetActive(active);

    public void WarehouseOutSideActive(bool active) => warehouseOutSideRoot.SetActive(active);

    public void ShowTruckOnly() => ShowHouse(false);

    public void ShowAll() => ShowHouse(true);

    void ShowHouse(bool isShown)
    {
        truckHouseRoot.SetActive(isShown);
        WarehouseOutSideActive(isShown);
    }
}
