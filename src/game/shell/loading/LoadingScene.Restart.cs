/*
 * Reloads the running game behind the loading screen. A restart event moves the player's place to
 * RestartLoad and switches to an empty scene, whose callback starts a coroutine that loads
 * configs, synchronises and loads the truck scene in turn.
 */
namespace Zanth.Common;

partial class LoadingScene
{
    /// <summary>One answer of the server can ask for a restart twice, before the player's place has changed.</summary>
    bool isRestarting;

    void OnRestartLoadEvent(RestartLoadEvent e) => RestartLoad();

    void RestartLoad()
    {
        // A request from any other place is dropped, not kept for later.
        if (isRestarting || PlayerPlace.Now is not (ProcedureState.TruckEnter or ProcedureState.GameEnter or ProcedureState.RaceEnter))
            return;
        isRestarting = true;
        Log.Info("LoadingScene.RestartLoad");
        PlayerPlace.GoTo(ProcedureState.RestartLoad);
        RestartLoading();
    }

    void RestartLoading() => SceneComponent.Instance.SwitchSceneAsync(SceneRes.Empty, () => StartRoutine(IERestartLoad()));

    IEnumerator IERestartLoad()
    {
        if (!Loading_Zanth.IsAlive())
            LoadLoadingScene();
        var screen = Loading_Zanth!;
        screen.ShowLoading_Zanth(static () => SceneComponent.Instance.RemoveCurSceneUIForms());
        // A screen that is still alive may hold true from its last load, and the wait for LoadOver
        // would then pass at once.
        screen.LoadOver = screen.ResLoadFinished = false;
        screen.RestartShowProgressSlider();
        LoadCommonConfig_Zanth();
        CommonDataController.instance.LoadVersionConfigCommand_Zanth();
        // A net state of 0 ends the wait even while a login is running.
        while (ControllerManager.Instance.WebCommonController.IsLoggingIn && Platform.Instance.GetNetState() != 0)
            yield return null;
        LoadLevelConfig_Zanth();
        yield return null;

        SynchroniesController.Instance.SyncAfterRestart();
        yield return null;

        yield return LoadTruckScene();
        screen.ResLoadFinished = true;
        yield return Wait.For(() => screen.LoadOver);
        if (ProcedureManager.Instance.CurrentState is ProcedureRestartLoad restart)
            restart.IsDo = true;
        isRestarting = false;
        yield return null;
        // Destroyed only once closed, so a later restart loads a new screen.
        screen.CloseLoading_Zanth(() => screen.Object.Destroy());
    }
}
