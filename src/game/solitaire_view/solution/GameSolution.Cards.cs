/*
 * Creates the solution's cards, deals them and plays its moves. DealActions makes one card per
 * letter of the level, lays them in the stock, spreads them over the foundations and columns, and
 * then runs StartSolution. CommandHandle checks a move and passes it to OnOpenCard for the stock
 * or to OnMoveCards for another pile. A moved card joins its new container's list at once, while
 * its view follows in a flight that Move starts. Code that reads the lists therefore sees the
 * finished move before the card has landed.
 */
using Pelvane.Klondike;

namespace Zanth;

// This part deals the solution's cards and animates its moves.

partial class GameSolution
{
    /// <summary>
    /// Seconds before scaling. Move multiplies by timeScale itself, so its callers pass these as
    /// they are, but calls to Turn, the punches and Wait.Seconds need the factor.
    /// </summary>
    const float openCardTime = .2f,
        openTableCardTime = .2f,
        resetCardTime = .2f,
        MoveTime = .3f,
        DealTime = .2f,
        DealStep = .025f,
        DealPause = .04f;

    /// <summary>The number of top cards that are drawn of a stack. Deeper cards are hidden.</summary>
    const int VisibleCards = 3;

    static readonly Vector3 CardScale = new(.15f),
        CardRotationR = new(0, 0, 3),
        CardRotationL = new(0, 0, -3);

    /// <summary>
    /// Keeps the order of the level's letters, because the deal finds a card by its letter's index
    /// there.
    /// </summary>
    readonly List<GameCard> Cards = [];

    /// <summary>The number of cards moved from the tableau to the foundations, which picks the note of the next sound.</summary>
    int MoveFunctionIndex;

    // ---- the deal ----

    GameCard CreateDealCard(char id)
    {
        var view = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(GameCard.CardTemplate)!.Instantiate(Transform);
        view.Name = "SolutionCard_" + id;
        view.Transform.LocalScale = GameCard.CardDefaultScale;
        var card = new GameCard(view);
        card.SetGameCardData(new(id.ToString()) { faceUp = false });
        card.BindCardComponentAndRefreshShow();
        card.SetColliderEnable(false);
        Cards.Add(card);
        return card;
    }

    /// <summary>Deals the cards as they lay before the player's first move.</summary>
    IEnumerator DealActions(string levelId, string raised)
    {
        var start = new Position(Deal.Read(levelId)!, drawCount: 1);
        foreach (char id in raised)
            start.Raise(new(id));
        foreach (char id in levelId)
        {
            var card = CreateDealCard(id);
            card.Transform.LocalPosition = GetTargetPos(PilesType.Stock, 0, 0);
            // Inserting at the bottom leaves the level's first letter last in the list, which is
            // the top of the stock and the first to be drawn.
            StockContainer.InsertDownCard(0, card);
            // The size already includes this card, so the first gets Length - 1 and the last gets
            // 0. The drawing order thus matches the list.
            card.SetSortingGroupIndex(levelId.Length - StockContainer.GetTotalSize());
        }
        CheckStockShadows();
        yield return null;

        AudioKit.PlaySound(AudioRes.GAME_DEAL);
        foreach (var foundation in FoundationContainers)
        foreach (var (order, card) in CardsOf(foundation).Index())
        {
            StockContainer.RemoveDownCard(card);
            foundation.AddUpCard(card);
            card.IsHidden = false;
            card.Turn(faceUp: true, openCardTime * timeScale);
            Move(card, foundation, GetTargetPos(foundation.PilesType, 0, 0), order, DealTime, Ease.InSine);
        }
        // Columns are dealt wholly face down. Only the landing of a column's last card turns one
        // up, through OnOpenTableCard. Each further row flies DealStep longer, so row 6 takes .2 +
        // 6 * .025 = .35 seconds before scaling and lands after those above it.
        foreach (var table in TableContainers)
        {
            var column = CardsOf(table);
            foreach (var (row, card) in column.Index())
            {
                StockContainer.RemoveDownCard(card);
                table.AddDownCard(card);
                card.IsHidden = false;
                Move(
                    card,
                    table,
                    GetTargetPos(table.PilesType, 0, row),
                    row,
                    DealTime + DealStep * row,
                    Ease.InSine,
                    row == column.Length - 1 ? () => OnOpenTableCard(table) : null
                );
            }
            CheckStockShadows();
            yield return Wait.Seconds(DealPause * timeScale);
        }
        yield return Wait.Seconds(FirstPauseSeconds * timeScale);
        yield return StartSolution();

        // Looks the cards up in the starting position, not in the containers, so the piles may
        // change while the result is being walked. The cast needs PilesType and Pile to number the
        // piles alike.
        GameCard[] CardsOf(CardsContainer pile) => [.. start[(Pile)pile.PilesType].Select(card => Cards[levelId.IndexOf(card.Letter)])];
    }

    // ---- moves ----

