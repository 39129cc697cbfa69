using GameFramework.Runtime.Kits.UIKit;
using Zanth.Game;

namespace Zanth;

/// <summary>
/// Runs the truck hall: the way in, the vehicle on the plate, the camera, the music. It outlives the hall's scene; what it
/// holds of that scene is gone while the player is elsewhere.
/// </summary>
public sealed partial class TruckManager : MonoSingleton_Zanth<TruckManager>, ICanSendEvent, ICanGetModel, ICanSendQuery
{
    const int None = -1;

    /// <summary>The next visit begins with the list of refits.</summary>
    public bool NeedOpenRefit;

    [Runtime]
    public TruckRoot? truckRoot { get; private set; }
    public TruckHallBookmark Bookmark { get; } = new();

    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;

    public void SetTruckRoot(TruckRoot root)
    {
        truckRoot = root;
        SetDefaultViewImmediately();
    }

    /// <summary>Null while it is not open.</summary>
    public TruckMainPanel? GetTruckMainPanelScript() => TruckMainPanel.Current;

    TruckMainPanel OpenMainPanel()
    {
        var panel = GetTruckMainPanelScript() ?? (TruckMainPanel)UIKit.OpenPanel(UICfg.TruckMainPanel, UILevel.Truck);
        InitCameraController();
        return panel;
    }

    // ---- a visit ----

    /// <param name="onFinished">The hall can be shown.</param>
    /// <param name="addressPopPanel">News may greet the player.</param>
    public void Init(Action onFinished, bool addressPopPanel) => StartRoutine(IEInit(onFinished, addressPopPanel));

    /// <summary>The first visit: the hall is empty, and the player chooses what is to stand in it.</summary>
    public void SelectTruckInit(Action onFinished) => StartRoutine(IESelectTruckInit(onFinished));

    /// <summary>The player goes elsewhere: what is under way here must not reach into the next place.</summary>
    public void EndVisit() => StopRoutines();

    IEnumerator IEInit(Action onFinished, bool addressPopPanel)
    {
        yield return Wait.For(() => truckRoot.IsAlive());
        bool isPreview = IsReview && !Trucks.IsNeedTruckAssetBundleUpdateQuery(mPreViewTruckId);
        mCurTruckId = isPreview ? mPreViewTruckId : Trucks.GetCurTruckId();
        mPreViewTruckId = None;
        ClearTruckWorkShop();
        InitCameraArea();
        var panel = OpenMainPanel();
        yield return null;

        if (Trucks.IsNeedTruckAssetBundleUpdateQuery(mCurTruckId))
        {
            CheckTruckResourceUpdate(mCurTruckId, refreshMainPanel: true);
            onFinished();
            yield break;
        }
        if (isPreview || !IsHandedOver)
            InitCurTruck();
        if (isPreview)
            panel.EnterFromOutSideReview();
        else
            this.SendEvent(new TruckEnterEvent(mCurTruckId));
        PlayTruckBGM();
        yield return null; // its first picture takes long, and is drawn behind the door

        if (!isPreview)
            panel.Enter(addressPopPanel);
        onFinished();
        if (isPreview)
            yield break;
        CheckDownloadNextCar();
        ResumeDelivery();
    }

    IEnumerator IESelectTruckInit(Action onFinished)
    {
        yield return Wait.For(() => truckRoot.IsAlive());
        SetDefaultViewImmediately(Trucks.GetNextTruckId());
        OpenMainPanel();
        PlayTruckBGM();
        yield return null;
        onFinished();
        yield return Wait.For(() => this.SendQuery(new IsAgreePrivacyQuery()));
        UIKit.OpenPanel(
            UICfg.TruckSelectPanel,
            uiData: new TruckSelectPanelData { truckSelectGroup = Trucks.GetFirstTruckNeedSelectGroup() }
        );
    }

    // ---- while something else uses the scene ----

    public void Exit()
    {
        CurTruck?.Object.SetActive(false);
        UIKit.ClosePanel(UICfg.TruckMainPanel);
    }

    public void Enter()
    {
        if (CurTruck is { } truck)
            truck.Object.SetActive(true);
        else if (!IsHandedOver)
            InitCurTruck();
        if (GetTruckMainPanelScript() == null)
        {
            InitCameraArea();
            OpenMainPanel().ShowMainUI();
        }
        PlayTruckBGM();
    }
}
