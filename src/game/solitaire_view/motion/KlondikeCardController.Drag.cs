namespace Zanth;

// A dragged run follows the pointer with a slight lag and tilts when it moves quickly sideways.

partial class KlondikeCardController
{
    const float FollowRate = 30,
        LeanRate = 10,
        LeanFrom = .2f,
        Lean = 15,
        LeanSnap = .1f;

    /// <summary>The dragged cards: the one under the pointer, then those on top of it.</summary>
    readonly List<GameCard> mDragGroup = [];

    /// <summary>
    /// A card that was grabbed while the table was busy or its pile still moved. Its drag starts as soon as they rest.
    /// </summary>
    (GameCard card, Vector2 touchPos)? waiting;

    internal bool HasWaitingDrag => waiting != null;

    /// <summary>The offset from the dragged card's centre to the point where it was grabbed.</summary>
    Vector2 offset;

    /// <summary>Where the dragged card lay on the table.</summary>
    Vector2 home;

    float spacing,
        lean;

    GameCard? DragCard => mDragGroup is [var first, ..] ? first : null;

    public bool IsInHand(GameCard card) => mDragGroup.Contains(card);

    /// <param name="touchPos">Where on the screen the card was pressed.</param>
    public void OnCardBeginDrag(GameCard card, Vector2 touchPos)
    {
        if (DragCard != null)
            return;
        waiting = card.CurBelongPileType == card.PressedIn ? (card, touchPos) : null; // Elsewhere it would follow the hand from afar.
        if (waiting == null || mKlondikeLogicalController is not { CanPlay: true, HasWaitingRequests: false } || IsPileMoving(card))
            return;
        waiting = null;
        Lift(card, touchPos);
    }

    void Lift(GameCard card, Vector2 touchPos)
    {
        var pile = Views.GetPileData(card.CurBelongPileType);
        GameDataRecordController.Instance.StartCountingGameDuration();
        int index = IndexAmongUp(card);
        if (index < 0 || Camera.Main is not { } eye || !card.CurBelongPileType.IsTable() && card != pile.upCards[^1])
            return;

        mKlondikeLogicalController.klondikeHintController.EndHint(hasVisibleOperation: false); // Its cards would cover those in the hand.
        offset = Flat(eye.FromScreen(new(touchPos, 0))) - Flat(card.Transform.Position);
        lean = 0;
        if (card.CurBelongPileType.IsTable())
        {
            spacing = GameCardPosFunc.instance.GetFrontCardVerticalSpace(card.CurBelongPileType);
            mDragGroup.AddRange(pile.upCards.Skip(pile.upCards.IndexOf(card)));
        }
        else
            mDragGroup.Add(card);
        for (int i = 0; i < mDragGroup.Count; i++)
        {
            mDragGroup[i].SetColliderEnable(i == 0); // Only the held card is hit-tested for the drop.
            mDragGroup[i].Transform.SetParent(lowLayer);
        }
        home = OnTable(card);
    }

    /// <summary>Returns where a card in the hand is in relation to the piles. The table itself moves when the window changes, and beside a picture.</summary>
    static Vector2 OnTable(GameCard held) => Flat(held.Transform.LocalPosition);

    bool IsPileMoving(GameCard card) =>
        card.IsMoving || Views.GetPileData(card.CurBelongPileType).upCards.Exists(static other => other.IsMoving || other.IsShaking);

    /// <summary>Returns the pointer's position in world space; null when nothing touches the screen.</summary>
    public static Vector2? GetTouchPos() =>
        Engine.Input.Touch is var touch && touch != Input.NoTouch && Camera.Main is { } eye ? Flat(eye.FromScreen(new(touch, 0))) : null;

    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    /// <summary>Moves the dragged cards towards the pointer. It is called every frame.</summary>
    internal void OnDraggingCards()
    {
        if (waiting is var (card, touchPos))
            OnCardBeginDrag(card, touchPos);
        if (DragCard is not { } held)
            return;
        mKlondikeLogicalController.klondikeHintController.ResetLoopCheckAutoHint(isVisibleOperation: false);
        if (GetTouchPos() is not { } touch)
            return;

        float follow = Math.Clamp(Engine.Clock.Step * FollowRate, 0, 1);
        var target = touch - offset;
        var place = Vector2.Lerp(Flat(held.Transform.Position), target, follow);
        CardMoveXInertia(target.X - place.X);
        for (int i = 0; i < mDragGroup.Count; i++)
        {
            var one = mDragGroup[i].Transform;
            if (i > 0)
                place.Y = float.Lerp(one.Position.Y, place.Y - spacing, follow);
            one.Position = new(place, 0);
            one.LocalAngles = new(0, 0, lean);
        }
    }

    /// <summary>Tilts the dragged cards against the direction in which they are pulled.</summary>
    /// <param name="lag">The horizontal distance from the card to the pointer, in world units.</param>
    void CardMoveXInertia(float lag)
    {
        float target =
            lag > LeanFrom ? -Lean
            : lag < -LeanFrom ? Lean
            : 0;
        lean = float.Lerp(lean, target, Math.Min(1, Engine.Clock.Step * LeanRate));
        if (MathF.Abs(lean - target) < LeanSnap)
            lean = target;
    }

    // ---- ending a drag ----

    /// <summary>Cancels the drag and moves the run back to its pile.</summary>
    void RecoverDraggingCards()
    {
        if (DragCard == null)
            return;
        mKlondikeLogicalController.StartCoolDownOperation(200);
        AudioKit.PlaySound(AudioRes.GAME_OPEN_CARD);
        PutBackRun();
    }

    /// <summary>Lets go of the dragged cards, and moves those that still lie in their pile back to it.</summary>
    void PutBackRun()
    {
        var pile = mDragGroup[0].CurBelongPileType;
        ClearDragData();
        Views.RefreshTargetPileCardPosAndLayer(pile, needSound: false, tweenTime: .2f);
    }

    /// <summary>Lets go of the dragged cards, without moving them.</summary>
    void ClearDragData()
    {
        waiting = null;
        ResetDragCardRotation();
        mDragGroup.Clear();
    }

    /// <summary>Straightens the dragged cards and enables their hit boxes.</summary>
    void ResetDragCardRotation()
    {
        foreach (var card in mDragGroup)
        {
            card.Transform.LocalRotation = Quaternion.Identity;
            card.SetColliderEnable(true);
        }
    }
}
