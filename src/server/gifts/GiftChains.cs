using System.Text.Json;

namespace Pelvane.Server;

/// <summary>
/// Runs one gift chain after another and hands out its nodes strictly in order. Each paid order is worth one claim of its node, also after
/// its period has ended.
/// </summary>
internal sealed class GiftChains
{
    public const int PeriodSeconds = 3 * Clock.SecondsPerDay;

    /// <summary>A free node of the last period can still be claimed for this long, by players who have tapped it as the period ended.</summary>
    const int GraceSeconds = 120;

    /// <summary>
    /// A node that costs an advert or a coupon can be claimed for this many days after its period. The game keeps the claim of a player who
    /// has paid without a connection, and may be closed for long.
    /// </summary>
    const int DaysToClaim = 60;
    const int FirstGiftId = 1001;

    /// <summary>An account keeps its progress in this many periods, so that a clock that was set back offers no gift again.</summary>
    const int PeriodsKept = 200;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE gift_period (
                userid INTEGER NOT NULL,
                period INTEGER NOT NULL,
                nextnode INTEGER NOT NULL,
                PRIMARY KEY (userid, period));
            CREATE TABLE gift_unclaimed_order (
                userid INTEGER NOT NULL,
                orderid TEXT NOT NULL,
                period INTEGER NOT NULL,
                node INTEGER NOT NULL,
                PRIMARY KEY (userid, orderid));
            """,
    ];

    /// <summary>Names one node of one period, in the form of an order's "extdata".</summary>
    sealed record Node(int period, int index);

    readonly Database database;
    readonly Clock clock;
    readonly Claims claims;

    public GiftChains(Database database, Clock clock, Claims claims, Orders orders)
    {
        this.database = database;
        this.clock = clock;
        this.claims = claims;
        database.Migrate("gifts", migrations);
        orders.Ordering += CheckOrder;
        orders.Paid += RecordPayment;
    }

    public void MapRoutes(Api api)
    {
        api.Post("/v2/endless/baseinfo", call => Summary(call.Player));
        api.Post("/v2/endless/giftlist", call => WholeChain(call.Player));
        api.Post("/v2/endless/getrewardv2", call => claims.Once(call, Claim));
    }

    static int PeriodAt(long time) => (int)(time / PeriodSeconds);

    Node FrontOf(int player) => FrontOf(player, PeriodAt(clock.Now));

    /// <summary>Returns the player's first unclaimed node of a period. Its index is the chain's length when none is left.</summary>
    Node FrontOf(int player, int period)
    {
        int index = database.First(
            $"SELECT nextnode FROM gift_period WHERE userid = {player} AND period = {period}",
            static row => row.GetInt32(0)
        );
        return new(period, index);
    }

    static Gift? GiftAt(Node node) => GiftCatalog.ChainOf(node.period).ElementAtOrDefault(node.index);

    string? UnclaimedOrder(int player, Node node) =>
        database.First(
            $"SELECT orderid FROM gift_unclaimed_order WHERE userid = {player} AND period = {node.period} AND node = {node.index}",
            static row => row.GetString(0)
        );

    // ---- lists ----

    Reply Summary(int player)
    {
        var front = FrontOf(player);
        return new(
            new
            {
                timedate = TimesOf(front.period),
                curgift = Describe(player, front),
                totallend = GiftCatalog.ChainOf(front.period).Count,
                showindex = front.index,
            }
        );
    }

    Reply WholeChain(int player)
    {
        var front = FrontOf(player);
        if (GiftAt(front) == null)
            throw new Refusal(ResultCode.GiftChainClosed);
        return new(
            new
            {
                timedate = TimesOf(front.period),
                front.period,
                giftlist = GiftCatalog.ChainOf(front.period).Select((_, index) => Describe(player, new(front.period, index))).ToList(),
                showindex = front.index,
            }
        );
    }

    object TimesOf(int period) =>
        new
        {
            thisstart = (long)period * PeriodSeconds,
            thisend = (period + 1L) * PeriodSeconds,
            curtime = clock.Now,
        };

    object? Describe(int player, Node node) =>
        GiftAt(node) is { } gift
            ? new
            {
                giftid = FirstGiftId + node.index,
                buytype = (int)gift.Kind,
                productid = gift.ProductId,
                award = gift.Award,
                isbuy = gift.Kind == GiftKind.Paid && UnclaimedOrder(player, node) != null ? 1 : 0,
            }
            : null;

    // ---- claims ----

    Reply Claim(Call call)
    {
        var node = new Node(call.Int("period"), call.Int("showindex"));
        var front = FrontOf(call.Player, IsClaimedLate(node) ? node.period : PeriodAt(clock.Now));
        if (UnclaimedOrder(call.Player, node) is { } orderId)
            database.Execute($"DELETE FROM gift_unclaimed_order WHERE userid = {call.Player} AND orderid = {orderId}");
        else if (GiftAt(front) is not { } next)
            throw new Refusal(ResultCode.GiftChainClosed);
        else if (node != front)
            throw new Refusal(ResultCode.GiftNotNext);
        else if (next.Kind == GiftKind.Paid)
            throw new Refusal(ResultCode.GiftNotNext, "the node has no paid order");

        int nextIndex = node == front ? front.index + 1 : front.index;
        database.Execute(
            $"INSERT OR REPLACE INTO gift_period (userid, period, nextnode) VALUES ({call.Player}, {front.period}, {nextIndex})"
        );
        database.KeepLatest(PeriodsKept, "gift_period", call.Player);
        return new(
            new
            {
                award = GiftAt(node)!.Award,
                buffdata = Array.Empty<object>(),
                showindex = nextIndex,
            }
        );
    }

    bool IsClaimedLate(Node node)
    {
        int period = PeriodAt(clock.Now);
        if (node.period >= period || node.period < PeriodAt(clock.Now - DaysToClaim * Clock.SecondsPerDay))
            return false;
        return GiftAt(node)?.Kind == GiftKind.Advert || node.period == PeriodAt(clock.Now - GraceSeconds);
    }

    // ---- orders ----

    /// <summary>Lets only the front node be ordered, with its own product, and not while an earlier payment waits for its claim.</summary>
    void CheckOrder(Order order)
    {
        if (!Products.IsCargo(order.ProductId))
            return;
        var node = NodeOf(order);
        if (node != FrontOf(order.Player) || GiftAt(node)?.ProductId != order.ProductId || UnclaimedOrder(order.Player, node) != null)
            throw new Refusal(ResultCode.GiftNotNext, "the order is not for the front node");
    }

    void RecordPayment(Order order)
    {
        if (!Products.IsCargo(order.ProductId))
            return;
        var node = NodeOf(order);
        database.Execute(
            $"INSERT INTO gift_unclaimed_order (userid, orderid, period, node) VALUES ({order.Player}, {order.Id}, {node.period}, {node.index})"
        );
    }

    static Node NodeOf(Order order)
    {
        try
        {
            return JsonSerializer.Deserialize<Node>(order.ExtData) ?? throw new JsonException("it is null");
        }
        catch (JsonException e)
        {
            throw new Refusal(ResultCode.InvalidParameter, $"extdata: {e.Message}");
        }
    }
}
