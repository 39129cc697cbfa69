namespace Pelvane;

/// <summary>
/// Records the orders whose goods the progress holds. The record is stored in the same frame as the goods and travels with them in the
/// cloud save, so every copy of the progress gets each order exactly once.
/// </summary>
public static class GrantedOrders
{
    const string Key = "GRANTED_ORDERS";

    /// <summary>Returns the product of each order by the order's id. It is empty for an order that came with a cloud copy.</summary>
    public static Dictionary<string, string> Load() => GameStorageTool.LoadJson<Dictionary<string, string>>(Key, []);

    public static void Save(Dictionary<string, string> orders) => GameStorageTool.SaveJson(Key, orders);

    /// <summary>Records an order, and returns false when it has been granted before.</summary>
    public static bool TryAdd(string orderId, string productId)
    {
        var orders = Load();
        if (!orders.TryAdd(orderId, productId))
            return false;
        Save(orders);
        return true;
    }
}

sealed class PurchaseCloudSection : ICloudSaveSection
{
    public void Write(CloudCopy copy) => copy.Data.GrantedOrders.AddRange(GrantedOrders.Load().Keys);

    public void Apply(CloudCopy copy)
    {
        var before = GrantedOrders.Load();
        var after = copy.Data.GrantedOrders.Distinct().ToDictionary(static id => id, id => before.GetValueOrDefault(id, ""));
        // A copy without a period free of adverts leaves the local period running.
        if (copy.Data.NoAdsEndTime == 0)
            foreach (var (id, productId) in before.Where(static order => order.Value == ProductId.NO_ADS_YEAR_999))
                after[id] = productId;
        GrantedOrders.Save(after);
    }
}
