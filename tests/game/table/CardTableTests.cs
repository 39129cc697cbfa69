namespace Pelvane.Tests;

public sealed class CardTableTests : IDisposable
{
    readonly TableGame game = new(more: [.. TableGame.Plain(UICfg.GameNewResultPanel), .. ShowTests.Files]);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Routines that wait allocate a few bytes a second. The best of several stretches counts, since now and then
    /// an answer of the server or a save falls into one, and code that is not optimised yet allocates more.
    /// </summary>
    [Fact]
    public void A_table_at_rest_allocates_nothing_per_frame()
    {
        const int frames = 180;
        game.Deal();
        game.Run(2);
        long least = long.MaxValue;
        for (int stretch = 0; stretch < 30 && least >= frames; stretch++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Frame(frames);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least / frames);
    }

    /// <summary>The saved game counts cards in flight as having arrived.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(.1f)]
    [InlineData(.7f)]
    public void A_killed_game_comes_back_as_it_was(float after)
    {
        game.Deal();
        for (int i = 0; i < 4; i++)
            game.Hand.Tap(TableGame.OnScreen(game.Views.NextPlace(PilesType.Stock)));
        foreach (var card in game.Views.GetPileData(PilesType.Waste).upCards.ToArray())
            game.Hand.Tap(TableGame.OnScreen(card));
        game.Run(after);
        string left = CardGame.Text;
        game.Kill();
        GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, GameMode.Unknown, DealEntrance.HallPlay_NewDeal);
        game.Settle();
        Assert.Equal(left, CardGame.Text);
        Assert.Equal("", game.WhatIsWrong());
    }

    /// <summary>A turned card that flies on at once must not leave its figure to the card below, which gets one of its own.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public void The_figure_of_a_row_of_turned_cards_goes_with_its_card(int cardsBelow, float shown)
    {
        game.Deal();
        var glow = ShowCardEffectInfo.Glow(PilesType.Table2, 1, 1.5f, new(3, PilesType.Table2, cardsBelow));
        GameArchitecture.Interface.SendEvent(new KlondikeCardOpenOrCollectEvent(glow));
        game.Run(.6f);
        var effect = Engine.Objects.Live.OfType<CardCollectOrOpenEffect>().Single();
        Assert.Equal(shown, effect.obj_comboFx.Transform.LocalScale.X, tolerance: .01);
    }

    [Fact]
    public void The_result_opens_once()
    {
        DiaryPanel.Diary.Clear();
        Win();
        game.Run(2);
        Assert.Null(UIKit.GetPanel(UICfg.GameNewResultPanel));
        game.Hand.Tap(new(540, 400)); // enough of the show
        game.Run(20);
        Assert.True(CardGame.Data.isVictory);
        Assert.NotNull(UIKit.GetPanel(UICfg.GameNewResultPanel));
        Assert.Single(DiaryPanel.Diary, static line => line.Contains("GameResultPanelData"));
    }

    [Fact]
    public void Another_deal_ends_the_show()
    {
        Win();
        game.Run(2);
        game.Deal();
        game.Run(20);
        Assert.Equal("", game.WhatIsWrong());
        Assert.Null(UIKit.GetPanel(UICfg.GameNewResultPanel));
    }

    void Win()
    {
        game.Lay(
            "F1: Ac 2c 3c 4c 5c 6c 7c 8c 9c Tc Jc Qc Kc; F2: Ah 2h 3h 4h 5h 6h 7h 8h 9h Th Jh Qh Kh; F3: As 2s 3s 4s 5s 6s 7s 8s 9s Ts Js Qs Ks; F4: Ad 2d 3d 4d 5d 6d 7d 8d 9d Td Jd Qd; 1: Kd"
        );
        game.Hand.Tap(TableGame.OnScreen(game.Card("Kd")));
    }

    /// <summary>The input cooldown ends after a second at most, however long a block was requested.</summary>
    [Theory]
    [InlineData(4000, .5f, false)]
    [InlineData(4000, 1.5f, true)]
    [InlineData(300, .4f, true)]
    public void The_gate_opens_after_a_while(int block, float after, bool isOpen)
    {
        game.Deal();
        game.Table.StartCoolDownOperation(block);
        game.Run(after);
        Assert.Equal(isOpen, game.Table.OperationCoolDown);
    }

    [Fact]
    public void Cards_that_the_wand_has_set_free_go_up_after_the_players_next_move()
    {
        game.Lay("1: -Kh -Ac 9s; 2: -Kd 2c; 3: -Qs Js; S: 5h 6h");
        GameDataController.instance.UseMagicWand(MoveType.MagicWand);
        game.Run(4);
        Assert.Equal(PilesType.Table2, game.Card("2c").CurBelongPileType);
        game.Hand.Tap(TableGame.StockOnScreen);
        game.Run(1);
        Assert.True(game.Card("2c").CurBelongPileType.IsFoundation());
    }
}
