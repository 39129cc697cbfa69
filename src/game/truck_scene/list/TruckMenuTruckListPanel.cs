namespace Zanth;

/// <summary>The list of all vehicles, in the order of the player's career.</summary>
public sealed partial class TruckMenuTruckListPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>The placeholder id for vehicles that only a newer version has, and for the "coming soon" row.</summary>
    const int FutureTruckId = 99999;

    /// <summary>A cell in wide windows, where a shelf holds as many vehicles as fit: its least width, and its height.</summary>
    const float WideCellWidth = 820,
        WideCellHeight = 790,
        WideMargins = 80;

    public ScrollView scroll_truckList = null!;

    CustomList mCustomTruckList = null!;
    List<int> mRealTruckSortIndex = [];

    /// <summary>Where the list stood when the player left it to look at a vehicle. It opens there when he comes back.</summary>
    static (float Shelf, int Columns)? placeToReturnTo;

    /// <summary>The size of a cell in upright windows.</summary>
    Vector2 uprightCell;
    int columns = 1;

    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;

    protected override void OnInit(IUIData? uiData)
    {
        mCustomTruckList = new(scroll_truckList.Object);
        uprightCell = new(mCustomTruckList.cellWidth, mCustomTruckList.cellHeight);
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        new TruckListOpenTAEvent().Track();
        mRealTruckSortIndex = DisplayOrder();
        FillWall();
        if (placeToReturnTo is { } place)
            ScrollToShelf(place.Shelf, place.Columns);
        else
            ScrollToVehicle(ScrollTarget());
        placeToReturnTo = null;
        Hear<TruckPreviewEvent>(_ => placeToReturnTo = (TopShelf, columns));
        ShowHall(isSeen: false);
        TakeMissingPictures();
        Hear<TruckMenuRefreshEvent>(OnTabChosen);
        Hear<TruckAbDownloadEndEvent>(_ => TakeMissingPictures());
    }

    /// <summary>The list stays open until the garage is ready, whose lamps would light the vehicle in a picture.</summary>
    void OnTabChosen(TruckMenuRefreshEvent e)
    {
        if (e.MenuItemType == TruckHallMenuItemType.Garage)
            StopRoutines(Picturing);
    }

    protected override void OnResize()
    {
        if (scroll_truckList.Rect.Size != WallSize)
            Refill();
    }

    void Refill()
    {
        var (shelf, before) = (TopShelf, columns);
        FillWall();
        ScrollToShelf(shelf, before);
    }

    /// <summary>How many shelves the list has scrolled away at its top.</summary>
    float TopShelf => scroll_truckList.Content.At.Y / mCustomTruckList.cellHeight;

    /// <summary>The list stays where it was. When a shelf now holds more or fewer vehicles, the first in view stays in view.</summary>
    void ScrollToShelf(float shelf, int columnsBefore)
    {
        if (columns != columnsBefore)
            shelf = (int)MathF.Round(shelf) * columnsBefore / columns;
        mCustomTruckList.MoveToPos(0, -shelf * mCustomTruckList.cellHeight, duration: 0);
    }

    /// <summary>The size of the list, which fills the room between the rails, so that the wheel scrolls it everywhere.</summary>
    Vector2 WallSize => ((RectTransform)scroll_truckList.Transform.Parent!).Size;

    void FillWall()
    {
        var wall = WallSize;
        columns = Engine.Screen.IsWide ? (int)((wall.X - WideMargins) / WideCellWidth) : 1;
        var cell = Engine.Screen.IsWide ? new(wall.X / columns, WideCellHeight) : uprightCell;
        mCustomTruckList.SetListSize(wall.X, wall.Y);
        mCustomTruckList.SetCellSize(cell.X, cell.Y);
        // Empty cells fill the last shelf, and empty shelves the rest of the wall.
        int shelves = Math.Max((mRealTruckSortIndex.Count + columns - 1) / columns, (int)(wall.Y / cell.Y));
        float margin = (wall.X - columns * cell.X) / 2;
        mCustomTruckList.InitList(InitTruckListItem, Object, shelves * columns, columns, left: margin, right: margin);
    }

    /// <summary>The vehicle comes to the middle, as far as the list reaches above it. Where several shelves fit, none is cut off above it.</summary>
    void ScrollToVehicle(int index)
    {
        float cell = mCustomTruckList.cellHeight,
            room = WallSize.Y - cell,
            above = Engine.Screen.IsWide ? MathF.Floor(room / cell) * cell : room / 2;
        mCustomTruckList.MoveTo(index, duration: 0, offset: Math.Min(above, index / columns * cell));
    }

    static List<int> DisplayOrder()
    {
        var order = Trucks.GetCompleteTruckIdList();
        order.AddRange([.. new[] { Trucks.GetCurTruckId(), Trucks.GetCurTruckSelectId() }.Where(static id => id > 0).Except(order)]);
        while (Trucks.GetNextTruckId(order) is > 0 and var next)
            order.Add(next);
        order.AddRange(Enumerable.Repeat(FutureTruckId, TruckFunc.Instance.GetTruckListAvatarTotalCount() + 1).Skip(order.Count));
        return order;
    }

    /// <summary>Returns the row of the vehicle in progress, or else of the last finished one.</summary>
    int ScrollTarget()
    {
        var states = mRealTruckSortIndex.ConvertAll(Trucks.GetTruckListItemState);
        return states.IndexOf(TruckListItemState.UnComplete) is >= 0 and var inWork
            ? inWork
            : Math.Max(0, states.LastIndexOf(TruckListItemState.Completed));
    }

    void InitTruckListItem(SceneObject row, int index)
    {
        int truckId = mRealTruckSortIndex.ElementAtOrDefault(index);
        // Vehicles that are on offer together wait for the one before them, and not for each other.
        bool isOfferedEarlier = Trucks.GetNextTruckIds(mRealTruckSortIndex.Take(index - 1)).Contains(truckId);
        int last = isOfferedEarlier ? index - 2 : index - 1,
            before = Trucks.GetComingTruckIds().Contains(truckId) ? Trucks.GetCurTruckId() : mRealTruckSortIndex.ElementAtOrDefault(last);
        row.Get<TruckListItem>()!.Refresh(truckId, before, last > 0 && IsChoiceOfTwo(last) ? mRealTruckSortIndex[last - 1] : 0);
    }

    /// <summary>Whether a vehicle was on offer together with the one before it in the list. The player may begin either, and needs both.</summary>
    bool IsChoiceOfTwo(int index)
    {
        if (index >= mRealTruckSortIndex.Count)
            return false;
        int first = mRealTruckSortIndex[index - 1],
            second = mRealTruckSortIndex[index];
        var before = mRealTruckSortIndex.Take(index - 1);
        return Trucks.GetNextTruckIds(before).Contains(second) && Trucks.GetOfferAfter(before).Contains(first);
    }

    /// <summary>Turns the hall's camera on or off. The list covers the whole hall, so it need not be rendered.</summary>
    static void ShowHall(bool isSeen)
    {
        if (Hall.TruckCamera is var camera && camera.IsAlive())
            camera.Enabled = isSeen;
    }

    public void OnBackKey() => this.SendEvent(new TruckMenuRefreshEvent(TruckHallMenuItemType.WorkShop));

    protected override void OnClose()
    {
        base.OnClose();
        StopRoutines(Picturing);
        ShowHall(isSeen: true);
        Hall.UnloadUnusedTruckAssetBundle(Hall.CurTruckId);
        foreach (string url in TruckFunc.Instance.GetUnusedTruckAvatarUrl())
            LoadImageMgr_Zanth.InstanceZanth.ClearTexture(url);
    }
}