    /// <returns>False when the piles hold too few cards for the command; nothing changes then.</returns>
    bool CommandHandle(PilesType from, PilesType to, int count)
    {
        // A stock command fails only when stock and waste are both empty, since an empty stock can
        // still be refilled from the waste.
        if (from == PilesType.Stock ? StockContainer.GetTotalSize() + WasteContainer.GetTotalSize() == 0 : !HasCards(from, count))
            return false;
        bool isCollected = from.IsTable() && to.IsFoundation();
        // Notes run from 0 to 8 and start over, so index 10 plays note 1. Note 9 is kept for index
        // CardCount - 1. Cards that reach a foundation from the waste neither play a note nor
        // advance the index.
        AudioKit.PlaySound(
            !isCollected
                ? AudioRes.GAME_OPEN_CARD
                : string.Format(AudioRes.GAME_RECOVER, MoveFunctionIndex == GameCardFunc.CardCount - 1 ? 9 : MoveFunctionIndex % 9)
        );
        if (isCollected)
            MoveFunctionIndex++;
        if (from != PilesType.Stock)
            OnMoveCards(containers[from], containers[to], count);
        else
            OnOpenCard(Math.Min(count, StockContainer.GetTotalSize()));
        return true;
    }

    /// <summary>
    /// Counts face-up cards only, so for the waste just those in the fan can be moved.
    /// </summary>
    bool HasCards(PilesType pile, int count) => count > 0 && containers[pile].UpCards.Count >= count;

    /// <summary>Draws from the stock, or recycles the waste when the stock is empty.</summary>
    void OnOpenCard(int RealDrawCount)
    {
        if (StockContainer.GetTotalSize() == 0)
        {
            OnResetOpenCards();
            return;
        }
        OnClickOpenCard(RealDrawCount);
        // The difference is zero or negative while the fan has room. No card goes below it then,
        // but the call is still needed, because it lays the fan and so moves the drawn cards to
        // their places.
        OnWasteBackCards(WasteContainer.UpCards.Count - GameCardPosFunc.FanSize);
    }

    /// <summary>
    /// Expects no more than the stock holds, as it takes the top card without a null check. It
    /// changes the lists and turns the cards, but leaves their flight to LayFan.
    /// </summary>
    void OnClickOpenCard(int realDrawCount)
    {
        for (; realDrawCount > 0; realDrawCount--)
        {
            var card = StockContainer.GetDownLast()!;
            StockContainer.RemoveDownLast();
            WasteContainer.AddUpCard(card);
            card.IsHidden = false;
            card.Turn(faceUp: true, openCardTime * timeScale);
        }
        CheckStockShadows();
    }

    /// <summary>Slides the waste's oldest open cards below its fan, where they are counted as face down.</summary>
    void OnWasteBackCards(int backCount)
    {
        for (; backCount > 0; backCount--)
        {
            var card = WasteContainer.GetHeight()!;
            WasteContainer.RemoveUpCardAt(0);
            WasteContainer.AddDownCard(card);
            Slide(card, fromTop: GameCardPosFunc.FanSize - 1, order: WasteContainer.DownCards.Count - 1);
        }
        LayFan();
    }

    /// <summary>Takes cards from below the waste's fan back into it.</summary>
    void OnWasteRepleteCards(int repleteCount)
    {
        for (; repleteCount > 0 && WasteContainer.GetDownLast() is { } card; repleteCount--)
        {
            WasteContainer.RemoveDownLast();
            // Undoes OnWasteBackCards: the newest card below the fan becomes the fan's oldest
            // again, so the waste keeps its order of drawing.
            WasteContainer.InsertUpCard(0, card);
            card.IsHidden = false;
        }
        LayFan();
    }

    /// <summary>
    /// Sends each open card to its place by its distance from the top: three cards get 2, 1 and 0.
    /// The cards below the fan come first in the drawing order.
    /// </summary>
    void LayFan()
    {
        var up = WasteContainer.UpCards;
        for (int i = 0; i < up.Count; i++)
            Slide(up[i], fromTop: up.Count - 1 - i, order: WasteContainer.DownCards.Count + i);
        CheckWasteShadows();
    }

    void Slide(GameCard card, int fromTop, int order)
    {
        // The top card shows its suit in the usual place from the start of the slide. A covered
        // card changes only on landing.
        if (fromTop == 0)
            ShowSuit(card, isCovered: false);
        Move(
            card,
            WasteContainer,
            new(startPos[PilesType.Waste] - new Vector2(layoutConfig.WasteOffset(fromTop), 0), 0),
            order,
            openCardTime,
            Ease.OutQuad,
            () => ShowSuit(card, isCovered: fromTop > 0)
        );

        // The next card covers the suit's usual place.
        static void ShowSuit(GameCard card, bool isCovered)
        {
            card.SetFanned(isCovered);
            card.SetOptimize(false);
        }
    }

