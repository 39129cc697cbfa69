namespace Pelvane;

/// <summary>
/// A virtualised list on a scroll view, with objects only for the visible cells. The content's first child is the cell template, whose
/// instances are pooled. Cells and content are anchored at their upper left corner, or at the lower left in a list that grows upwards.
/// </summary>
public sealed partial class CustomList
{
    readonly Queue<SceneObject> cellPool = new();
    readonly List<CellPos> cells = [];
    readonly Action onScroll;

    public ScrollView scrollRect { get; private set; } = null!;
    bool isHorizontal => scrollRect.Horizontal;
    RectTransform _content = null!;
    SceneObject? cell;
    bool isReverse;
    float contentPosX,
        contentPosY,
        listWidth,
        listHeight;
    Action<SceneObject, int>? callBack;
    SceneObject? callBackObj;

    Action<object?>? moveToCompleteCB;
    SceneObject? moveToCompleteObj;
    object? cbParam;

    public float contentWidth { get; private set; }
    public float contentHeight { get; private set; }
    public float cellWidth { get; private set; }
    public float cellHeight { get; private set; }
    public float horSpacing { get; private set; }
    public float verSpacing { get; private set; }
    public float left { get; private set; }
    public int cellCount { get; private set; }

    /// <summary>The record of each cell, by index. Code that moves a cell puts it back with <see cref="CellPos.ResetPosition"/>.</summary>
    public IReadOnlyList<CellPos> cellList => cells;

    /// <summary>Whether <see cref="InitList"/> may scroll the list back to its start.</summary>
    public bool autoTop { get; private set; } = true;

    /// <summary>Whether all cells get objects, visible or not.</summary>
    public bool outOfRangeState { get; set; }
    public Ease ease { get; set; } = Ease.Linear;

    public CustomList(SceneObject? cobj = null)
    {
        onScroll = OnScrollValueChanged;
        if (cobj != null)
            SetCObject(cobj);
    }

    public void SetCObject(SceneObject cobj)
    {
        scrollRect = cobj.Get<ScrollView>() ?? throw new ArgumentException($"{cobj.Path} is no scroll view");
        _content = scrollRect.Content;
        if (_content.ChildCount == 0)
            return;
        cell = _content.Child(0).Object;
        cellWidth = ((RectTransform)cell.Transform).Width;
        cellHeight = ((RectTransform)cell.Transform).Height;
        cell.SetActive(false);
        scrollRect.Changed.Add(onScroll);
    }

    // ---- cells ----

    /// <summary>Gives the cells another size. It takes effect with the next <see cref="InitList"/>.</summary>
    public void SetCellSize(float width, float height)
    {
        clear();
        (cellWidth, cellHeight) = (width, height);
        foreach (var made in cellPool.Append(cell!))
            if (made.IsAlive())
                ((RectTransform)made.Transform).Size = new(width, height);
    }

    /// <param name="cb">Fills a cell's object for the given index.</param>
    /// <param name="cbObj">The callback's owner. The callback stops once it is destroyed.</param>
    /// <param name="rowOrCol">The number of cells side by side, across the scroll direction.</param>
    public void InitList(
        Action<SceneObject, int> cb,
        SceneObject? cbObj,
        int cellCount,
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
        StopMovement();
        (listWidth, listHeight) = (scrollRect.Rect.Width, scrollRect.Rect.Height);
        callBack = cb;
        callBackObj = cbObj;
        this.cellCount = cellCount;
        this.isReverse = isReverse;
        this.horSpacing = horSpacing;
        this.verSpacing = verSpacing;
        this.left = left;
        contentPosX = _content.At.X;
        contentPosY = _content.At.Y;

        int lines = (cellCount + rowOrCol - 1) / rowOrCol;
        float stepX = cellWidth + horSpacing,
            stepY = cellHeight + verSpacing;
        if (isHorizontal)
        {
            contentWidth = lines * stepX + left + right - (lines > 1 ? horSpacing : 0);
            contentHeight = rowOrCol * stepY - verSpacing + top + bottom;
            _content.At = new(0, (contentHeight - listHeight) * .5f);
        }
        else
        {
            contentWidth = rowOrCol * stepX - horSpacing + left + right;
            contentHeight = lines * stepY + top + bottom;
            _content.At = _content.At with { X = 0 };
        }
        _content.SizeDelta = new(contentWidth, contentHeight);

        clear();
        for (int i = 0; i < cellCount; i++)
        {
            var (line, slot) = Math.DivRem(i, rowOrCol);
            var pos = isHorizontal
                ? new Vector2(line * stepX + (isReverse ? right : left), -(slot * stepY + top))
                : new(slot * stepX + left, isReverse ? bottom + line * stepY : -(line * stepY + top));
            cells.Add(new(IsOut(pos) ? null : Show(i, pos), pos));
        }
        if (moveToTop && autoTop)
            MoveToPos(0, 0, 0);
        else
            MoveToPos(-contentPosX, -contentPosY, 0);
    }

    bool IsOut(Vector2 at)
    {
        if (outOfRangeState)
            return false;
        float x = at.X + contentPosX,
            y = at.Y + contentPosY;
        if (isHorizontal)
            return x > listWidth || (isReverse ? x - cellWidth : x + cellWidth) < 0;
        return isReverse ? y + cellHeight < 0 || y > listHeight : y - cellHeight > 0 || y < -listHeight;
    }

