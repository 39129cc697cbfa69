namespace Zanth;

/// <summary>Settles the task of a journey level.</summary>
public sealed class PushMapDataTaskController : ICanGetModel
{
    static readonly PerRun<PushMapDataTaskController> made = new(static () => new());
    public static PushMapDataTaskController instance => made.Value;

    PushMapDataTaskController() { }

    public void ResetPushMapLevelTaskData() => this.GetModel<PushMapActivityModel>().IsTaskEnd.Value = false;
}
