namespace Zanth;

partial class UserModel
{
    // ---- adverts ----

    /// <summary>Whether the player has bought the permanent removal of adverts.</summary>
    public PlayerPrefsBooleanProperty haveBuyNoAd { get; } = new(Common.StorageKeys_Zanth.IsBuyAds_Zanth, false);
    public PlayerPrefsBooleanProperty ShowAdTipPanelWithNoAd { get; } = new(DataKeyConst.ShowAdTipPanelWithNoAd, true);

    /// <summary>The device's advertising id; empty until it is known.</summary>
    public string AdID = "";

    /// <summary>The rewarded adverts watched today. <see cref="TodayLevelRvTimes"/> counts those that paid wrenches.</summary>
    public PlayerPrefsIntProperty TodayRvTimes { get; } = new(DataKeyConst.TODAY_PLAYER_RV_DAILYTIMES, 0);
    public PlayerPrefsIntProperty TodayLevelRvTimes { get; } = new(DataKeyConst.TODAY_LEVEL_RV_TIMES, 0);

    public void AddTodayPlayerRvDailytimes() => TodayRvTimes.Value++;

    public void AddTodayRvTimesInWinPanel() => TodayLevelRvTimes.Value++;

    /// <summary>The number of adverts that were due while the game was offline.</summary>
    public PlayerPrefsIntProperty UserCanShowAdButNoNetCount { get; } = new(Common.StorageKeys_Zanth.UserCanShowAdButNoNetCount, 0);

    // ---- the store ----

    /// <summary>The ids of the store transactions whose goods have been delivered.</summary>
    public List<string> deliverOrderList = [];

    /// <summary>The server's order id for each store transaction id.</summary>
    public Dictionary<string, string> payServerOrderIdBindDic = [];

    void LoadPurchases()
    {
        deliverOrderList = GameStorageTool.LoadJson(DataKeyConst.USER_DELIVER_ORDER_LIST, deliverOrderList);
        payServerOrderIdBindDic = GameStorageTool.LoadJson(DataKeyConst.UserPayServerOrderIdBindDic, payServerOrderIdBindDic);
    }

    public void AddDeliverOrder_Zanth(string transactionid)
    {
        if (deliverOrderList.Contains(transactionid))
            return;
        deliverOrderList.Add(transactionid);
        GameStorageTool.SaveJson(DataKeyConst.USER_DELIVER_ORDER_LIST, deliverOrderList);
    }

    public string GetPayServerOderId(string transactionID) => payServerOrderIdBindDic.GetValueOrDefault(transactionID, "");

    public void AddPayServerOrderIdBind(string transactionID, string orderId)
    {
        if (transactionID != "" && orderId != "" && payServerOrderIdBindDic.TryAdd(transactionID, orderId))
            SaveOrders();
    }

    public void RemovePayServerOrderIdBind(string transactionID)
    {
        if (payServerOrderIdBindDic.Remove(transactionID))
            SaveOrders();
    }

    void SaveOrders() => GameStorageTool.SaveJson(DataKeyConst.UserPayServerOrderIdBindDic, payServerOrderIdBindDic);
}
