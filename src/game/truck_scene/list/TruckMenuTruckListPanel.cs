namespace Zanth;

/// <summary>The list of all vehicles, in the order of the player's career.</summary>
public sealed class TruckMenuTruckListPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>The placeholder id for vehicles that only a newer version has, and for the "coming soon" row.</summary>
    const int FutureTruckId = 99999;

    public ScrollView scroll_truckList = null!;

    CustomList mCustomTruckList = null!;
    List<int> mRealTruckSortIndex = [];

    static TruckDataQuery Trucks => TruckDataQuery.InstanceZanth;

    protected override void OnInit(IUIData? uiData) => mCustomTruckList = new(scroll_truckList.Object);

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        new TruckListOpenTAEvent().Track();
        mRealTruckSortIndex = DisplayOrder();
        FillWall();
        ShowHall(isSeen: false);
    }

    protected override void OnResize()
    {
        if (scroll_truckList.Rect.Height != Room.Height)
            FillWall();
    }

    RectTransform Room => (RectTransform)scroll_truckList.Transform.Parent!;

    void FillWall()
    {
        var room = Room;
        mCustomTruckList.SetListSize(scroll_truckList.Rect.Width, room.Height);
        // Empty rows fill the rest of the list's height.
        mCustomTruckList.InitList(
            InitTruckListItem,
            Object,
            Math.Max(mRealTruckSortIndex.Count, (int)(room.Height / mCustomTruckList.cellHeight))
        );
        mCustomTruckList.MoveTo(ScrollTarget(), duration: 0, offset: (room.Height - mCustomTruckList.cellHeight) / 2);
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

    void InitTruckListItem(SceneObject row, int index) =>
        row.Get<TruckListItem>()!
            .Refresh(mRealTruckSortIndex.ElementAtOrDefault(index), before: mRealTruckSortIndex.ElementAtOrDefault(index - 1));

    /// <summary>Turns the hall's camera on or off. The list covers the whole hall, so it need not be rendered.</summary>
    static void ShowHall(bool isSeen)
    {
        if (TruckManager.InstanceZanth.TruckCamera is var camera && camera.IsAlive())
            camera.Enabled = isSeen;
    }

    public void OnBackKey() => this.SendEvent(new TruckMenuRefreshEvent(TruckHallMenuItemType.WorkShop));

    protected override void OnClose()
    {
        base.OnClose();
        ShowHall(isSeen: true);
        TruckManager.InstanceZanth.UnloadUnusedTruckAssetBundle(TruckManager.InstanceZanth.CurTruckId);
        foreach (string url in TruckFunc.Instance.GetUnusedTruckAvatarUrl())
            LoadImageMgr_Zanth.InstanceZanth.ClearTexture(url);
    }
}
