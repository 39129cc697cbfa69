// This part changes the picture in play. A token is collected once: an undo takes its card back, but neither the token nor the layer.

partial class StripDataController
{
    /// <summary>The tokens lie on cards from the two to the ten, so that most come up before auto-collect takes over.</summary>
    const int LowestTokenRank = 1,
        HighestTokenRank = 9;

    /// <summary>Puts the picture's tokens on cards of rising rank and changing suit. A replay gets the same cards.</summary>
    public void DealTokens(IReadOnlyDictionary<string, CardData> cards)
    {
        var tokens = Picture.token;
        for (int i = 0; i < tokens.Count; i++)
        {
            int suit = (int.Parse(Picture.id) + i) % Piles.Foundations.Count;
            int rank = LowestTokenRank + (HighestTokenRank - LowestTokenRank) * i / Math.Max(1, tokens.Count - 1);
            cards[GameCardFunc.instance.GetCardIdBySuitAndValue(suit, rank)].token = tokens[i];
        }
    }

    /// <summary>Takes the token off a card of the running deal, and stores the layer or the magnifier that it stands for.</summary>
    /// <returns>The token; 0 or less when the card has none.</returns>
    public int TryCollectCardToken(GameCard card)
    {
        if (!GameDataDealController.instance.AllCardData.TryGetValue(card.GetCardData().cardId, out var record) || record.token <= 0)
            return -1;
        int token = record.token;
        record.token = -1;
        if (Picture.IsExplore)
            ChangeMagnifierStateCommand(StripConst.MagnifierOf(token));
        else
            Data.stripedCloth.Add(token);
        Model.SaveStripUserData();
        GameDataController.instance.SaveGameCardsData();
        return token;
    }

    public void ChangeMagnifierStateCommand(int state)
    {
        Data.magnifierState = state;
        Model.SaveStripUserData();
    }

    /// <summary>Stores a found item, which uses the magnifier up.</summary>
    public void FindItemCommand(int index, SceneObject itemView)
    {
        if (!Data.itemIndexToFindStateMap.TryAdd(index, true))
            return;
        ChangeMagnifierStateCommand(StripConst.NoMagnifier);
        this.SendEvent(new MainPanelFadeEvent(show: true, fadeTime: .01f));
        this.SendEvent(new FindHiddenEvent(index, itemView));
        this.SendEvent(new MagnifierStateChangeEvent(active: false));
        GameDataController.instance.CheckVictory();
    }

    public void ClearStripClothCommand()
    {
        Data.stripedCloth.Clear();
        Model.SaveStripUserData();
    }

    /// <summary>Covers the current picture again and takes the magnifier away.</summary>
    public void ClearStripLevelUserDataCommand()
    {
        bool hadMagnifier = Data.magnifierState != StripConst.NoMagnifier;
        Data.magnifierState = StripConst.NoMagnifier;
        Data.itemIndexToFindStateMap.Clear();
        ClearStripClothCommand();
        if (hadMagnifier)
            this.SendEvent(new MagnifierStateChangeEvent(active: false));
    }
}
