using Zanth.Game.UI;

namespace Tovak.Common;

/// <summary>A recycling list on its own scroll view, with arrow buttons beside it; after a drag across, a cell settles at the edge.</summary>
public sealed class CommonScrollRect : Component
{
    const int Page = 3;
    const float Settled = 5,
        TopGap = 26;

    [Optional]
    public ScaleAniBtn_Zanth_Zanth? leftBtn,
        rightBtn;
    public bool isNeedShowButton;

    /// <summary>The visible area, held at its upper edge.</summary>
    [Optional]
    public RectTransform? mask;

    /// <summary>The buttons go on from this cell.</summary>
    public int curIndex;

    bool isDrag,
        isAutoSlide,
        isClick,
        isInit;
    float prePox;

    public CustomList CustomList { get; private set; } = null!;
    public ScrollView ScrollRect { get; private set; } = null!;

    /// <param name="cb">Fills the object of the cell with that number.</param>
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
        Engine.Tweens.Kill(ScrollRect.Content); // a list that still settles follows the hand
        (isDrag, isAutoSlide, isClick) = (true, false, false);
    }

    public void OnEndDrag(PointerEvent e) => (isDrag, isClick) = (false, false);

    void RefreshButtons()
    {
        float part = ScrollRect.Part.X;
        if (rightBtn != null)
            rightBtn.Interactable = part < 1 - prePox * .5f;
        if (leftBtn != null)
            leftBtn.Interactable = part > prePox * .5f;
    }

    void OnLeft()
    {
        isClick = true;
        if (ScrollRect.Part.X > 0)
            CustomList.MoveTo(Math.Max(curIndex - Page, 0));
    }

    void OnRight()
    {
        isClick = true;
        if (ScrollRect.Part.X < 1)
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
            || ScrollRect.Part.X is <= 0 or >= 1
            || MathF.Abs(ScrollRect.Velocity.X) > Settled
        )
            return;
        isAutoSlide = true;
        float way = -ScrollRect.Content.At.X - CustomList.left;
        CustomList.MoveTo((int)MathF.Round(way / (CustomList.cellWidth + CustomList.horSpacing)));
    }

    /// <param name="top">The cell comes to the top of the view, otherwise to the lower edge of the mask.</param>
    /// <param name="bottomSpacing">Leaves the gap between cells below it.</param>
    public void MoveTo(int index, float duration, bool top, bool bottomSpacing)
    {
        float offset = top ? TopGap : -mask!.Area.Min.Y - CustomList.cellHeight - (bottomSpacing ? CustomList.verSpacing : 0);
        CustomList.MoveTo(index, duration, 0, offset);
    }

    public void UpdateCurView(int index) => CustomList.MoveTo(index, 0);

    /// <summary>Allows a new set-up.</summary>
    public void Reset()
    {
        if (!isInit)
            return;
        isInit = false;
        CustomList.clear();
    }
}
