/*
 * Lists the vehicles in a scroll view that fills its parent. Opening works out the order first,
 * because both the rows and the scroll target are read from it, and then switches the hall's
 * camera off. Closing switches the camera back on and frees bundles and pictures.
 */
using GameFramework.Runtime.Kits.UIKit;
using Sdk.ThinkingAnalytics;
using Zanth.ResLoad;

namespace Zanth;

/// <summary>All vehicles on their shelves, in the order in which the player has met them and will meet them.</summary>
public sealed class TruckMenuTruckListPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>Stands for each that only a newer game has, and for the next that will be built.</summary>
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
        ShowHall(false);
    }

    protected override void OnResize()
    {
        // FillWall gives the list the height of its parent, so a difference means that the parent
        // has changed. Other resizes keep the player's scroll position.
        if (scroll_truckList.Rect.Height != Room.Height)
            FillWall();
    }

    RectTransform Room => (RectTransform)scroll_truckList.Transform.Parent!;

    void FillWall()
    {
        var room = Room;
        mCustomTruckList.SetListSize(scroll_truckList.Rect.Width, room.Height);
        // Empty shelves fill what is left of the wall.
        mCustomTruckList.InitList(
            InitTruckListItem,
            Object,
            Math.Max(mRealTruckSortIndex.Count, (int)(room.Height / mCustomTruckList.cellHeight))
        );
        // Half of the height that one row leaves free puts the target in the middle: (1000 - 300)
        // / 2 = 350.
        mCustomTruckList.MoveTo(ScrollTarget(), duration: 0, offset: (room.Height - mCustomTruckList.cellHeight) / 2);
    }

    static List<int> DisplayOrder()
    {
        var order = Trucks.GetCompleteTruckIdList();
        // Ids of 0 or below name no vehicle. Except also drops repeats, so one that is both
        // current and selected is added once.
        order.AddRange([.. new[] { Trucks.GetCurTruckId(), Trucks.GetCurTruckSelectId() }.Where(static id => id > 0).Except(order)]);
        // Each id found joins the list that the next query passes over; without that the loop
        // would not end.
        while (Trucks.GetNextTruckId(order) is > 0 and var next)
            order.Add(next);
        // Pads to one more than the total: with 12 avatars and 9 ids, 13 less 9 gives 4 entries. A
        // longer list gets none.
        order.AddRange(Enumerable.Repeat(FutureTruckId, TruckFunc.Instance.GetTruckListAvatarTotalCount() + 1).Skip(order.Count));
        return order;
    }

    /// <summary>The one in work, else the last that was finished.</summary>
    int ScrollTarget()
    {
        var states = mRealTruckSortIndex.ConvertAll(Trucks.GetTruckListItemState);
        // With nothing finished LastIndexOf gives -1, which becomes the first row.
        return states.IndexOf(TruckListItemState.UnComplete) is >= 0 and var inWork
            ? inWork
            : Math.Max(0, states.LastIndexOf(TruckListItemState.Completed));
    }

    /// <summary>
    /// An index outside the list yields 0: the one before the first row, and those of the empty
    /// shelves.
    /// </summary>
    void InitTruckListItem(SceneObject row, int index) =>
        row.Get<TruckListItem>()!
            .Refresh(mRealTruckSortIndex.ElementAtOrDefault(index), before: mRealTruckSortIndex.ElementAtOrDefault(index - 1));

    /// <summary>The list covers all of it.</summary>
    static void ShowHall(bool isSeen)
    {
        if (TruckManager.InstanceZanth.TruckCamera is var camera && camera.IsAlive())
            camera.Enabled = isSeen;
    }

    public void OnBackKey() => this.SendEvent(new TruckMenuRefreshEvent(TruckHallMenuItemType.WorkShop));

    protected override void OnClose()
    {
        base.OnClose();
        ShowHall(true);
        TruckManager.InstanceZanth.UnloadUnusedTruckAssetBundle(TruckManager.InstanceZanth.CurTruckId);
        foreach (string url in TruckFunc.Instance.GetUnusedTruckAvatarUrl())
            LoadImageMgr_Zanth.InstanceZanth.ClearTexture(url);
    }
}
