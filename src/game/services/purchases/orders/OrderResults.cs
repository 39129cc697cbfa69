namespace Zanth.Common;

/// <param name="addtime">The seconds that a timed prop lasts.</param>
public sealed record ServerProp(int id, int num, long addtime = 0);

public sealed record OrderResult(string? orderid, string? productid, List<ServerProp>? props);

/// <param name="sandbox">1 for a purchase that cost no real money.</param>
public sealed record VerifyOrderResult(string? transactionid, string? productid, int sandbox);

public sealed record DeliveryOrderResult(int state, List<PurchaseOrder>? purchaselist);

/// <summary>A paid order whose goods are due.</summary>
public sealed record PurchaseOrder(
    string? orderid,
    string? productid,
    List<ServerProp>? props,
    string? transactionid = null,
    int sceneid = 0,
    string? extdata = null
);
