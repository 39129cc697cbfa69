using HostGameFramework.Runtime;
using Zanth.Common;

namespace Zanth;

/// <summary>The wand and its price: no wand is spent for nothing.</summary>
public sealed class MagicWand : ICanGetModel, ICanSendEvent
{
    /// <summary>So many games tell who came for the wand.</summary>
    const int FirstGames = 4;

    static readonly PerRun<MagicWand> made = new(static () => new());
    public static MagicWand instance => made.Value;

    MagicWand() { }

    /// <summary>Some card can be fetched.</summary>
    public bool CanHelp() =>
        this.GetModel<GameModel>().mGameCardsData is { isVictory: false } game
        && GameCardRuleFunc.instance.GetUseMagicWandData(game.cardsData).success;

    /// <summary>Spends one of the player's wands and waves it, in one step.</summary>
    /// <returns>False, and nothing is spent, when there is none or nothing to be done.</returns>
    public bool Use(PropSource source, MoveType moveType)
    {
        if (!CanHelp() || !GamePropController.instance.DecreasePropCountCommand(GamePropId.Magic, source, 1, isWithEvent: true))
            return false;
        if (this.GetModel<GameModel>().mGameStatisticData.TotalPlayed <= FirstGames)
            Platform.Instance.OnReportEvent(ReportEvent.UserGroup, USER_GROUP_EVENT_TYPE.magicUser);
        this.SendEvent(new KlondikeAskUseMagicWandEvent(moveType));
        return true;
    }
}
