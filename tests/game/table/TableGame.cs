/*
 * Puts the real table on top of CardGame, so that tests can touch cards where they appear on the
 * screen and compare the views with the game's data. Begin builds the table, Lay or Deal brings
 * cards onto it, Hand plays, and Settle lets the table come to rest. After that WhatIsWrong goes
 * through the piles and names the first difference. Settle has to come first, because a card that
 * still moves counts as wrong.
 */
using System.Text;

namespace Pelvane.Tests;

/// <summary>The card game on its real table, with simulated touch input.</summary>
sealed class TableGame : CardGame
{
    /// <param name="more">Extra assets, which replace default ones with the same path.</param>
    public TableGame(int seed = 1, params IEnumerable<(string, AssetKind, byte[])> more)
        : base(seed, [.. Templates.All, .. more]) => Hand = new(Frame);

    /// <summary>Creates empty stand-ins for the given panels, so that nothing covers the table when they open.</summary>
    public static IEnumerable<(string, AssetKind, byte[])> Plain(params string[] panels) =>
        panels.Select(static panel => (AssetPath.WithoutExtension(panel), AssetKind.Template, Encoding.UTF8.GetBytes("<DiaryPanel />")));

    public Hand Hand { get; }
    public KlondikeLogicalController Table { get; private set; } = null!;
    public KlondikePileController Views => Table.klondikePileController;

    /// <summary>
    /// The scene is loaded before GameInstance is asked for its root, and Table is set before
    /// GameSolution is initialised.
    /// </summary>
    protected override void Begin(int seed)
    {
        base.Begin(seed);
        Engine.Scenes.LoadNow("KlondikeGame");
        Table = new(GameInstance.Instance.GameRoot);
        GameInstance.Instance.Object.GetInChildren<GameSolution>()!.Init();
    }

    // ---- what tests do ----

    /// <summary>Waits for running animations, then starts a new deal and waits until it can be played.</summary>
    public void Deal(GameMode mode = GameMode.Normal)
    {
        Settle();
        NewDeal(mode);
        Run(1.1f); // clicks are blocked for a second
        Settle();
    }

    /// <summary>Lays the given position out on the table.</summary>
    public void Lay(string piles, GameMode mode = GameMode.Normal)
    {
        // Place changes the game's data; RecoverGame then makes the table show it, as when a saved
        // game is resumed.
        Place(piles, mode);
        Table.RecoverGame();
        Run(1.1f);
        Settle();
    }

    /// <summary>Runs frames until the cards are at rest and the table accepts input.</summary>
    public void Settle()
    {
        // A request made just before may not have started yet, and the table would look settled
        // too early. The loop ends after 1200 frames without an error, so a table that does not
        // come to rest shows only in the checks that follow.
        Run(.3f);
        for (int i = 0; i < 1200 && !IsSettled; i++)
            Frame();
    }

    /// <summary>
    /// Each part covers another kind of unrest: requests in the queue, shaking cards, moves on the
    /// table and automatic collecting.
    /// </summary>
    bool IsSettled =>
        !Table.HasWaitingRequests
        && !Table.klondikeObjController.GetAllCurCards().Any(static card => card.IsShaking)
        && Table.IsAtRest
        && !Table.haveStartAutoCollecting.Value;

    /// <summary>Describes how the table differs from the game's data or is not at rest.</summary>
    public string WhatIsWrong() =>
        Errors > 0 ? $"an error: {Log.Latest.Last(static line => line.Kind == LogKind.Error)}" : WhatIsWrong(Table);

