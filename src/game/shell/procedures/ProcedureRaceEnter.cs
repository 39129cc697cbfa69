/*
 * Takes the player from the hall into the race and out again. OnEnter opens the versus panel and
 * starts the SwitchScene routine; the panel's callbacks close the hall and set the flag that lets
 * the routine load the race scene, free hall assets and start the simulator. GoTo only records a
 * request, which OnUpdate turns into a state change. OnExit stops the routine.
 */
namespace Zanth;

/// <summary>The state in which the player is in a race. The race scene loads behind the versus panel.</summary>
public sealed class ProcedureRaceEnter(FSM<ProcedureState> fsm, ProcedureManager target) : Procedure(fsm, target)
{
    const string Music = "race/sound/Race_BGM.mp3";
    const string mSceneName = SceneRes.Race;

    static readonly string[] unneeded =
    [
        AssetBundleRes.GarageAb,
        AssetBundleRes.Garage1Ab,
        AssetBundleRes.Garage2Ab,
        AssetBundleRes.Garage3Ab,
    ];

    public bool ToTruck,
        ToRestartLoad;

    /// <summary>The versus panel covers the screen.</summary>
    bool mCanSwitchScene;
    Routine? switching;

    public override void GoTo(ProcedureState next, DealEntrance entrance)
    {
        // Only the hall and a reload can be reached from here; other destinations are ignored. The
        // |= keeps an earlier request that OnUpdate has not handled yet.
        ToTruck |= next == ProcedureState.TruckEnter;
        ToRestartLoad |= next == ProcedureState.RestartLoad;
    }

    protected override void OnEnter()
    {
        base.OnEnter();
        BlockBanner();
        SceneComponent.Instance.RemoveCurSceneUIForms(except: UILevel.Truck);
        AudioKit.PlayMusic(Music, AssetBundleRes.RaceAb);
        // Cleared before the panel opens, so that a value left from an interrupted visit cannot
        // let SwitchScene load before this panel covers the screen.
        mCanSwitchScene = false;
        RaceVsPanel.Open(onMet: InThisVisit(CloseHall), onCovered: InThisVisit(() => mCanSwitchScene = true));
        switching = SceneComponent.Instance.StartRoutine(SwitchScene());
    }

    /// <summary>The race hall is seen until the versus panel's halves have met over it.</summary>
    static void CloseHall()
    {
        UIKit.CloseUILevelPanel(UILevel.Truck);
        RaceHallManager.Instance.Exit(unloadAssetBundle: false);
    }

    IEnumerator SwitchScene()
    {
        new RaceStartLoadingTAEvent().Track();
        yield return Wait.For(() => ConsumeFlag(ref mCanSwitchScene));

        if (LoadAssetBundle.InstanceZanth.PreLoadAssetBundle(AssetBundleRes.RaceSceneAb) != null)
        {
            bool hasSwitched = false;
            SceneComponent.Instance.SwitchSceneAsync(mSceneName, () => hasSwitched = true, AssetBundleRes.RaceSceneAb);
            yield return Wait.For(() => hasSwitched);
        }
        // Catches both a bundle that could not be preloaded, where the scene switch was skipped,
        // and a loaded scene that brought no simulator.
        if (RaceSimulator.Instance is not { } simulator)
        {
            Log.Error($"The race scene cannot be loaded from {AssetBundleRes.RaceSceneAb}. The game restarts.");
            ResourceFunc.Instance.ReDownload(AssetBundleRes.RaceSceneAb);
            this.SendEvent(new RestartLoadEvent());
            yield break;
        }

        (UIKit.GetPanel(UICfg.RaceVsPanel) as RaceVsPanel)?.PlayCloseAnimation();
        // Comes after the scene switch because the bundles are unloaded together with the objects
        // loaded from them.
        UnloadAssetBundle();
        new RaceSceneLoadedTAEvent().Track();
        GameQuality.InstanceZanth.Set3DRender();
        simulator.Enter(RaceHallManager.Instance);
    }

    static void UnloadAssetBundle()
    {
        foreach (string bundle in unneeded)
            ResLoad_Zanth.InstanceZanth.UnloadBundle(bundle, unloadAllLoadedObjects: true);
        foreach (string url in TruckFunc.Instance.GetAllTruckAvatarUrl())
            LoadImageMgr_Zanth.InstanceZanth.ClearTexture(url);
        TruckRenderTexCaptureManager.InstanceZanth.ClearTexture();
    }

    protected override void OnUpdate()
    {
        if (ConsumeFlag(ref ToTruck))
        {
            mFSM.ChangeState(ProcedureState.TruckEnter);
            // The hall reads FromRace once its scene is there, to pass addressPopPanel as false
            // and to return to the race hall.
            if (mFSM.CurrentState is ProcedureTruckEnter hall)
                hall.FromRace = true;
        }
        if (ConsumeFlag(ref ToRestartLoad))
            mFSM.ChangeState(ProcedureState.RestartLoad);
    }

    protected override void OnExit()
    {
        base.OnExit();
        // The routine was started on SceneComponent, so leaving this state does not end it by
        // itself.
        switching?.Stop();
    }
}
