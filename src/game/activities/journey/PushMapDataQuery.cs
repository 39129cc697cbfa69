namespace Zanth;

/// <summary>Questions about the journey.</summary>
public sealed class PushMapDataQuery : ICanGetModel
{
    static readonly PerRun<PushMapDataQuery> made = new(static () => new());
    public static PushMapDataQuery instance => made.Value;

    PushMapDataQuery() { }

    public int CurPushMapCompleteLevelCount() => this.GetModel<PushMapActivityModel>().completeLevel;

    /// <summary>The level's target names this card.</summary>
    public bool CheckTargetCard(int cardIndexId) => false;
    public bool NeedShakePushMapTaskTargetCard(int cardIndexId, PilesType pile) => false;

    public bool CheckPushMapLevelSuccess() =>
        this.GetModel<GameModel>() is { gameMode: GameMode.PushMap } game && GameCardRuleFunc.instance.IsGameVictory(game.mGameCardsData.cardsData);
}