    SceneObject Show(int index, Vector2 pos)
    {
        if (!cellPool.TryDequeue(out var shown) || !shown.IsAlive())
            shown = cell!.Instantiate(_content);
        shown.SetActive(true);
        ((RectTransform)shown.Transform).At = pos;
        Fill(shown, index);
        return shown;
    }

    void Fill(SceneObject shown, int index)
    {
        if (callBackObj is not { Destroyed: true })
            callBack?.Invoke(shown, index);
    }

    void Hide(CellPos place)
    {
        if (place.cell.IsAlive())
        {
            cellPool.Enqueue(place.cell);
            place.cell.SetActive(false);
        }
        place.cell = null;
    }

    public void OnScrollValueChanged()
    {
        if (isHorizontal)
            contentPosX = _content.At.X;
        else
            contentPosY = _content.At.Y;
        // Cells that scroll out are hidden first, so that those that scroll in can reuse their objects.
        foreach (var place in cells)
            if (place.cell != null && IsOut(place.pos))
                Hide(place);
        for (int i = 0; i < cells.Count; i++)
            if (cells[i].cell == null && !IsOut(cells[i].pos))
                cells[i].cell = Show(i, cells[i].pos);
    }

    public void CheckContent() => OnScrollValueChanged();

    /// <summary>Returns the cell's object; null for an invalid index or a cell that is out of view.</summary>
    public SceneObject? GetCellFormIndex(int index) => index >= 0 && index < cells.Count ? cells[index].cell : null;

    /// <summary>Fills the shown cells again.</summary>
    public void refreshCell()
    {
        for (int i = 0; i < cells.Count; i++)
            if (cells[i].cell is { } shown)
                Fill(shown, i);
    }

    public void clear()
    {
        foreach (var place in cells)
            Hide(place);
        cells.Clear();
    }

    [Unused]
    public void dispose()
    {
        if (scrollRect.IsAlive())
            scrollRect.Changed.Remove(onScroll);
        cell = null;
        callBack = null;
        cellPool.Clear();
        cells.Clear();
    }

    // ---- scrolling ----

    public void StopMovement()
    {
        contentMove?.Kill();
        scrollRect.Stop();
    }

    [Unused]
    public void SetAutoTop(bool auto = true) => autoTop = auto;

    [Unused]
    public void SetScrollEnabled(bool enabled) => scrollRect.Enabled = enabled;

    public void SetListSize(float width, float height)
    {
        scrollRect.Rect.SizeDelta = new(width, height);
        listWidth = width;
        listHeight = height;
    }

    /// <summary>Scrolls this position of the content to the start of the view, or as far as the content allows.</summary>
    /// <param name="callback">Called when the scroll ends, if the callback object still exists.</param>
    public void MoveToPos(
        float x,
        float y,
        float duration = .25f,
        Action<object?>? callback = null,
        SceneObject? callbackObject = null,
        object? argument = null
    )
    {
        moveToCompleteCB = callback;
        moveToCompleteObj = callbackObject;
        cbParam = argument;
        float to =
            isHorizontal ? -Limited(x, listWidth, contentWidth)
            : isReverse ? -Limited(y, listHeight, contentHeight)
            : Limited(-y, listHeight, contentHeight);
        if (duration <= 0)
        {
            _content.At = isHorizontal ? _content.At with { X = to } : _content.At with { Y = to };
            OnScrollValueChanged();
            CompleteMove();
            return;
        }
        (isHorizontal ? _content.AtXTo(to, duration) : _content.AtYTo(to, duration)).Ease(ease).OnStep(onScroll).OnComplete(CompleteMove);
    }

    static float Limited(float way, float view, float content) => content < view ? 0 : Math.Min(way, content - view);

    void CompleteMove()
    {
        var call = moveToCompleteCB;
        var with = moveToCompleteObj;
        var argument = cbParam;
        moveToCompleteCB = null;
        moveToCompleteObj = null;
        cbParam = null;
        if (with.IsAlive())
            call?.Invoke(argument);
    }

    /// <returns>The cell's position plus <paramref name="exMove"/>; zero for an invalid index.</returns>
    public Vector2 MoveTo(
        int id,
        float duration = .25f,
        float exMove = 0,
        float offset = 0,
        Action<object?>? callback = null,
        SceneObject? callbackObject = null,
        object? argument = null
    )
    {
        StopMovement();
        if (id < 0 || id >= cells.Count)
            return Vector2.Zero;
        var way = isHorizontal ? Vector2.UnitX : Vector2.UnitY;
        var to = cells[id].pos + way * offset;
        MoveToPos(to.X, to.Y, duration, callback, callbackObject, argument);
        return cells[id].pos + way * exMove;
    }

    /// <summary>Scrolls on until the cell comes to the middle of the view.</summary>
    [Unused]
    public void ForceCellToViewMiddle(int index, float duration = .25f)
    {
        if (index < 0 || index >= cells.Count)
            return;
        var at = cells[index].pos;
        var view = ((RectTransform)_content.Parent!).SizeDelta;
        float way = isHorizontal
            ? at.X - (view.X + cellWidth) * .5f - horSpacing
            : MathF.Abs(at.Y) - (view.Y + cellHeight) * .5f - verSpacing;
        way = Math.Max(0, way);
        MoveToPos(way, isReverse ? way : -way, duration);
    }
}
