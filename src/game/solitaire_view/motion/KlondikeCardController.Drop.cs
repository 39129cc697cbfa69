namespace Zanth;

partial class KlondikeCardController
{
    /// <summary>Drops the run on the nearest overlapped pile that accepts it, or moves it back.</summary>
    /// <param name="isCancelled">Whether the run goes back in any case.</param>
    public void OnCardEndDrag(GameCard gameCard, bool isCancelled)
    {
        var hand = isCancelled ? null : GetTouchPos();
        if (waiting is var (card, grabbedAt) && card == gameCard)
        {
            waiting = null;
            if (hand != null)
                DragLater(card, grabbedAt, hand);
        }
        else
            LetGo(gameCard, hand);
    }

    /// <summary>
    /// Makes up for a drag that was quicker than the table. The player may be pulling at the next card by then, which waits.
    /// </summary>
    void DragLater(GameCard card, Vector2 grabbedAt, Vector2? hand) =>
        mKlondikeLogicalController.AskFor(
            card,
            () =>
            {
                var next = waiting;
                Lift(card, grabbedAt);
                LetGo(card, hand);
                waiting = next;
            },
            isBusy: () => IsPileMoving(card) || DragCard != null
        );

    /// <param name="hand">Where the hand has let go, or null for a drag that was cancelled.</param>
    void LetGo(GameCard gameCard, Vector2? hand)
    {
        if (DragCard is { } other && other != gameCard)
            return; // The event belongs to another finger.
        // Meanwhile the time may have run out, or the wand may have brought a picture.
        bool isLate = mKlondikeLogicalController.IsHeld || PushMapDataQuery.instance.IsLevelOver();
        if (!isLate && hand is { } place && DragCard is { } held && IsRunUppermost(held.CurBelongPileType))
        {
            held.Transform.Position = new(place - offset, 0); // The card lags behind the pointer.
            if (IsPutBack(held))
            {
                RecoverDraggingCards();
                return;
            }
            // The rules let the stock take cards, too, but only when all are turned over.
            foreach (var target in DragCollisionResult(held).Where(static pile => pile.IsTable() || pile.IsFoundation()))
                if (GameCardRuleFunc.instance.CanMoveCards(Cards, held.CurBelongPileType, target, held.CardIndexId, mDragGroup.Count))
                {
                    Game.gameSingleLevelStatisticData.rightDragCount++;
                    GameDataController.instance.CheckMoveCardsComboCommand(held.CurBelongPileType, target, mDragGroup.Count);
                    Drop(held, held.CurBelongPileType, target, mDragGroup.Count);
                    return;
                }
        }
        if (hand != null)
        {
            Game.gameSingleLevelStatisticData.MisDragCnt++;
            Game.SaveSingleLevelStatisticData();
        }
        RecoverDraggingCards();
    }

    /// <summary>Whoever has changed his mind does not aim well, and the next column is near.</summary>
    bool IsPutBack(GameCard held) => IsAtHomeColumn(held) && MathF.Abs(OnTable(held).Y - home.Y) < GameCardPosFunc.HalfCardWidth;

    bool IsAtHomeColumn(GameCard held) => MathF.Abs(OnTable(held).X - home.X) < GameCardPosFunc.HalfCardWidth * .7f;

    /// <summary>Whether the dragged cards still end their pile. An undo that had to wait, or a wand, may have put others there.</summary>
    bool IsRunUppermost(PilesType pile) =>
        Cards[pile]
            .upCards.TakeLast(mDragGroup.Count)
            .Select(static card => card.cardIndexId)
            .SequenceEqual(mDragGroup.Select(static card => card.CardIndexId));

    /// <summary>Replays a recorded drag, without a pointer or a hit test. It counts for no combo.</summary>
    public void OnSimulateCardEndDrag(SimulateKlondikeCardEndDragEvent e) => Drop(e.gameCard, e.from, e.to, e.moveCount);

    void Drop(GameCard card, PilesType from, PilesType to, int count)
    {
        ClearDragData();
        AudioKit.PlaySound(AudioRes.GAME_OPEN_CARD);
        var game = GameDataController.instance;
        game.CheckAddUserEffectMoveCount(new(from, to, card, count));
        game.MoveCards(from, to, card.CardIndexId, count, addMoveCount: true, ignore: false);
        Game.ReCordKlondikeOperation(from, to, count, MoveType.DragCard);
    }

    /// <summary>
    /// Returns the piles that the card overlaps, and the column under whose end it was let go. Those on which its middle lies come before those
    /// beside it, whose end it may only touch, and then the nearer ones first.
    /// </summary>
    List<PilesType> DragCollisionResult(GameCard held)
    {
        var found = new List<(bool isBeside, float distance, PilesType pile)>();
        void Add(PilesType pile, Vector2 way) => found.Add((MathF.Abs(way.X) > GameCardPosFunc.HalfCardWidth, way.Length(), pile));

        var boxes = held.Collider.Overlaps();
        if (
            mKlondikeLogicalController.klondikeGuideController.TargetCard?.Collider is { Enabled: false } lesson
            && held.Collider.Touches(lesson)
        )
            boxes.Add(lesson);
        foreach (var box in boxes)
        {
            var way = Flat(held.Transform.Position) - Flat(box.Transform.ToWorldPoint(new(box.Offset, 0)));
            if (mKlondikeLogicalController.klondikeObjController.GetCurGameCardsByCardObj(box.Object) is { } card)
            {
                bool isEnd = Views.GetTargetBottomUpCard(card.CurBelongPileType) == card,
                    isOnColumn = card.CurBelongPileType.IsTable() && MathF.Abs(way.X) <= GameCardPosFunc.HalfCardWidth;
                if (card.CurBelongPileType != held.CurBelongPileType && (isEnd || isOnColumn))
                    Add(card.CurBelongPileType, way);
            }
            else if (Views.GetPileTypeByString(box.Object.Name) is var pile and not PilesType.Unknown)
                Add(pile, way);
        }
        foreach (var table in Piles.Tables.Where(table => table != held.CurBelongPileType))
        {
            bool isEmpty = Views.GetPileData(table) is { upCards.Count: 0, downCards.Count: 0 };
            var way = Flat(isEmpty ? Views.NextPlace(table) : Views.LastPlace(table)) - OnTable(held);
            if (MathF.Abs(way.X) < GameCardPosFunc.HalfCardWidth && way.Y is > 0 and < GameCardPosFunc.HalfCard * 3)
                Add(table, way);
        }
        // A card that is let go further down its own column is put back, too, though it may touch the next one.
        if (held.CurBelongPileType.IsTable() && IsAtHomeColumn(held))
            found.RemoveAll(static one => one.isBeside && one.pile.IsTable());
        return [.. from one in found orderby one.isBeside, one.distance select one.pile];
    }
}
