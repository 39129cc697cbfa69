namespace Zanth;

// This part makes the automatic moves: the magic wand, quick play and auto-collect.

partial class GameDataController
{
    /// <param name="moveType">The source of the wand, for the operation record.</param>
    public void UseMagicWand(MoveType moveType)
    {
        Records.StartCountingGameDuration();
        if (IsOver || GameCardRuleFunc.instance.GetUseMagicWandData(Cards) is not { success: true } wand)
            return;
        Game.comboCount.Value = 0;
        var from = Cards[wand.fromPileType];
        var cards = wand.isUpCard ? from.upCards : from.downCards;
        var card = cards[wand.cardInFromPileIndex];
        cards.RemoveAt(wand.cardInFromPileIndex);
        card.faceUp = true;
        Cards[wand.targetPileType].upCards.Add(card);
        SaveGameCardsData();
        Game.ReCordKlondikeOperation(wand.fromPileType, wand.targetPileType, 1, moveType);
        this.SendEvent(new KlondikeUseMagicWandEvent(wand));
        CheckOpenPileCard(wand.fromPileType, withCollectToken: true, isAuto: false, byUseMagic: true);
        GameDataOperationController.instance.ClearOperationData();
        Records.AddMoveCount(1);
        Records.JudgeScoreChange(wand.fromPileType, wand.targetPileType);
        CheckActiveAutoCollection();
        ResetLevelComboCommand();
        Records.AddUseMagicCount();
        CheckVictory();
    }

    /// <summary>Moves one card to its foundation for auto-collect. It does nothing when the card has left the source pile.</summary>
    /// <param name="moveDataFirst">Whether the data changes before the card's view has flown.</param>
    public void AutoCollectionMoveCard(PilesType targetPile, PilesType fromPile, string cardId, bool moveDataFirst)
    {
        var from = Cards[fromPile];
        if (from.downCards.Concat(from.upCards).FirstOrDefault(card => card.cardId == cardId) is not { } card)
            return;
        from.TryRemoveByCardIndexId(card.cardIndexId);
        card.faceUp = true;
        Cards[targetPile].upCards.Add(card);
        if (moveDataFirst && targetPile.IsFoundation())
            CollectToken(card);
        CheckOpenPileCard(fromPile, withCollectToken: false, isAuto: true, byUseMagic: false);
        GameDataOperationController.instance.ClearOperationData();
        Records.StartCountingGameDuration();
        Records.AddAutoCollectionMoveCount();
        Records.AddMoveCount(1);
        Records.JudgeScoreChange(fromPile, targetPile);
        // The win is recorded with these figures.
        CheckVictory();
        SaveGameCardsData();
    }

    /// <summary>Quick play rests during the tutorial, whose moves it would make itself.</summary>
    bool IsQuickPlayAllowed => !IsOver && !CardTutorial.IsRunning && !PushMapDataQuery.instance.IsLevelOver() && IsOn(SetType.QuickPlay);

    /// <summary>Whether quick play is about to start auto-collect.</summary>
    public bool CollectsAllByItself => IsQuickPlayAllowed && CanCollectAll;

    /// <summary>Whether quick play has a move now. Auto-collect takes over as soon as it is possible.</summary>
    /// <param name="withMove">Whether to make the move as well.</param>
    public bool CheckCanQuickPlay(bool withMove)
    {
        if (!IsQuickPlayAllowed)
            return false;
        bool can = GameCardRuleFunc.instance.CanQuickPlay(Cards, out var from, out var to, out int card);
        if (CanCollectAll)
        {
            if (withMove)
                this.SendEvent(new KlondikeStartAutoCollectionEvent());
            return false;
        }
        if (!withMove || !can)
            return can;
        Records.AddQuickPlayCount();
        MoveCards(from, to, card, 1, addMoveCount: true, ignore: false, OperationType.QuickPlay);
        Game.isFlopOnce.Value = false;
        Game.ReCordKlondikeOperation(from, to, 1, MoveType.QuickPlay);
        return true;
    }

    /// <summary>Offers auto-collect when it is possible, unless quick play will start it automatically.</summary>
    public void CheckActiveAutoCollection()
    {
        if (!IsOver && CanCollectAll && !IsOn(SetType.QuickPlay))
            this.SendEvent(new KlondikeActiveAutoCollectionEvent());
    }
}
