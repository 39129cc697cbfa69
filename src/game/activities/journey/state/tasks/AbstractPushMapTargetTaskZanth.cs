namespace Zanth.Common;

/// <summary>
/// The base of tasks that want a number of matching cards on certain piles. The level's config row says how many and which.
/// </summary>
public abstract class AbstractPushMapTargetTaskZanth : IPushMapTargetTask, ICanGetModel
{
    protected int[] Param => this.GetModel<PushMapActivityModel>().GetNowPushMapLevelTaskParam();
    protected IReadOnlyDictionary<PilesType, PileCardData> Cards => this.GetModel<GameModel>().mGameCardsData.cardsData;

    public virtual bool IsTargetCard(int cardIndexId) => false;

    public virtual bool CheckSuccess() => false;

    public virtual bool NeedCheckShakeCard(int cardIndexId, PilesType belongPilesType) => false;

    /// <summary>Counts the matching cards that lie face up on the given piles.</summary>
    protected int Count(IReadOnlyList<PilesType> piles)
    {
        int count = 0;
        for (int i = 0; i < piles.Count; i++)
            foreach (var card in Cards[piles[i]].upCards)
                if (IsCounted(card.cardIndexId))
                    count++;
        return count;
    }

    protected virtual bool IsCounted(int cardIndexId) => IsTargetCard(cardIndexId);

    /// <summary>Returns a card's rank, with the ace as 1.</summary>
    protected static int RankOf(int card) => card % GameCardFunc.CardsOfSuit + 1;

    protected static int SuitOf(int card) => card / GameCardFunc.CardsOfSuit;

    protected static int ColorOf(int card) => SuitOf(card) % 2;
}

/// <summary>The handler for an unknown task type. It never succeeds.</summary>
public sealed class NothingPushMapTaskZanth : AbstractPushMapTargetTaskZanth;

/// <summary>The base of tasks whose target cards must reach the foundations.</summary>
public abstract class ToFoundationTask : AbstractPushMapTargetTaskZanth
{
    protected virtual int Needed => Param[1];

    public override bool CheckSuccess() => Count(Piles.Foundations) >= Needed;

    public override bool NeedCheckShakeCard(int cardIndexId, PilesType belongPilesType) =>
        belongPilesType.IsFoundation() && IsTargetCard(cardIndexId);
}

/// <summary>The base of tasks whose target cards must lie face up anywhere outside the stock.</summary>
public abstract class ToFlipTask : AbstractPushMapTargetTaskZanth
{
    static readonly PilesType[] revealed = [.. Piles.Tables, .. Piles.Foundations, PilesType.Waste];

    protected virtual int Needed => Param[1];

    public override bool CheckSuccess() => Count(revealed) >= Needed;

    public override bool NeedCheckShakeCard(int cardIndexId, PilesType belongPilesType) =>
        belongPilesType != PilesType.Stock && IsTargetCard(cardIndexId);
}
