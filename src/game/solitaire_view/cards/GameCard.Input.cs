namespace Zanth;

// A short press that barely moves is a tap. Any other press becomes a drag.

partial class GameCard
{
    const double MaxTapSeconds = .4;

    Vector2 touchDownPos;
    float mTouchDownTimePoint;
    bool mIsDragging;

    /// <summary>The pile in which the card was pressed. The game may have played it since then.</summary>
    public PilesType PressedIn { get; private set; }

    void ListenToPointer()
    {
        CardView.GetOrAdd<PressedQuickly>();
        var pointer = UIEventListener.Get(CardView);
        pointer.onPointerDown = _ => OnPointerDown();
        pointer.onDrag = OnPointerDrag;
        pointer.onEndDrag = OnPointerEndDrag;
        pointer.onClick = OnPointerClick;
        pointer.canPress = () => mCardData.faceUp && (CurBelongPileType.IsTable() || IsUppermost);
    }

    /// <summary>Only in a column can a card be played that others lie on.</summary>
    bool IsUppermost =>
        this.GetModel<GameModel>().mGameCardsData.cardsData.GetValueOrDefault(CurBelongPileType)?.upCards is [.., var last]
        && last.cardId == mCardData.cardId;

    /// <summary>A slow frame lasts at most a third of a second of this time, so it makes no drag of the tap that it delays.</summary>
    bool IsTap =>
        Vector2.Distance(Engine.Input.Touch, touchDownPos) <= GameCardFunc.instance.GetCardClickJudgeRange()
        && Engine.Clock.UnscaledTime - mTouchDownTimePoint <= MaxTapSeconds;

    void OnPointerDown()
    {
        touchDownPos = Engine.Input.Touch;
        mTouchDownTimePoint = Engine.Clock.UnscaledTime;
        mIsDragging = false;
        PressedIn = CurBelongPileType;
        if (CurBelongPileType != PilesType.Stock)
            this.SendEvent(new KlondikeCardTouchDownEvent(this));
        GameAdController.Instance.ResetCountDownShowLongTimeNoPlayAdTimer();
    }

    void OnPointerDrag(PointerEvent e)
    {
        if (mIsDragging || IsTap)
            return;
        mIsDragging = true;
        e.Claim();
        this.SendEvent(new KlondikeCardBeginDragEvent(this, e.PressPosition));
    }

    void OnPointerEndDrag(PointerEvent e)
    {
        if (!mIsDragging)
            return;
        mIsDragging = false;
        this.SendEvent(new KlondikeCardEndDragEvent(this, e.IsCancelled));
    }

    void OnPointerClick()
    {
        if (!IsTap)
            return;
        this.SendEvent(new KlondikeClickCardsEventArgs(this));
        this.SendEvent(new KlondikeCommonClickEvent());
    }
}
