/*
 * Resizes the window while cards are being dealt, dragged or laid out in a long column, and checks
 * where they come to rest. The constructor turns quick play off before a test's body runs, and
 * xUnit makes a new instance, with its own game, for each test case. Card places go through
 * FromTop, which measures from the middle of the upper edge, so that places from windows of
 * different shapes can be compared. A test resizes first and settles afterwards, because the cards
 * have to be given frames to reach their new places.
 */
namespace Pelvane.Tests;

/// <summary>The window changes its shape while cards are on their way.</summary>
public sealed class TableResizeTests : IDisposable
{
    static readonly Vector2 tall = new(360, 840),
        wide = new(1260, 540);

    readonly TableGame game = new();

    public TableResizeTests() => CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = false;

    public void Dispose() => game.Dispose();

    /// <summary>A card's distance from the middle of the screen's upper edge, in whole points.</summary>
    static Vector2 FromTop(GameCard card) =>
        Vector2.Round(TableGame.OnScreen(card) - new Vector2(Engine.Screen.Width / 2, Engine.Screen.Height) + new Vector2(.1f));

    [Fact]
    public void A_deal_ends_in_the_same_places_below_the_upper_edge_however_the_window_changes_meanwhile()
    {
        game.Deal();
        // The local function fills its list at once, so this holds the places of the undisturbed
        // deal even after the next one.
        var expected = TopCards();

        game.NewDeal(GameMode.Normal);
        // The shape changes after frames 5, 10 and 15 of the new deal, and the last shape stays.
        foreach (var shape in new[] { tall, wide, tall })
        {
            game.Frame(5);
            Engine.Resize(shape);
        }
        // Had the deal ended before the last resize, equal places would prove nothing about cards
        // on their way.
        Assert.True(game.Table.HaveMovingCard());
        game.Run(1.1f);
        game.Settle();

        Assert.Equal("", game.WhatIsWrong());
        Assert.Equal(expected, TopCards());

        List<Vector2> TopCards() => [.. Piles.Tables.Select(pile => FromTop(game.Views.GetTargetBottomUpCard(pile)!))];
    }

    [Fact]
    public void A_card_that_was_picked_up_before_a_resize_can_be_dropped_after_it()
    {
        game.Lay("1: -2c 8c; 5: 9h");
        var start = TableGame.OnScreen(game.Card("8c"));
        game.Hand.Press(start);
        game.Hand.Move(start + new Vector2(100, -100));
        game.Frame(5);

        // The card is still held here. The target is read only after the resize, since the nine of
        // hearts lies elsewhere on the new screen.
        Engine.Resize(tall);
        var target = TableGame.OnScreen(game.Card("9h"));
        game.Hand.Move(target);
        game.Frame(20);
        game.Hand.Release();
        game.Frame(2);
        // Two frames after the release comes another resize, so the drop itself also has to
        // survive one.
        Engine.Resize(wide);
        game.Settle();

        Assert.Equal(PilesType.Table5, game.Card("8c").CurBelongPileType);
        // Both cards are measured in the same window. Dividing by the zoom makes the step
        // independent of that window's size, and it is negative because Y grows upwards.
        var step = FromTop(game.Card("8c")) - FromTop(game.Card("9h"));
        Assert.Equal(0, step.X);
        Assert.InRange(step.Y / MainCameraAdapter.ZoomFor(Engine.Screen), -95, -62);
    }

    [Fact]
    public void A_long_column_spreads_on_a_tall_screen_and_closes_up_again_on_a_wide_one()
    {
        // Six face-down cards and a full run from king to ace are the longest column that the
        // seventh pile can hold.
        game.Lay("7: -2c -4c -6s -7s -8c -9c Ks Qh Jc Td 9s 8h 7c 6d 5s 4h 3c 2d As");
        float closedUp = FromTop(game.Card("As")).Y;

        Engine.Resize(tall);
        game.Settle();
        Assert.InRange(FromTop(game.Card("As")).Y, closedUp - 600, closedUp - 1);

        Engine.Resize(new(1080, 1920));
        game.Settle();
        // Exact equality is possible because FromTop rounds to whole points.
        Assert.Equal(closedUp, FromTop(game.Card("As")).Y);

        Engine.Resize(wide);
        game.Settle();
        // The float divisor matters: 223 / 2f is 111.5, where whole numbers would give 111.
        float end = TableGame.OnScreen(game.Card("As")).Y - 223 / 2f * MainCameraAdapter.ZoomFor(Engine.Screen);
        Assert.Equal(24, end, .5f);
    }

    [Fact]
    public void The_stocks_count_keeps_its_size_in_every_window()
    {
        game.Deal();
        // After a deal 52 - 28 = 24 cards remain in the stock, which is how the text is found.
        var count = GameInstance.Instance.Object.GetAllInChildren<Text>().Find(static text => text.Value == "24")!.Object.Transform;
        // The shape 1000 by 900 is reached once from a narrower window and once from a wider one.
        foreach (var shape in new Vector2[] { new(540, 960), new(1000, 900), new(1500, 900), new(1000, 900) })
        {
            Engine.Resize(shape);
            game.Settle();
            // The scale is read before the refresh sets it anew, so the resize alone must already
            // have left the right value.
            float resized = count.WorldScale.X;
            game.Views.RefreshStockCountText();
            Assert.Equal(count.WorldScale.X, resized, .001f);
        }
    }

    [Theory]
    [InlineData(360, 840)]
    [InlineData(1260, 540)]
    public void The_felt_reaches_the_edges(int width, int height)
    {
        var background = GameInstance.Instance.Object.GetInChildren<GameBgController>()!;
        background.Init(Camera.Main!);
        game.Frame(2);
        Engine.Resize(new(width, height));
        game.Frame();

        var felt = background.img_bg.Rect;
        var low = TableGame.OnScreen(felt.ToWorldPoint(new(felt.Area.Min, 0)));
        // Subtracting the screen's size turns this into a distance from the opposite corner: -5
        // would mean that the felt ends five points short.
        var high = TableGame.OnScreen(felt.ToWorldPoint(new(felt.Area.Max, 0))) - Engine.Screen.Size;
        // The rails cover what is wider than the widest layout.
        float rail = Math.Max(0, (Engine.Screen.Size.X - Screen.WidestLayout) / 2);
        Assert.True(low.X < rail + 1 && low.Y < 1 && high.X > -rail - 1 && high.Y > -1, $"{low} and {high} from the corners");
    }
}
