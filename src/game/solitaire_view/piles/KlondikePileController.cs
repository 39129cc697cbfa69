namespace Zanth;

/// <summary>The piles of card views. Each operation changes them at once, then sends the cards to their places.</summary>
public sealed partial class KlondikePileController : ICanGetModel, ICanSendEvent
{
    readonly KlondikeLogicalController mKlondikeLogicalController;
    readonly Dictionary<PilesType, GamePileData> mCurGameAllPileData = [];
    readonly Dictionary<PilesType, Transform> mAllPileContainer = [];

    internal KlondikePileController(KlondikeLogicalController logicalController)
    {
        mKlondikeLogicalController = logicalController;
        InitPileContainer();
        InitStock();
    }

    GameModel Game => this.GetModel<GameModel>();
    KlondikeCardController Motion => mKlondikeLogicalController.klondikeCardController;
    Transform Root => mKlondikeLogicalController.GetGameRoot().Transform;

    public GamePileData GetPileData(PilesType pilesType) => mCurGameAllPileData[pilesType];

    public IReadOnlyDictionary<PilesType, GamePileData> GetAllPileData() => mCurGameAllPileData;

    /// <summary>The parent of a pile's cards at rest. All lie at the same place, so that a card keeps its own when it changes between them.</summary>
    public Transform GetPileContainer(PilesType pilesType) => mAllPileContainer[pilesType];

    public GameCard? GetTargetBottomUpCard(PilesType targetPile) => GetPileData(targetPile).upCards.LastOrDefault();

    /// <summary>The place of the next card on a pile.</summary>
    public Vector3 NextPlace(PilesType pile) =>
        GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(pile, GetPileData(pile).downCards.Count, GetPileData(pile).upCards.Count);

    /// <summary>Puts a card on top of a pile, and takes it off the one where it was. The motion that follows tells the card.</summary>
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

    /// <summary>All 52 cards rest there.</summary>
    public bool IsAllCardsCollectToFoundation() =>
        Piles.Foundations.All(pile => GetPileContainer(pile).ChildCount == GameCardFunc.CardsOfSuit);

    /// <summary>The player sees the piles as the running game has them.</summary>
    public bool MatchesGameState()
    {
        foreach (var pile in Piles.All)
        {
            var (seen, data) = (GetPileData(pile), Game.mGameCardsData.cardsData[pile]);
            if (!IsSame(seen.upCards, data.upCards) || !IsSame(seen.downCards, data.downCards))
                return false;
        }
        return true;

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
