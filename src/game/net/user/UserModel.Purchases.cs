namespace Zanth;

partial class UserModel
{
    // ---- adverts ----

    /// <summary>The product without an end.</summary>
    public PlayerPrefsBooleanProperty haveBuyNoAd { get; } = new(Common.StorageKeys_Zanth.IsBuyAds_Zanth, false);
    public PlayerPrefsBooleanProperty ShowAdTipPanelWithNoAd { get; } = new(DataKeyConst.ShowAdTipPanelWithNoAd, true);

    /// <summary>Names the player to whoever sells adverts; empty until that is known.</summary>
    public string AdID = "";

    /// <summary>Rewarded adverts of today: all, and those that filled up missing wrenches.</summary>
    public PlayerPrefsIntProperty TodayRvTimes { get; } = new(DataKeyConst.TODAY_PLAYER_RV_DAILYTIMES, 0);
    public PlayerPrefsIntProperty TodayLevelRvTimes { get; } = new(DataKeyConst.TODAY_LEVEL_RV_TIMES, 0);

    public void AddTodayPlayerRvDailytimes() => TodayRvTimes.Value++;

    public void AddTodayRvTimesInWinPanel() => TodayLevelRvTimes.Value++;

    /// <summary>Adverts that were due while there was no network.</summary>
    public PlayerPrefsIntProperty UserCanShowAdButNoNetCount { get; } = new(Common.StorageKeys_Zanth.UserCanShowAdButNoNetCount, 0);

    // ---- the store ----

    /// <summary>Transactions whose goods the player has.</summary>
    public List<string> deliverOrderList = [];

    /// <summary>The server's order for each transaction of the store.</summary>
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
