namespace Zanth;

// This part shows how far the player's wrenches cover the vehicle's next refit steps.

partial class GameNewResultPanel
{
    public SceneObject ctn_up = null!;
    public List<TruckResultItem> resultItems = [];

    /// <summary>The open steps of the current vehicle that are shown, in their group's order.</summary>
    List<RefitStep> mItemDatas = [];

    /// <param name="most">The number of steps for which there is room.</param>
    void InitRefits(bool isWin, int most)
    {
        if (isWin && !Trucks.IsNeedTruckAssetBundleUpdateQuery(Trucks.GetCurTruckId()))
            mItemDatas =
            [
                .. Trucks
                    .GetCurRefitGroup(isIgnoreUIAnim: true)
                    .Select(RefitStep.OfCurrentTruck)
                    .Where(static step => step.Record == null)
                    .Take(most),
            ];
        ctn_up.SetActive(mItemDatas.Count > 0);
        foreach (var (i, item) in resultItems.Index())
            item.Object.SetActive(i < mItemDatas.Count);
        foreach (var (item, step) in resultItems.Zip(mItemDatas))
            item.InilizeSelf(step.CoveredBy(Math.Max(0, GamePropQuery.instance.Wrenches - won)), step);
        RefreshProgressInfo(IntroSeconds);
    }

    void RefreshProgressInfo(float delay)
    {
        foreach (var (item, step) in resultItems.Zip(mItemDatas))
            item.SetProgress(step.CoveredBy(GamePropQuery.instance.Wrenches), delay);
    }
}
