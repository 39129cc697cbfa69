namespace Zanth;

// What the wrenches are good for: the nearest steps of the vehicle fill up.

partial class GameNewResultPanel
{
    public SceneObject ctn_up = null!;
    public List<TruckResultItem> resultItems = [];

    /// <summary>The open steps of the current vehicle, the cheapest first.</summary>
    List<RefitStep> mItemDatas = [];

    void InitRefits(bool isWin)
    {
        if (isWin && !Trucks.IsNeedTruckAssetBundleUpdateQuery(Trucks.GetCurTruckId()))
            mItemDatas = [.. Trucks.GetCurRefitGroup(isIgnoreUIAnim: true).Select(RefitStep.OfCurrentTruck).Where(static step => step.Record == null).OrderBy(static step => step.Price)];
        ctn_up.SetActive(mItemDatas.Count > 0);
        foreach (var (i, item) in resultItems.Index()) item.Object.SetActive(i < mItemDatas.Count);
        foreach (var (item, step) in resultItems.Zip(mItemDatas)) item.InilizeSelf(step.CoveredBy(GamePropQuery.instance.Wrenches - won), step);
        RefreshProgressInfo(ShowTime);
    }

    void RefreshProgressInfo(float delay)
    {
        foreach (var (item, step) in resultItems.Zip(mItemDatas)) item.SetProgress(step.CoveredBy(GamePropQuery.instance.Wrenches), delay);
    }
}
