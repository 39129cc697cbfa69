namespace Zanth;

/// <summary>Uses the player's magic wands, and makes sure that none is spent without an effect.</summary>
public sealed class MagicWand : OncePerRun<MagicWand>, ICanGetModel, ICanSendEvent
{
    /// <summary>A player who uses a wand within this many games is reported as a wand user.</summary>
    const int FirstGames = 4;

    MagicWand() { }

    /// <summary>Whether the table would take a wand now, and the wand could fetch a card.</summary>
    public bool CanHelp() =>
        GameDataDealController.instance.Table is not { TakesWand: false }
        && this.GetModel<GameModel>().mGameCardsData is { isVictory: false } game
        && GameCardRuleFunc.instance.GetUseMagicWandData(game.cardsData).success;

    /// <summary>Spends one wand and uses it in the same frame.</summary>
    /// <param name="isBought">Whether the player has paid wrenches for the wand, which does not count as a wand user's.</param>
    /// <returns>False, with nothing spent, when the player has no wand or it cannot help.</returns>
    public bool Use(PropSource source, MoveType moveType, bool isBought = false)
    {
        if (!CanHelp() || !GamePropController.instance.DecreasePropCountCommand(GamePropId.Magic, source, 1, isWithEvent: true))
            return false;
        if (!isBought)
            ReportEarlyUse();
        this.SendEvent(new KlondikeAskUseMagicWandEvent(moveType));
        return true;
    }

    /// <summary>Reports the player as a wand user, if this is one of the first games.</summary>
    public void ReportEarlyUse()
    {
        if (this.GetModel<GameModel>().mGameStatisticData.TotalPlayed <= FirstGames)
            Platform.Instance.OnReportEvent(ReportEvent.UserGroup, USER_GROUP_EVENT_TYPE.magicUser, IsSendToSdk: true);
    }
}
