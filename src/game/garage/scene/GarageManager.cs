namespace Garage;

/// <summary>Runs the garage, which is a second room in the hall's scene. The manager stays active while its room is switched off.</summary>
public sealed partial class GarageManager : Component, ICanGetModel, ICanSendEvent
{
    const string Music = "garage_1/sound/GarageBGM2.mp3";

    /// <summary>The room with its lights and its camera.</summary>
    public SceneObject room = null!;

    /// <summary>The parent of the placed decorations.</summary>
    public Transform houseRoot = null!;
    public Transform decorationPointNode = null!;
    public Camera garageCamera = null!;

    /// <summary>The camera's pivot, which carries the <see cref="GarageOrbitLimits"/>.</summary>
    public Transform garageCameraParentTrans = null!;
    public GarageWallAnimation garageWallAnimation = null!;

    GarageMainPanel? mMainPanel;
    Routine? entrance;

    /// <summary>The manager of the loaded hall, or null in another scene.</summary>
    public static GarageManager? InstanceZanth => TruckManager.InstanceZanth.truckRoot is { Destroyed: false } root ? root.garage : null;

    [Runtime]
    public bool InGarage { get; private set; }

    /// <summary>The garage's screen, or null while the player is not in the garage.</summary>
    public GarageMainPanel? MainPanel => mMainPanel.IsAlive() ? mMainPanel : null;
    public DiceManager DiceManager { get; } = new();

    GarageModel Model => this.GetModel<GarageModel>();
    static GarageFunc Tables => GarageFunc.Instance;
    static GarageDataQuery Query => GarageDataQuery.InstanceZanth;

    protected override void OnCreate()
    {
        mFieldOfView = garageCamera.FieldOfView;
        // Otherwise every frame of a rolling die would count as a change of the room and render it again.
        garageCamera.Layers &= ~(1u << GarageDice.Layer);
        this.Hear<GarageSetDecorationEvent>(OnSetDecoration);
        this.Hear<GarageAbDownloadEndEvent>(_ => SetDecoration());
    }

    protected override void OnStart() => GarageGift.Grant();

    /// <returns>False when the player is already in the garage.</returns>
    public bool Enter()
    {
        if (InGarage)
            return false;
        InGarage = true;
        entrance = StartRoutine(EnterInSteps());
        return true;
    }

    /// <summary>
    /// Gets the garage ready in some frames that still show the hall. In a single one, the picture would visibly stand still.
    /// </summary>
    IEnumerator EnterInSteps()
    {
        IWait glide;
        // No press may hit the hall, which is about to go. A busy computer may take long to draw the garage's first picture.
        var block = UIRoot.Instance.BlockClicks(this, longest: float.PositiveInfinity, keepsClick: true);
        try
        {
            yield return null; // The pressed tab is marked first.
            CreateFinishedVehicle();
            PlayGarageBGM();
            yield return null;
            Engine.Renderer?.Meshes.Upload(room.GetAllInChildren<Graphic3D>(inactive: true));
            yield return null;
            var panel = (GarageMainPanel)UIKit.OpenPanel(UICfg.GarageMainPanel, UILevel.Truck);
            panel.Prepare(mDecorationPoints);
            panel.Hide();
            UseUpRedDots();
            yield return null;
            ShowRoom(true);
            yield return Engine.Renderer?.Meshes.HandOver(TruckManager.InstanceZanth.TruckCamera!, garageCamera);
            TruckManager.InstanceZanth.Exit();
            UIKit.CloseUILevelPanel(UILevel.TruckHallMenuItem);
            mMainPanel = panel;
            panel.InitGarageCameraController(garageCameraParentTrans, garageCamera);
            panel.Show();
            yield return null; // The glide would draw the room anew in this frame.
            glide = panel.Enter();
        }
        finally
        {
            block.Release();
        }
        CommonGuideHandPanel.HideWeakGuide();
        this.SendEvent(new GarageEnterEvent());
        new GarageEnterTAEvent().Track();
        yield return glide;
    }

    /// <returns>False when the player is not in the garage.</returns>
    public bool Exit()
    {
        if (!InGarage)
            return false;
        InGarage = false;
        entrance?.Stop();
        MainPanel?.Exit();
        mMainPanel = null;
        UIKit.ClosePanel(UICfg.GarageMainPanel);
        DestroyFinishedVehicle();
        ShowRoom(false);
        new GarageExitTAEvent().Track();
        return true;
    }

    public void PlayGarageBGM() => AudioKit.PlayMusic(Music, AssetBundleRes.Garage1Ab);

    /// <summary>Swaps the two rooms. Only one is active, because the renderer takes the first lights and camera that it finds.</summary>
    void ShowRoom(bool isShown)
    {
        var hall = TruckManager.InstanceZanth;
        hall.truckRoot!.WarehouseActive(!isShown);
        hall.CurTruck?.Object.SetActive(!isShown);
        room.SetActive(isShown);
    }

    void UseUpRedDots()
    {
        var seen = Tables.GetAllPointData().Where(point => Query.IsPointNeedShowRedPoint(point.Key, point.Value)).ToList();
        if (seen.Count == 0)
            return;
        Model.showedRedPoint.UnionWith(seen.Select(static point => point.Key));
        Model.SaveRedPoint();
    }
}
