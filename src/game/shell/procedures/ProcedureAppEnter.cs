/*
 * Runs its set-up steps in a fixed order on entry, then moves on to Preload at its next update.
 */
namespace Zanth;

/// <summary>Initialises graphics quality, the platform layer and asset loading before the first frame.</summary>
public sealed class ProcedureAppEnter(FSM<ProcedureState> fsm, ProcedureManager target) : Procedure(fsm, target)
{
    protected override void OnEnter()
    {
        base.OnEnter();
        InitDeceives();
        InitSdk();
        InitResource();
        InitManager();
    }

    static void InitDeceives() => GameQuality.InstanceZanth.Init();

    /// <summary>
    /// The value is discarded because the access itself is what counts: it brings up the platform
    /// layer.
    /// </summary>
    static void InitSdk() => _ = Platform.Instance;

    static void InitResource()
    {
        var (dependencies, useType) = ConfigFunc.instance.GetServerAssetDependenceConfig();
        ResLoad_Zanth.InstanceZanth.Init(AppConfig_Zanth.PlatFromName, dependencies, useType);
    }

    static void InitManager() => TableDataManager.Init();

    /// <summary>
    /// Waits for no condition, so whatever Preload needs from here must be done when OnEnter
    /// returns.
    /// </summary>
    protected override void OnUpdate() => mFSM.ChangeState(ProcedureState.Preload);
}
