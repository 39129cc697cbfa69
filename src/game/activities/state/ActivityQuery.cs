namespace Tovak.Common;

/// <summary>Answers questions about the win streak and the daily tasks.</summary>
public sealed partial class ActivityQuery : ICanGetModel
{
    static readonly PerRun<ActivityQuery> made = new(static () => new());
    public static ActivityQuery Instance => made.Value;

    ActivityQuery() { }

    ActivityModel Model => this.GetModel<ActivityModel>();
    GameModel Game => this.GetModel<GameModel>();
}
