namespace Zanth;

/// <summary>
/// Holds the piles of card views. Each operation updates the piles at once and then animates the cards to their positions.
/// </summary>
public sealed partial class KlondikePileController : ICanGetModel, ICanSendEvent
{
    readonly KlondikeLogicalController mKlondikeLogicalController;
    readonly Dictionary<PilesType, GamePileData> mCurGameAllPileData = [];
    readonly Dictionary<PilesType, Transform> mAllPileContainer = [];

    internal KlondikePileController(KlondikeLogicalController logicalController)
    {
        mKlondikeLogicalController = logicalController;
        InitPileContainer();
        InitPileData();
    }

    GameModel Game => this.GetModel<GameModel>();
    KlondikeCardController Motion => mKlondikeLogicalController.klondikeCardController;
    Transform Root => mKlondikeLogicalController.GetGameRoot().Transform;

    public GamePileData GetPileData(PilesType pilesType) => mCurGameAllPileData[pilesType];

    [Unused]
    public IReadOnlyDictionary<PilesType, GamePileData> GetAllPileData() => mCurGameAllPileData;

    /// <summary>
    /// Returns the parent of a pile's resting cards. All containers share one position, so reparenting keeps a card's local position.
    /// </summary>
    public Transform GetPileContainer(PilesType pilesType) => mAllPileContainer[pilesType];

    public GameCard? GetTargetBottomUpCard(PilesType targetPile) => GetPileData(targetPile).upCards.LastOrDefault();

    /// <summary>Returns the card of the next column that lies nearest to the height of a card, or null when there is none.</summary>
    /// <param name="way">1 for the column to the right, -1 for the one to the left.</param>
    public GameCard? GetCardInNextColumn(GameCard card, float way)
    {
        if (!card.CurBelongPileType.IsTable())
            return null;
        var from = card.Rest;
        return Piles
            .Tables.SelectMany(pile => GetPileData(pile).upCards)
            .Where(other => (other.Rest.X - from.X) * way > 0)
            .GroupBy(static other => other.CurBelongPileType)
            .MinBy(column => MathF.Abs(column.First().Rest.X - from.X))
            ?.MinBy(other => MathF.Abs(other.Rest.Y - from.Y));
    }

    /// <summary>Returns the position of the next card to be put on a pile.</summary>
    public Vector3 NextPlace(PilesType pile) =>
        GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(pile, GetPileData(pile).downCards.Count, GetPileData(pile).upCards.Count);

    /// <summary>Returns the position of a pile's top card.</summary>
    public Vector3 LastPlace(PilesType pile) =>
        GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(
            pile,
            GetPileData(pile).downCards.Count,
            GetPileData(pile).upCards.Count,
            GetPileData(pile).downCards.Count + GetPileData(pile).upCards.Count - 1
        );

    /// <summary>Moves a card from its pile's list to the top of another. The move animation updates the card's own pile type.</summary>
    public void AddCardToTargetPile(GameCard gameCard, PilesType targetPile, bool forUpCard)
    {
        RemoveCardFromTargetPile(gameCard, gameCard.CurBelongPileType);
        (forUpCard ? GetPileData(targetPile).upCards : GetPileData(targetPile).downCards).Add(gameCard);
    }

    public void RemoveCardFromTargetPile(GameCard gameCard, PilesType targetPile)
    {
        if (!GetPileData(targetPile).upCards.Remove(gameCard))
            GetPileData(targetPile).downCards.Remove(gameCard);
    }

    public void ClearPilesData()
    {
        foreach (var pile in mCurGameAllPileData.Values)
        {
            pile.upCards.Clear();
            pile.downCards.Clear();
        }
        RefreshStockCountText();
        mHaveBeenCutAutoCollection = false;
    }

    /// <summary>Whether all 52 card views rest on the foundations.</summary>
    public bool IsAllCardsCollectToFoundation() =>
        Piles.Foundations.All(pile => GetPileContainer(pile).ChildCount == GameCardFunc.CardsOfSuit);

    /// <summary>
    /// Returns a pile whose card views are not the cards of the running game, with the ids of both, or null when all piles are alike.
    /// </summary>
    public string? FindDifference()
    {
        foreach (var pile in Piles.All)
        {
            var seen = GetPileData(pile);
            var data = Game.mGameCardsData.cardsData[pile];
            if (!IsSame(seen.upCards, data.upCards) || !IsSame(seen.downCards, data.downCards))
                return $"{pile} shows {Ids(seen.upCards.Concat(seen.downCards).Select(static card => card.CardIndexId))}"
                    + $" in place of {Ids(data.upCards.Concat(data.downCards).Select(static card => card.cardIndexId))}";
        }
        return null;

        static string Ids(IEnumerable<int> cards) => string.Join(' ', cards);

        static bool IsSame(List<GameCard> seen, List<CardData> data)
        {
            if (seen.Count != data.Count)
                return false;
            for (int i = 0; i < seen.Count; i++)
                if (seen[i].CardIndexId != data[i].cardIndexId)
                    return false;
            return true;
        }
    }
}
