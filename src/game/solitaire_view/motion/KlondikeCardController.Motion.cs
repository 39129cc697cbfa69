namespace Zanth;

partial class KlondikeCardController
{
    static readonly Vector3 swell = new(.15f),
        leanRight = new(0, 0, 3),
        leanLeft = new(0, 0, -3);

    readonly Dictionary<GameCard, List<Tween>> allCardToTweenMap = [];

    /// <summary>Moves a card to its position in a pile, and stops any move of that card that is still running.</summary>
    public void MoveCardToTargetPos(ViewMoveCardData move)
    {
        if (move.gameCard.IsOnTable)
            Move(move, hasToken: CollectToken(move.targetPile, move.gameCard.GetCardData()));
    }

    /// <summary>Moves a card of the win streak, whose gem was collected when the running game changed.</summary>
    public void WinStreakMoveCardToTargetPos(ViewMoveCardData move, bool haveToken)
    {
        if (haveToken)
            move.gameCard.GetCardData().token = -1; // The view has a copy of the card's data.
        Move(move, haveToken);
    }

    void Move(ViewMoveCardData move, bool hasToken)
    {
        var card = move.gameCard;
        if (IsInHand(card))
            PutBackRun(); // An undo that had to wait takes it out of the player's hand.
        if (move.targetPile.IsFoundation() && Game.gameMode == GameMode.Strip)
            mKlondikeLogicalController.klondikeRevealController.Collect(card);
        int gems = Game.LevelCurGem.Value;
        if (!move.keepsHint)
            mKlondikeLogicalController.klondikeHintController?.EndHint(hasVisibleOperation: false);

        var origin = card.CurBelongPileType;
        if (move.targetPile != PilesType.Unknown)
            card.CurBelongPileType = move.targetPile;
        KillOneCardMoveTween(card);
        if (move.moveTime <= 0)
            Place(move);
        else
            Fly(move, origin, () => CollectTokenAnim(hasToken, card, gems));
    }

    void Place(ViewMoveCardData move)
    {
        var card = move.gameCard;
        card.SetSortingGroupIndex(OrderAt(move.targetPos));
        move.startAction?.Invoke();
        card.Transform.SetParent(Views.GetPileContainer(card.CurBelongPileType));
        card.Transform.LocalPosition = move.targetPos;
        move.moveEndAction?.Invoke();
        CheckVictory();
    }

    /// <summary>Sends the victory event once the last card of a won deal has landed.</summary>
    void CheckVictory(bool isLast = false)
    {
        if (
            !Game.mGameCardsData.isVictory
            || mKlondikeLogicalController.HaveReceivedVictoryEvent
            || mKlondikeLogicalController.klondikeRevealController.HoldsTable
            || !isLast && !Views.IsAllCardsCollectToFoundation()
        )
            return;
        this.SendEvent(new KlondikeGameVictoryEvent());
        Views.RefreshAllPileCardPoAndLayer(useTween: false);
    }

    static int OrderAt(Vector3 place) => (int)MathF.Round(place.Z * -10);

    void Fly(ViewMoveCardData move, PilesType origin, Action showToken)
    {
        var card = move.gameCard;
        var view = move.gameCard.Transform;
        card.StartMove(move.targetPos);
        var motions = MotionsOf(card);
        if (move.needScaleTween && (origin.IsTable() || move.targetPile.IsTable()))
        {
            motions.Add(view.PunchScale(swell, move.moveTime).Delay(move.moveDelay));
            motions.Add(
                view.PunchRotation(move.targetPos.X > view.LocalPosition.X ? leanRight : leanLeft, move.moveTime).Delay(move.moveDelay)
            );
        }
        view.LocalPosition = view.LocalPosition with { Z = move.targetPos.Z };
        motions.Add(
            card.Fly(move.moveTime)
                .Delay(move.moveDelay)
                .Ease(move.ease)
                .OnStart(() =>
                {
                    if (move.needHighLayer != MoveLayer.None)
                        view.SetParent(move.needHighLayer == MoveLayer.Low ? lowLayer : highLayer);
                    card.SetSortingGroupIndex(OrderAt(move.targetPos));
                })
                .OnComplete(() => Arrive(move, showToken))
        );
        // The card leaves its pile now and not with the tween's first frame, since a pile that is laid out in between would call it back.
        move.startAction?.Invoke();
    }

    void Arrive(ViewMoveCardData move, Action showToken)
    {
        var card = move.gameCard;
        KillOneCardMoveTween(card);
        card.Transform.SetParent(Views.GetPileContainer(card.CurBelongPileType));
        showToken();
        if (move.targetPile.IsFoundation())
            EndHopsBelow(card);
        move.moveEndAction?.Invoke();
        CheckVictory(move.forceCheckVictory);
        Views.RefreshPileCardLayer(move.targetPile);
        if (!move.needSound || !move.targetPile.IsFoundation())
            return;
        mKlondikeLogicalController.klondikeObjController.ShowCollectEffect((CardSuit)card.GetCardData().suitValue, move.targetPile);
        PlayCollectSound(card, move);
    }

    /// <summary>Lets a card that flies above all others go on among those that come from the stock.</summary>
    public void EndLift(GameCard card)
    {
        if (!IsInHand(card) && (card.Transform.Parent == highLayer || card.Transform.Parent == lowLayer))
            card.Transform.SetParent(Views.GetPileContainer(PilesType.Stock));
    }

    /// <summary>Raises a card out of its pile before it flies.</summary>
    public void Lift(GameCard card, Vector3 place, float delay, float seconds) =>
        MotionsOf(card)
            .Add(
                card.Transform.LocalMoveTo(place with { Z = card.Transform.LocalPosition.Z }, seconds)
                    .Delay(delay)
                    .Ease(Ease.OutBack)
                    .OnStart(() => card.Transform.SetParent(lowLayer))
                    .OnStep(card.SendHitBoxAhead)
            );

    // ---- ending motions ----

    List<Tween> MotionsOf(GameCard card) => allCardToTweenMap.TryGetValue(card, out var motions) ? motions : allCardToTweenMap[card] = [];

    /// <summary>Kills the card's tweens and restores its hit box, scale and rotation. Its position stays.</summary>
    public void KillOneCardMoveTween(GameCard card)
    {
        if (allCardToTweenMap.TryGetValue(card, out var motions))
        {
            foreach (var motion in motions)
                motion.Kill();
            motions.Clear();
        }
        card.EndMove();
        card.SetColliderEnable(true);
        card.Transform.LocalScale = GameCard.CardDefaultScale;
        card.Transform.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Stops a card of auto-collect where it is, if the game is already won.</summary>
    /// <returns>Whether the game is won and the card belongs to auto-collect.</returns>
    [Unused]
    public bool CheckVictoryCurAutoCollection(GameCard gameCard, bool forAutoCollect)
    {
        if (!forAutoCollect || !Game.mGameCardsData.isVictory)
            return false;
        KillOneCardMoveTween(gameCard);
        return true;
    }

    /// <summary>Stops all moving cards where they are. The caller must put them in their places.</summary>
    public void StopAllCardMoveTween()
    {
        foreach (var card in allCardToTweenMap.Keys)
            if (card.IsMoving)
                KillOneCardMoveTween(card);
    }
}