    public static string WhatIsWrong(KlondikeLogicalController table)
    {
        int count = 0;
        foreach (var pile in Piles.All)
        {
            var (seen, data) = (table.klondikePileController.GetPileData(pile), Cards[pile]);
            // Compares order as well as content, since the views must lie as in the data from the
            // bottom up.
            if (!seen.upCards.Select(static card => card.CardIndexId).SequenceEqual(data.upCards.Select(static card => card.cardIndexId)))
                return $"other face-up cards in {pile}";
            if (
                !seen
                    .downCards.Select(static card => card.CardIndexId)
                    .SequenceEqual(data.downCards.Select(static card => card.cardIndexId))
            )
                return $"other face-down cards in {pile}";
            int down = seen.downCards.Count,
                up = seen.upCards.Count;
            for (int i = 0; i < down + up; i++, count++)
            {
                var card = i < down ? seen.downCards[i] : seen.upCards[i - down];
                // The place depends on how many face-down and face-up cards lie below: with three
                // down and two up, the last card asks for 3, 1 and index 4. The waste needs its
                // full count instead, because the spread of its top three depends on it.
                var place = GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(
                    pile,
                    Math.Min(i, down),
                    pile == PilesType.Waste ? up : Math.Max(i - down, 0),
                    i
                );
                if (WhatIsWrong(card, pile, place, isUp: i >= down) is { } wrong)
                    return $"{Position.Name(card.CardIndexId)} in {pile} {wrong}";
                // Only the top card is checked for a whole face; a covered one may show half of
                // it.
                if (i == down + up - 1 && !IsWhole(card))
                    return $"{Position.Name(card.CardIndexId)} lies on top of {pile} with half a face";
            }
        }
        // A full deck gives an empty text. A smaller position that lies right gives its count,
        // such as "10 cards", which a test can expect.
        return count == 52 ? "" : $"{count} cards";
    }

    static bool IsWhole(GameCard card) =>
        card.ctn_view.Find("img_face")! is var face
        && face.Object.Get<SpriteRenderer>()!.Enabled
        && face.Find("img_bigSuit")!.Object.ActiveSelf
        && !face.Find("img_half_face")!.Object.ActiveSelf;

    /// <summary>
    /// The first arm that matches decides, so a moving card is reported as such and not as lying in
    /// the wrong place. The place is local to GameInstance and is turned into world space before it
    /// is compared.
    /// </summary>
    static string? WhatIsWrong(GameCard card, PilesType pile, Vector3 place, bool isUp) =>
        card switch
        {
            { IsMoving: true } or { IsShaking: true } or { IsHopping: true } => "still moves",
            { Collider.Enabled: false } => "cannot be touched",
            _ when card.Collider.Offset != default => "is touched beside its picture",
            _ when card.CurBelongPileType != pile => $"thinks that it lies in {card.CurBelongPileType}",
            _ when Vector3.Distance(card.Transform.Position, GameInstance.Instance.Transform.ToWorldPoint(place)) > 1e-4f =>
                $"lies at {card.Transform.Position}, not at {place}",
            _ when card.Transform.LocalScale != GameCard.CardDefaultScale
                    || card.Transform.LocalRotation != Quaternion.Identity
                    || card.ctn_view.LocalScale != Vector3.One =>
                $"is out of shape: {card.Transform.LocalScale} {card.Transform.LocalRotation} {card.ctn_view.LocalScale}",
            _ when card.ctn_view.Find("img_face")!.Object.ActiveSelf != isUp || card.ctn_view.Find("img_back")!.Object.ActiveSelf == isUp =>
                "shows the wrong side",
            _ => null,
        };

    public GameCard Card(string name) =>
        Table.klondikeObjController.GetCurGameCardByCardId(GameCardFunc.instance.GetCardIdByCardIndexId(Position.Card(name)))!;

    /// <summary>
    /// Worked out from the layout and not from a card, so the stock can be tapped when it is empty,
    /// too.
    /// </summary>
    public static Vector2 StockOnScreen =>
        OnScreen(
            GameInstance.Instance.Transform.ToWorldPoint(GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(PilesType.Stock, 0, 0))
        );

    public static Vector2 OnScreen(GameCard card) => OnScreen(card.Transform.Position);

    /// <summary>
    /// The pattern matches in any case and only gives the point a name, so that its depth can be
    /// dropped.
    /// </summary>
    public static Vector2 OnScreen(Vector3 place) => Camera.Main!.ToScreen(place) is var at ? new(at.X, at.Y) : default;
}
