namespace Zanth;

partial class GameDataController
{
    const int CollectEffectDelayMilliseconds = 250,
        WandFlipDelayMilliseconds = 1000;
    const float EffectSeconds = 1.5f;

    /// <summary>Makes the move that a tap has requested.</summary>
    public void MoveCards(MoveCardsData moveCardsData, bool isPlayerMove)
    {
        if (isPlayerMove)
            CheckAddUserEffectMoveCount(moveCardsData);
        MoveCards(
            moveCardsData.fromPile,
            moveCardsData.targetPile,
            moveCardsData.cardIndexId,
            moveCardsData.moveCount,
            addMoveCount: true,
            ignore: false
        );
    }

    /// <summary>Moves the run on top of a pile to another pile.</summary>
    /// <param name="cardIndexId">The index of the run's bottom card.</param>
    /// <param name="ignore">Whether to skip the rule check.</param>
    /// <param name="undoneAs">The kind of operation under which the undo stack keeps the move.</param>
    public void MoveCards(
        PilesType fromPile,
        PilesType targetPile,
        int cardIndexId,
        int moveCount,
        bool addMoveCount,
        bool ignore,
        OperationType undoneAs = OperationType.MoveCards
    )
    {
        // Cards go back into the stock only by recycling: nothing could undo such a move.
        if (fromPile == PilesType.Stock || targetPile == PilesType.Stock)
            return;
        if (!ignore && !GameCardRuleFunc.instance.CanMoveCards(Cards, fromPile, targetPile, cardIndexId, moveCount))
            return;
        if (!Cards.TryGetValue(fromPile, out var from) || !Cards.TryGetValue(targetPile, out var target))
            return;
        int start = from.GetUpCount() - moveCount;
        if (!IsValidRange(from.upCards, start, moveCount))
            return;

        var moved = PileCardData.MoveRun(from.upCards, target.upCards, moveCount);
        if (fromPile == PilesType.Waste)
            from.RefillWasteFan();
        if (fromPile.IsFoundation() && targetPile.IsTable())
            Records.AddFoundationToTableCount();
        if (targetPile.IsFoundation())
            foreach (var card in moved)
                CollectToken(card);

        var (opened, showEffect) = CheckOpenPileCard(fromPile, withCollectToken: true, isAuto: false, byUseMagic: false);
        Game.comboCount.Value = opened ? Game.comboCount.Value + 1 : 0;
        if (opened)
            ShowGlow(fromPile, from.GetDownCount(), new(Game.comboCount.Value, fromPile, orderLayer: from.GetDownCount()));
        if (targetPile.IsFoundation())
        {
            int top = target.GetTotalCount();
            TimerManager.InstanceZanth.SetTimeout(_ => ShowGlow(targetPile, top, new()), this, CollectEffectDelayMilliseconds);
        }

        this.SendEvent(new KlondikeMoveCardsEventArgs(fromPile, targetPile, moveCount, cardIndexId, opened, showEffect));
        GameDataOperationController.instance.RecordOneOperationData(new(undoneAs, fromPile, targetPile, moveCount, opened));
        if (addMoveCount)
            Records.AddMoveCount(1);
        Records.JudgeScoreChange(fromPile, targetPile);
        // The win is recorded with these figures.
        CheckVictory();
        Game.SaveGameData();
        CheckMoveCardFeedBack(fromPile, targetPile);
        // A move that follows a hint is not the player's own idea.
        if (!CheckIfFollowHint(fromPile, targetPile, moveCount))
            cleverMoves.Arm(fromPile, targetPile, cardsStay: start > 0);
        // When three cards are drawn, the last cards of the waste decide whether the rest can be collected.
        if (fromPile == PilesType.Waste)
            CheckActiveAutoCollection();
        // Without a stock, no draw is left that would look for a dead end.
        if (Cards[PilesType.Stock].GetTotalCount() + Cards[PilesType.Waste].GetTotalCount() == 0)
            CheckDead();
    }

    public bool IsValidRange(List<CardData> list, int startIndex, int count) =>
        startIndex >= 0 && count >= 0 && list.Count > 0 && startIndex + count <= list.Count;

    /// <summary>Collects the card's gem, if it has one, and removes it so that it counts only once.</summary>
    internal void CollectToken(CardData card)
    {
        // The tokens of a picture's deal are no gems; the table collects them. A won level has paid its gems, though cards may still be flying.
        if (card.token < 1 || Game.gameMode == GameMode.Strip || Game.mGameCardsData.isVictory)
            return;
        card.token = -1;
        card.NeedPlayCollectTokenAnimation = true;
        Game.LevelCurGem.Value++;
    }

    /// <summary>Turns up a column's top face-down card if it is uncovered.</summary>
    /// <returns>Whether a card was turned, and whether the effect that announces auto-collect is due.</returns>
    public (bool opened, bool showEffect) CheckOpenPileCard(PilesType pilesType, bool withCollectToken, bool isAuto, bool byUseMagic)
    {
        if (!WinStreakCheckOpenPileCard(pilesType))
            return default;
        bool showEffect = CanCollectAll && !Game.isShowVictoryEffect.Value;
        this.SendEvent(
            new KlondikePileOpenCardEventArgs(
                pilesType,
                withCollectToken,
                showEffect,
                byUseMagic && !isAuto ? WandFlipDelayMilliseconds : 0
            )
        );
        return (true, showEffect);
    }

    /// <summary>Turns up a column's uncovered card like <see cref="CheckOpenPileCard"/>, but sends no event.</summary>
    public bool WinStreakCheckOpenPileCard(PilesType pilesType)
    {
        if (!GameCardRuleFunc.instance.CanFlipTopCard(Cards, pilesType))
            return false;
        Cards[pilesType].FlipTopCard();
        SaveGameCardsData();
        return true;
    }

    void ShowGlow(PilesType pile, int place, CardCollectOrOpenEffectData data) =>
        this.SendEvent(new KlondikeCardOpenOrCollectEvent(ShowCardEffectInfo.Glow(pile, place, EffectSeconds, data)));
}
