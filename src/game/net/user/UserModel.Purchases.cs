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

    /// <summary>What adverts have earned towards each amount at which it is reported.</summary>
    public readonly PlayerPrefsFloatProperty
        TaiChiTroasCache0_01 = new(DataKeyConst.TaiChiTroasCache0_01, 0),
        TaiChiTroasCache0_1 = new(DataKeyConst.TaiChiTroasCache0_1, 0),
        TaiChiTroasCache0_15 = new(DataKeyConst.TaiChiTroasCache0_15, 0),
        TaiChiTroasCache0_2 = new(DataKeyConst.TaiChiTroasCache0_2, 0),
        TaiChiTroasCache0_25 = new(DataKeyConst.TaiChiTroasCache0_25, 0),
        TaiChiTroasCache0_3 = new(DataKeyConst.TaiChiTroasCache0_3, 0),
        TaiChiTroasCache0_35 = new(DataKeyConst.TaiChiTroasCache0_35, 0),
        TaiChiTroasCache0_4 = new(DataKeyConst.TaiChiTroasCache0_4, 0),
        TaiChiTroasCache0_45 = new(DataKeyConst.TaiChiTroasCache0_45, 0),
        TaiChiTroasCache0_5 = new(DataKeyConst.TaiChiTroasCache0_5, 0),
        TaiChiTroasCache0_55 = new(DataKeyConst.TaiChiTroasCache0_55, 0),
        TaiChiTroasCache0_6 = new(DataKeyConst.TaiChiTroasCache0_6, 0);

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
        if (deliverOrderList.Contains(transactionid)) return;
        deliverOrderList.Add(transactionid);
        GameStorageTool.SaveJson(DataKeyConst.USER_DELIVER_ORDER_LIST, deliverOrderList);
    }

    public string GetPayServerOderId(string transactionID) => payServerOrderIdBindDic.GetValueOrDefault(transactionID, "");
    public void AddPayServerOrderIdBind(string transactionID, string orderId) { if (transactionID != "" && orderId != "" && payServerOrderIdBindDic.TryAdd(transactionID, orderId)) SaveOrders(); }
    public void RemovePayServerOrderIdBind(string transactionID) { if (payServerOrderIdBindDic.Remove(transactionID)) SaveOrders(); }
    void SaveOrders() => GameStorageTool.SaveJson(DataKeyConst.UserPayServerOrderIdBindDic, payServerOrderIdBindDic);
}
