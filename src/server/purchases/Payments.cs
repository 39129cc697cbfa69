/*
 * Plays the store with which the game pays for an order. Pay decides the state of a payment and
 * stores it, the game gets the signed receipt from that reply or from Unfinished, and Finish takes
 * a paid payment off the list. No balance is stored: PurseOf subtracts the payments that were not
 * declined from the allowance, so a changed state or a deleted row corrects it by itself. The
 * order must exist before its payment, because Pay looks it up in the table that Orders creates.
 */
using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;
using Zanth;
using Zanth.Common;

namespace Pelvane.Server;

/// <summary>
/// The local store's side of a purchase. It takes no money: it records a payment, signs its receipt, and lists it until the game has
/// finished it.
/// </summary>
internal sealed class Payments
{
    const int MaxPayloadLength = 64,
        CentsPerEuro = 100;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE payment (
                transactionid TEXT PRIMARY KEY,
                userid INTEGER NOT NULL,
                productid TEXT NOT NULL,
                payload TEXT NOT NULL,
                state INTEGER NOT NULL,
                cents INTEGER NOT NULL,
                UNIQUE (userid, payload));
            """,
    ];

    /// <summary>What the player has to spend, and what each day adds.</summary>
    sealed record Purse(decimal balance, decimal perday);

    sealed record Payment(string transactionid, string productid, string payload, int state, string receipt);

    readonly Database database;
    readonly Receipts receipts;
    readonly Allowance allowance;
    readonly PocketMoney pocketMoney;

    /// <summary>The state that a developer has chosen for a player's next payment.</summary>
    readonly ConcurrentDictionary<int, PaymentState> nextStates = [];

    /// <summary>
    /// The cleaning below leaves finished payments alone, so their cost stays spent even when the
    /// order is gone.
    /// </summary>
    public Payments(Database database, Receipts receipts, Allowance allowance, ServerOptions options)
    {
        this.database = database;
        this.receipts = receipts;
        this.allowance = allowance;
        pocketMoney = options.PocketMoney;
        database.Migrate("payments", migrations);
        // What was paid for an order that is gone brings nothing, so the player gets the money back. Pending payments keep their order.
        database.Cleaning += () =>
            database.Execute(
                $"""
                DELETE FROM payment WHERE state IN ({(int)PaymentState.Declined}, {(int)PaymentState.Paid})
                    AND payload NOT IN (SELECT orderid FROM purchase_order)
                """
            );
    }

    public void MapRoutes(Api api)
    {
        api.Post("/store/purse", call => new(PurseOf(call.Player)));
        api.Post("/store/pay", call => new(database.InTransaction(() => Pay(call.Player, call.Text("productid"), call.Text("payload")))));
        api.Post("/store/unfinished", call => new(Unfinished(call.Player)));
        api.Post("/store/finish", call => Finish(call.Player, call.Text("transactionid")));
        api.DeveloperCommand("next-payment", call => ChooseNext(call.Int("userid"), StateOf(call)));
        api.DeveloperCommand("settle-payments", call => Settle(call.Int("userid"), StateOf(call)));
    }

    /// <summary>A payload is paid for once, so a repeated request gets the first one's payment.</summary>
    Payment Pay(int player, string productId, string payload)
    {
        if (!Products.Exists(productId) || payload.Length is 0 or > MaxPayloadLength)
            throw new Refusal(ResultCode.InvalidParameter, "the product is unknown, or the payload is empty or too long");
        // This comes before the balance check, so a repeat is not measured against a purse that
        // the first request has emptied. A declined payment is returned as declined, so another
        // try needs another payload.
        if (Find(player, payload) is { } earlier)
            return earlier;
        decimal price = ProductId.PriceOf(productId);
        // A missing order leads to a declined payment, not to a refusal. A balance equal to the
        // price is enough: 3.00 pays for 2.99 and leaves 0.01.
        var state = IsOrdered(player, payload) && PurseOf(player).balance >= price ? PaymentState.Paid : PaymentState.Declined;
        // Removing the choice makes it count for one payment. It overrules both the order and the
        // balance, so the purse can fall below zero. A repeated request returns earlier and does
        // not use it up.
        if (nextStates.TryRemove(player, out var chosen))
            state = chosen;
        // The price is kept with the payment in whole cents, 2.99 as 299, so that PurseOf can add
        // up what was spent without asking for prices again.
        database.Execute(
            $"""
            INSERT INTO payment (transactionid, userid, productid, payload, state, cents)
            VALUES ({Secret.New()}, {player}, {productId}, {payload}, {(int)state}, {(int)(price * CentsPerEuro)})
            """
        );
        // Reading the row back gives the first request the same reply, receipt included, that a
        // repeat would get.
        return Find(player, payload)!;
    }

    /// <summary>Orders that are not paid within a day are deleted, although the game may still show the payment.</summary>
    bool IsOrdered(int player, string payload) =>
        database.First($"SELECT 1 FROM purchase_order WHERE userid = {player} AND orderid = {payload}", static _ => true);

    Purse PurseOf(int player)
    {
        // Pending payments count as spent, so the same money cannot go into a second order while
        // the first is undecided. COALESCE gives 0 for a player without payments, where the sum
        // would be NULL.
        int spentCents = database.First(
            $"SELECT COALESCE(SUM(cents), 0) FROM payment WHERE userid = {player} AND state <> {(int)PaymentState.Declined}",
            static row => row.GetInt32(0)
        );
        // The cast comes before the division, because whole numbers would lose the cents: 300 -
        // 299 = 1 gives 0.01 and not 0.
        return new((decimal)(allowance.CentsOf(player) - spentCents) / CentsPerEuro, pocketMoney.PerDay);
    }

    /// <summary>
    /// Selects the same columns in the same order as Unfinished, because Read takes them by
    /// position.
    /// </summary>
    Payment? Find(int player, string payload) =>
        database.First(
            $"SELECT transactionid, productid, payload, state, userid FROM payment WHERE userid = {player} AND payload = {payload}",
            Read
        );

    List<Payment> Unfinished(int player) =>
        database.List(
            $"""
            SELECT transactionid, productid, payload, state, userid FROM payment
            WHERE userid = {player} AND state IN ({(int)PaymentState.Paid}, {(int)PaymentState.Pending}) ORDER BY rowid
            """,
            Read
        );

    Payment Read(SqliteDataReader row)
    {
        var receipt = new Receipt(row.GetString(0), row.GetString(1), row.GetString(2), row.GetInt32(4));
        var state = (PaymentState)row.GetInt32(3);
        // A pending or declined payment carries an empty receipt, so the game has nothing to
        // verify its order with until the payment is settled. Receipts are not stored but signed
        // again whenever a row is read.
        bool isPaid = state is PaymentState.Paid or PaymentState.Finished;
        return new(receipt.Transaction, receipt.Product, receipt.Payload, (int)state, isPaid ? receipts.Sign(receipt) : "");
    }

    Reply Finish(int player, string transactionId)
    {
        // Matches a payment only while it is paid. A pending one stays in the list, and an unknown
        // or already finished one changes nothing, so the game may repeat the request. The row
        // remains, which keeps the money spent.
        database.Execute(
            $"""
            UPDATE payment SET state = {(int)PaymentState.Finished}
            WHERE userid = {player} AND transactionid = {transactionId} AND state = {(int)PaymentState.Paid}
            """
        );
        return Reply.Empty;
    }

    // ---- developer commands ----

    Reply ChooseNext(int player, PaymentState state)
    {
        // Replaces an earlier choice that no payment has used yet. It lives in memory, so a
        // restart forgets it.
        nextStates[player] = state;
        return Reply.Empty;
    }

    Reply Settle(int player, PaymentState state)
    {
        // Settles all of the player's pending payments at once. Declining them returns the money,
        // because PurseOf skips declined rows, and paying them makes Unfinished list them with a
        // receipt.
        database.Execute($"UPDATE payment SET state = {(int)state} WHERE userid = {player} AND state = {(int)PaymentState.Pending}");
        return Reply.Empty;
    }

    /// <summary>
    /// Finished is not on offer, because a payment reaches that state through Finish.
    /// </summary>
    static PaymentState StateOf(Call call) =>
        call.Text("state") switch
        {
            "paid" => PaymentState.Paid,
            "pending" => PaymentState.Pending,
            "declined" => PaymentState.Declined,
            _ => throw new Refusal(ResultCode.InvalidParameter, "state must be paid, pending or declined"),
        };
}
