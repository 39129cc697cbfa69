using System.Security.Cryptography;
using Microsoft.Data.Sqlite;
using Zanth;

namespace Pelvane.Server;

/// <param name="ExtData">The text that the game sent with the order. It is unchecked input.</param>
/// <param name="TransactionId">The store's transaction; null until its receipt has been verified.</param>
internal sealed record Order(string Id, int Player, string ProductId, int SceneId, string ExtData, string? TransactionId);

/// <summary>Issues orders, verifies their receipts, and lists the paid ones whose goods a player's progress does not hold yet.</summary>
internal sealed class Orders
{
    const int MaxExtDataLength = 2000,
        MaxUnpaid = 20,
        IdLength = 12;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE purchase_order (
                orderid TEXT NOT NULL,
                userid INTEGER NOT NULL,
                productid TEXT NOT NULL,
                sceneid INTEGER NOT NULL,
                extdata TEXT NOT NULL,
                transactionid TEXT UNIQUE,
                created INTEGER NOT NULL,
                closed INTEGER NOT NULL DEFAULT 0,
                PRIMARY KEY (userid, orderid));
            """,
    ];

    readonly Database database;
    readonly Clock clock;
    readonly Receipts receipts;

    public Orders(Database database, Clock clock, Receipts receipts)
    {
        this.database = database;
        this.clock = clock;
        this.receipts = receipts;
        database.Migrate("orders", migrations);
        database.Cleaning += () => DeleteUnpaid(0, int.MaxValue);
    }

    /// <summary>Raised before an order is stored. A feature throws a <see cref="Refusal"/> for an order that it could not deliver.</summary>
    public event Action<Order>? Ordering;

    /// <summary>Raised exactly once for each order, inside the transaction that records its payment.</summary>
    public event Action<Order>? Paid;

    public void MapRoutes(Api api)
    {
        foreach (string store in (string[])["google", "apple"])
        {
            api.Post($"/v2/pay/{store}/order", Create);
            api.Post($"/v2/pay/{store}/verify", call => database.InTransaction(() => Verify(call)));
        }
        api.Post("/v2/pay/delivery", call => database.InTransaction(() => Deliver(call)));
    }

    Reply Create(Call call)
    {
        string id = RandomNumberGenerator.GetHexString(IdLength, lowercase: true);
        var order = new Order(id, call.Player, call.Text("productid"), call.Int("sceneid"), call.Text("extdata"), TransactionId: null);
        if (!Products.Exists(order.ProductId) || order.ExtData.Length > MaxExtDataLength)
            throw new Refusal(ResultCode.InvalidParameter, "the product is unknown or extdata is too long");
        Ordering?.Invoke(order);
        if (!Products.IsForStock(order.ProductId) && HasPaymentOnItsWay(order))
            throw new Refusal(ResultCode.TooManyRequests) { ReasonKey = "PaymentPending" };
        database.Execute(
            $"""
            INSERT INTO purchase_order (orderid, userid, productid, sceneid, extdata, created)
            VALUES ({id}, {order.Player}, {order.ProductId}, {order.SceneId}, {order.ExtData}, {clock.Now})
            """
        );
        DeleteUnpaid(order.Player, order.Player);
        return new(
            new
            {
                orderid = id,
                productid = order.ProductId,
                props = Products.ContentsOf(order.ProductId),
            }
        );
    }

    /// <summary>
    /// Whether the player has paid for the product, and the receipt has not arrived yet. Until then the game still offers the product, and
    /// whoever takes his tap for a missed one would pay again.
    /// </summary>
    bool HasPaymentOnItsWay(Order order) =>
        database.First(
            $"""
            SELECT 1 FROM purchase_order o JOIN payment p ON p.userid = o.userid AND p.payload = o.orderid
            WHERE o.userid = {order.Player} AND o.productid = {order.ProductId} AND o.transactionid IS NULL
                AND p.state != {(int)PaymentState.Declined}
            """,
            static _ => true
        );

    /// <summary>Deletes orders that were not paid within a day, and all but the latest of each player. A payment may still be pending.</summary>
    void DeleteUnpaid(int firstPlayer, int lastPlayer) =>
        database.Execute(
            $"""
            DELETE FROM purchase_order WHERE rowid IN (SELECT id FROM (
                SELECT rowid AS id, created, ROW_NUMBER() OVER (PARTITION BY userid ORDER BY rowid DESC) AS place FROM purchase_order
                WHERE userid BETWEEN {firstPlayer} AND {lastPlayer} AND transactionid IS NULL AND NOT EXISTS (
                    SELECT 1 FROM payment p
                    WHERE p.userid = purchase_order.userid AND payload = orderid AND state != {(int)PaymentState.Declined}))
                WHERE place > {MaxUnpaid} OR created < {clock.Now - Clock.SecondsPerDay})
            """
        );

    /// <summary>The signed receipt names its order, so a game that has lost the order id may leave it empty.</summary>
    Reply Verify(Call call)
    {
        var receipt = receipts.Verify(call.Text("receipt")) ?? throw Refused("the receipt is not signed by the store");
        string orderId = call.Text("orderid");
        if (receipt.Player != call.Player || orderId != "" && orderId != receipt.Payload)
            throw Refused("the receipt is for another player or order");
        var order = database.First(
            $"""
            SELECT orderid, userid, productid, sceneid, extdata, transactionid FROM purchase_order
            WHERE userid = {call.Player} AND orderid = {receipt.Payload}
            """,
            Read
        );
        if (order?.ProductId != receipt.Product)
            throw Refused("the receipt matches no order of its product");
        if (order.TransactionId == null)
        {
            database.Execute(
                $"UPDATE purchase_order SET transactionid = {receipt.Transaction} WHERE userid = {order.Player} AND orderid = {order.Id}"
            );
            Paid?.Invoke(order with { TransactionId = receipt.Transaction });
        }
        return new(
            new
            {
                transactionid = receipt.Transaction,
                productid = order.ProductId,
                sandbox = 1,
            }
        );
    }

    static Refusal Refused(string why) => new(ResultCode.InvalidParameter, why);

    /// <summary>
    /// The game names the orders that its progress holds, and gets all other paid ones. So neither a lost response nor a save that is
    /// replaced by an older one loses goods. A cargo order is closed once it has been named, because the gift chain keeps its goods here.
    /// </summary>
    Reply Deliver(Call call)
    {
        var granted = call.Form["granted"].ToString().Split(',').ToHashSet();
        var paid = database.List(
            $"""
            SELECT orderid, userid, productid, sceneid, extdata, transactionid FROM purchase_order
            WHERE userid = {call.Player} AND transactionid IS NOT NULL AND closed = 0 ORDER BY rowid
            """,
            Read
        );
        foreach (var order in paid.Where(order => granted.Contains(order.Id) && Products.IsCargo(order.ProductId)))
            database.Execute($"UPDATE purchase_order SET closed = 1 WHERE userid = {order.Player} AND orderid = {order.Id}");
        var due = paid.Where(order => !granted.Contains(order.Id))
            .Select(static order => new
            {
                transactionid = order.TransactionId,
                productid = order.ProductId,
                props = Products.ContentsOf(order.ProductId),
                sceneid = order.SceneId,
                orderid = order.Id,
                extdata = order.ExtData,
            });
        return new(new { state = 1, purchaselist = due.ToList() });
    }

    static Order Read(SqliteDataReader row) =>
        new(
            row.GetString(0),
            row.GetInt32(1),
            row.GetString(2),
            row.GetInt32(3),
            row.GetString(4),
            row.IsDBNull(5) ? null : row.GetString(5)
        );
}