    /// <summary>Turns the waste back into the stock, so that the card drawn first lies on top again.</summary>
    void OnResetOpenCards()
    {
        // Runs from the newest card to the oldest: a waste of A, B, C becomes a stock of C, B, A,
        // whose last card A is drawn next. ToList has to copy the cards before Clear empties the
        // lists that the query reads.
        var cards = WasteContainer.DownCards.Concat(WasteContainer.UpCards).Reverse().ToList();
        WasteContainer.Clear();
        foreach (var card in cards)
        {
            StockContainer.AddDownCard(card);
            card.Turn(faceUp: false, resetCardTime * timeScale);
            Move(
                card,
                StockContainer,
                GetTargetPos(PilesType.Stock, 0, 0),
                StockContainer.DownCards.Count - 1,
                resetCardTime,
                Ease.OutQuad,
                CheckStockShadows
            );
        }
    }

    void OnMoveCards(CardsContainer From, CardsContainer To, int Count)
    {
        for (; Count > 0; Count--)
        {
            // Stays the same through the loop, since the list and Count shrink together: moving 2
            // of 5 cards takes index 3 twice. The lowest card goes first, which keeps the run's
            // order.
            int index = From.UpCards.Count - Count;
            var card = From.UpCards[index];
            From.RemoveUpCardAt(index);
            // Place and order must be read before the card is added to the target, as they are
            // those of the pile's next card.
            var place = GetTargetPos(To.PilesType, To.UpCards.Count, To.DownCards.Count);
            bool isRight = place.X > card.Transform.LocalPosition.X;
            int order = To.GetTotalSize();
            // Has to precede the next three calls, because Move kills the view's tweens and resets
            // its scale, rotation and sorting index.
            Move(card, To, place, order, MoveTime, Ease.InOutQuad, OnLanded);
            card.SetSortingGroupIndex(order + GameCardFunc.CardCount); // The waste's other cards move, too, and would cover it.
            card.Transform.PunchScale(CardScale, MoveTime * timeScale);
            card.Transform.PunchRotation(isRight ? CardRotationR : CardRotationL, MoveTime * timeScale);
            if (To == StockContainer)
            {
                card.Turn(faceUp: false, MoveTime * timeScale);
                To.AddDownCard(card);
                CheckStockShadows();
            }
            else
                To.AddUpCard(card);

            void OnLanded()
            {
                card.SetSortingGroupIndex(order);
                // Waits for the landing, so that the foundation's deeper card stays visible until
                // the new one covers it.
                CheckFoundationShadows(To);
            }
        }
        // Closes the gap in the source: the waste refills its fan, a column may turn up a card,
        // and a foundation shows a deeper card again.
        if (From == WasteContainer)
            OnWasteRepleteCards(GameCardPosFunc.FanSize - WasteContainer.UpCards.Count);
        else if (From.PilesType.IsTable())
            OnOpenTableCard(From);
        else
            CheckFoundationShadows(From);
    }

    /// <summary>Turns up a column's last card when no card of the column is face up.</summary>
    void OnOpenTableCard(CardsContainer table)
    {
        if (table.GetHeight() != null || table.GetDownLast() is not { } card)
            return;
        table.RemoveDownLast();
        table.AddUpCard(card);
        card.Turn(faceUp: true, openTableCardTime * timeScale);
    }

    void CheckStockShadows() => HideAllButTop(StockContainer.DownCards);

    /// <summary>Hides what lies deep below the waste's fan.</summary>
    void CheckWasteShadows() => HideAllButTop(WasteContainer.DownCards);

    /// <summary>Hides the deeper cards of a foundation. Other piles are left as they are.</summary>
    static void CheckFoundationShadows(CardsContainer pile)
    {
        if (pile.PilesType.IsFoundation())
            HideAllButTop(pile.UpCards);
    }

    static void HideAllButTop(List<GameCard> stack)
    {
        // With 5 cards, indexes 0 and 1 are hidden. With 3 or fewer the bound is not positive, so
        // every card is shown, including those hidden earlier.
        for (int i = 0; i < stack.Count; i++)
            stack[i].IsHidden = i < stack.Count - VisibleCards;
    }

    /// <summary>Moves a card above all piles to its place in a pile.</summary>
    void Move(GameCard card, CardsContainer pile, Vector3 place, int order, float seconds, Ease ease, Action? landed = null)
    {
        var view = card.Transform;
        Engine.Tweens.Kill(view);
        view.LocalScale = GameCard.CardDefaultScale;
        view.LocalRotation = Quaternion.Identity;
        view.SetParent(AnimationLayer);
        card.SetSortingGroupIndex(order);
        card.IsLifted = true;
        // Marks the card as moving, so that OnLateUpdate corrects its destination when places
        // change instead of starting a flight of its own.
        card.StartMove(place);
        card.Fly(seconds * timeScale)
            .Ease(ease)
            .OnComplete(() =>
            {
                card.EndMove();
                card.IsLifted = false;
                view.SetParent(pile.Transform);
                // Runs last, when the card is back under its pile, so a callback may set the final
                // sorting index or start the next turn.
                landed?.Invoke();
            });
    }
}
