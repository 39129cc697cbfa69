namespace Game.UI;

/// <summary>
/// Switches the opaque twins of the hall's UI. A twin is an invisible area behind an opaque piece of UI, where the 3D picture need not be
/// drawn. It must be off whenever its piece is hidden, moves or fades.
/// </summary>
public sealed class OpaqueUIManager : Component
{
    static readonly PerRun<OpaqueUIManager?> made = new(static () => null);

    /// <summary>The twins of the tab bar and of the main panel's controls.</summary>
    public SceneObject truckHallMenu = null!,
        truckMainPanel = null!;

    /// <summary>The twins that an <see cref="OpaqueUIAttachment"/> on an object of the same name switches.</summary>
    public SceneObject[] opaqueUIs = [];

    public GarageRenderTextureCapturer stillPicture = null!;

    /// <summary>The manager of the loaded hall, or null in another scene.</summary>
    public static OpaqueUIManager? Instance => made.Value.IsAlive() ? made.Value : null;

    protected override void OnCreate() => made.Value = this;

    public void SetTruckHallMenu(bool active) => Set(truckHallMenu, active);

    public void SetTruckMainPanel(bool active) => Set(truckMainPanel, active);

    public void UpdateOpaqueUI(OpaqueUIAttachment attachment, bool active)
    {
        if (Array.FindLast(opaqueUIs, twin => twin.IsAlive() && twin.Name == attachment.Name) is { } twin)
            Set(twin, active);
    }

    void Set(SceneObject twin, bool active)
    {
        if (twin.ActiveSelf == active)
            return;
        twin.SetActive(active);
        stillPicture.Capture();
    }
}

/// <summary>Shows its object's opaque twin as long as the object is shown.</summary>
public sealed class OpaqueUIAttachment : Component
{
    protected override void OnEnable() => OpaqueUIManager.Instance?.UpdateOpaqueUI(this, active: true);

    protected override void OnDisable() => OpaqueUIManager.Instance?.UpdateOpaqueUI(this, active: false);
}
