namespace Tovak.Common;

/// <summary>A recycling list with arrow buttons. After a horizontal drag it snaps to the nearest cell.</summary>
public sealed class CommonScrollRect : Component
{
    const int Page = 3;
    const float Settled = 5,
        TopGap = 26;

    [Optional]
    public ScaleAniBtn_Zanth_Zanth? leftBtn,
        rightBtn;
    public bool isNeedShowButton;

    /// <summary>The visible area, with its pivot at the upper edge.</summary>
    [Optional]
    public RectTransform? mask;

    /// <summary>The index of the cell from which the arrow buttons page.</summary>
    public int curIndex;

    bool isDrag,
        isAutoSlide,
        isClick,
        isInit;
    float prePox;

    public CustomList CustomList { get; private set; } = null!;
    public ScrollView ScrollRect { get; private set; } = null!;

    /// <param name="cb">Fills a cell's object for the given index.</param>
    public void OnCommonScrollRectInit(
        Action<SceneObject, int> cb,
        int itemCnt,
        int curIndex,
        int rowOrCol = 1,
        float horSpacing = 0,
        float verSpacing = 0,
        float top = 0,
        float bottom = 0,
        float left = 0,
        float right = 0,
        bool moveToTop = true,
        bool isReverse = false
    )
    {
        if (isInit || Object.Get<ScrollView>() is not { } view)
            return;
        ScrollRect = view;
        CustomList ??= new(Object);
        CustomList.InitList(cb, Object, itemCnt, rowOrCol, horSpacing, verSpacing, top, bottom, left);
        prePox = 1f / itemCnt;
        AddEvents();
        UpdateCurView(curIndex);
        isInit = true;
    }

    void AddEvents()
    {
        ScrollRect.Changed.Remove(RefreshButtons);
        ScrollRect.Changed.Add(RefreshButtons);
        Bind(leftBtn, OnLeft);
        Bind(rightBtn, OnRight);
        var listener = UIEventListener.CheckAndAddListener(Object);
        listener.onBeginDrag = OnBeginDrag;
        listener.onEndDrag = OnEndDrag;
    }

    void Bind(ScaleAniBtn_Zanth_Zanth? button, Action click)
    {
        if (!isNeedShowButton)
            button?.Object.SetActive(false);
        else if (button == null)
            Log.Error("请添加按钮");
        else
        {
            button.RemoveOnClickListener(click);
            button.AddOnClickListener(click);
        }
    }

    public void OnBeginDrag(PointerEvent e)
    {
        Engine.Tweens.Kill(ScrollRect.Content); // A drag interrupts the snapping.
        isDrag = true;
        isAutoSlide = false;
        isClick = false;
    }

    public void OnEndDrag(PointerEvent e)
    {
        isDrag = false;
        isClick = false;
    }

    void RefreshButtons()
    {
        float part = ScrollRect.ScrollFraction.X;
        if (rightBtn != null)
            rightBtn.Interactable = part < 1 - prePox * .5f;
        if (leftBtn != null)
            leftBtn.Interactable = part > prePox * .5f;
    }

    void OnLeft()
    {
        isClick = true;
        if (ScrollRect.ScrollFraction.X > 0)
            CustomList.MoveTo(Math.Max(curIndex - Page, 0));
    }

    void OnRight()
    {
        isClick = true;
        if (ScrollRect.ScrollFraction.X < 1)
            CustomList.MoveTo(Math.Min(CustomList.cellCount - 1, curIndex + Page));
    }

    protected override void OnUpdate()
    {
        if (
            !isInit
            || isAutoSlide
            || isDrag
            || isClick
            || !ScrollRect.IsAlive()
            || ScrollRect.ScrollFraction.X is <= 0 or >= 1
            || MathF.Abs(ScrollRect.Velocity.X) > Settled
        )
            return;
        isAutoSlide = true;
        float way = -ScrollRect.Content.At.X - CustomList.left;
        CustomList.MoveTo((int)MathF.Round(way / (CustomList.cellWidth + CustomList.horSpacing)));
    }

    /// <param name="top">True scrolls the cell to the top of the view, false to the mask's lower edge.</param>
    /// <param name="bottomSpacing">Whether to leave the cell spacing free below it.</param>
    public void MoveTo(int index, float duration, bool top, bool bottomSpacing)
    {
        float offset = top ? TopGap : -mask!.Area.Min.Y - CustomList.cellHeight - (bottomSpacing ? CustomList.verSpacing : 0);
        CustomList.MoveTo(index, duration, 0, offset);
    }

    /// <summary>Scrolls a cell to the middle if it is cut off at an edge.</summary>
    public void Reveal(int index)
    {
        float place = CustomList.cellList[index].pos.X,
            room = ScrollRect.Rect.Width - CustomList.cellWidth;
        if (place + ScrollRect.Content.At.X is var inView && (inView < 0 || inView > room))
            CustomList.MoveTo(index, offset: -Math.Min(place, room / 2));
    }

    public void UpdateCurView(int index) => CustomList.MoveTo(index, 0);

    /// <summary>Clears the list, so that it can be initialised again.</summary>
    public void Reset()
    {
        if (!isInit)
            return;
        isInit = false;
        CustomList.clear();
    }
}
