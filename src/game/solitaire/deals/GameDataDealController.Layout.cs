namespace Zanth;

// This part lays a deal string out. Its first character is the first card dealt; its last is the bottom card of the stock.

partial class GameDataDealController
{
    Dictionary<string, CardData> mAllCardData = [];

    /// <summary>The running deal's cards by their ids.</summary>
    public IReadOnlyDictionary<string, CardData> AllCardData => mAllCardData;

    public void RefreshAllCardData()
    {
        mAllCardData = [];
        foreach (var pile in Game.mGameCardsData.cardsData.Values)
        foreach (var card in pile.upCards.Concat(pile.downCards))
            mAllCardData.TryAdd(card.cardId, card);
    }

    public void DataDealCards(string level)
    {
        mAllCardData = [];
        var theme = this.GetModel<ThemeModel>().userThemeData;
        foreach (char id in level.Reverse())
        {
            var card = new CardData(id.ToString())
            {
                faceUp = false,
                cardFaceId = theme.curCardFaceId,
                cardBackId = theme.curCardBackId,
            };
            SetGameCardsData(card);
            mAllCardData[card.cardId] = card;
        }
        for (int round = 0; round < Piles.Tables.Count; round++)
        for (int table = round; table < Piles.Tables.Count; table++)
            DealCard(Piles.Tables[table], needSwitch: table == round);
        // Only the journey pays gems out.
        if (Game.gameMode == GameMode.PushMap)
            SetGemToken([.. mAllCardData.Keys]);
        else if (Game.gameMode == GameMode.Strip)
            StripDataController.instance.DealTokens(mAllCardData);
    }

    /// <summary>Puts a card on top of the stock.</summary>
    public void SetGameCardsData(CardData card) => Game.mGameCardsData.cardsData[PilesType.Stock].downCards.Add(card);

    /// <summary>Deals the stock's top card to a pile.</summary>
    /// <param name="needSwitch">Whether the card is dealt face up.</param>
    /// <returns>The id of the card; null when the stock is empty.</returns>
    public string? DealCard(PilesType targetPiles, bool needSwitch)
    {
        var stock = Game.mGameCardsData.cardsData[PilesType.Stock];
        var target = Game.mGameCardsData.cardsData[targetPiles];
        if (stock.downCards is not [.., var card])
            return null;
        PileCardData.FlipOnto(stock.downCards, needSwitch ? target.upCards : target.downCards, 1, needSwitch);
        return card.cardId;
    }

    /// <summary>
    /// Puts gems on random cards, unless the player has enough for everything on sale. Their number is seeded by the player's level.
    /// </summary>
    public void SetGemToken(List<string> cardIds)
    {
        int worth = Math.Min(GarageDataQuery.InstanceZanth.GetCanBuyDecoTotalPrice(), GlobalFunc.instance.GetMaxGemCount());
        if (this.GetModel<GamePropModel>().GetPropCount(GamePropId.Gem) >= worth)
            return;
        int level = Game.GetLevelProgress() + 1;
        int[] range = GarageFunc.Instance.GetGarageLevelRewardData(level).gemRange;
        foreach (string id in cardIds.GetRandom(Math.Min(new Random(level).Next(range[0], range[1] + 1), cardIds.Count)))
            mAllCardData[id].token = (int)GamePropId.Gem;
    }
}
