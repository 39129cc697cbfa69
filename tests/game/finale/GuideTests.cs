/*
 * Plays the guide that leads a new player through the first deal, and disturbs it with resizing,
 * wrong drops, cleared cards and replaced deals. Lay starts a deal as the hall does, and the guide
 * then begins by itself if the deal is a player's first. The guide has three steps in which a
 * single card can be touched, followed by DrawStep, which wants a tap on the stock;
 * mCurGameGuideId holds the current step. Most tests run two seconds before they act, so that the
 * cards and the hint of the step are in place.
 */
namespace Pelvane.Tests;

public class GuideTests
{
    /// <summary>The first deal of new players.</summary>
    static readonly string First = JsonUtils_Zanth
        .FormJson_Zanth<PushMapLevelConfig>(File.ReadAllText(SourceContent.PathOf("deals/journeyMaps1.json")))
        .data![0];

    /// <summary>
    /// Looked up anew on each use, so it belongs to the game that is running; create the TableGame
    /// before touching it.
    /// </summary>
    static Dictionary<SetType, bool> Settings => CardGame.Model<UserModel>().userData.userSetData;

    static void Lay(string deal) =>
        GameDataDealController.instance.AfterSetLevel(
            deal,
            DealType.NewDeal,
            GameMode.PushMap,
            DealEntrance.HallPlay_NewDeal,
            levelType: 0
        );

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void A_new_player_finishes_the_guide_by_following_it_or_with_Enter(bool quickPlay, bool byKeys)
    {
        using var game = new TableGame();
        // Set before the deal is laid, and compared at the end, because the guide must hand the
        // player's own choice back whatever it was.
        Settings[SetType.QuickPlay] = quickPlay;
        Lay(First);
        var guide = game.Table.klondikeGuideController;
        void Play(Vector2 place)
        {
            if (byKeys)
                game.Hand.Key(Key.Enter);
            else
                game.Hand.Tap(place);
        }
        for (int step = 1; step <= 3; step++)
        {
            game.Run(2);
            Assert.Equal(step, guide.mCurGameGuideId.Value);
            // Odd steps are played in landscape and step 2 in portrait. The frame after it lets
            // the table take its new layout before the card's place on the screen is worked out.
            Engine.Resize(step % 2 == 0 ? new(1080, 1920) : new(1920, 1080));
            game.Frame();
            // The guide locks all cards but the one to be moved, so the enabled collider tells
            // which card the step is about.
            var card = Assert.Single(game.Table.klondikeObjController.GetAllCurCards(), static card => card.Collider.Enabled);
            Play(TableGame.OnScreen(card));
        }
        game.Run(2);
        Play(TableGame.StockOnScreen);
        game.Settle();
        Assert.False(guide.HaveGameGuide());
        Assert.Equal(quickPlay, Settings[SetType.QuickPlay]);
        Assert.Null(UIKit.GetPanel(UICfg.GuideCardPanel));
        Assert.Equal("", game.WhatIsWrong());
    }

    [Fact]
    public void A_step_leaves_with_the_cards_and_comes_again_with_them()
    {
        using var game = new TableGame();
        Lay(First);
        game.Run(2);
        // Takes the cards off the table without ending the guide, so its panel has to go as well
        // and return with RecoverGame.
        CardGame.Send(new KlondikeClearCardsEventArgs());
        game.Run(2);
        Assert.Null(UIKit.GetPanel(UICfg.GuideCardPanel));
        game.Table.RecoverGame();
        game.Run(2);
        Assert.NotNull(UIKit.GetPanel(UICfg.GuideCardPanel));
    }

    [Fact]
    public void A_press_on_the_stock_before_its_turn_does_nothing()
    {
        using var game = new TableGame();
        Lay(First);
        var guide = game.Table.klondikeGuideController;
        // Where the card of each step belongs, read with step - 1. The loop stops before DrawStep,
        // which needs no target card.
        PilesType[] targets = [PilesType.Foundation1, PilesType.Table1, PilesType.Table7];
        for (int step = 1; step < KlondikeGuideController.DrawStep; step++)
        {
            game.Run(2);
            var card = game.Table.klondikeObjController.GetAllCurCards().Single(static card => card.Collider.Enabled);
            var target = game.Views.NextPlace(targets[step - 1]);
            // Pressed too early in each step. If it drew a card or moved the guide on, the drag
            // that follows would no longer fit the step.
            game.Hand.Tap(TableGame.StockOnScreen);
            game.Hand.Drag(TableGame.OnScreen(card), TableGame.OnScreen(target));
        }
        game.Run(2);
        Assert.Equal(KlondikeGuideController.DrawStep, guide.mCurGameGuideId.Value);
        game.Hand.Tap(TableGame.StockOnScreen);
        game.Settle();
        // Once the draw has ended the guide, the cards it had locked must answer again.
        Assert.All(game.Views.GetPileData(PilesType.Table1).upCards, static card => Assert.True(card.Collider.Enabled));
    }

    [Fact]
    public void A_step_takes_its_card_wherever_it_touches_the_one_below()
    {
        using var game = new TableGame();
        Lay(First);
        for (int step = 1; step < 3; step++)
        {
            game.Run(2);
            game.Hand.Key(Key.Enter);
        }
        game.Run(2);
        var three = game.Table.klondikeObjController.GetAllCurCards().Single(static card => card.Collider.Enabled);
        var four = game.Views.GetTargetBottomUpCard(PilesType.Table7)!;
        // A point nine tenths of a card's height below the middle of the four. A card of the same
        // size dropped there overlaps it by only a tenth, which must still count as a hit.
        var justTouching = four.Transform.ToWorldPoint(new(0, -.9f * four.Collider.Size.Y, 0));
        game.Hand.Drag(TableGame.OnScreen(three), TableGame.OnScreen(justTouching));
        game.Run(1);
        Assert.Equal(PilesType.Table7, three.CurBelongPileType);
    }

    [Fact]
    public void The_light_lies_on_the_stock_after_the_player_has_changed_its_side()
    {
        using var game = new TableGame();
        Lay(First);
        var guide = game.Table.klondikeGuideController;
        // Jumps straight to the last step instead of playing the three before it; CheckGameGuide
        // then shows that step without delay.
        guide.mCurGameGuideId.Value = KlondikeGuideController.DrawStep;
        guide.CheckGameGuide(delay: 0, delayShowMask: false);
        game.Run(2);
        CardGame.Send(new KlondikeClearCardsEventArgs());
        // Changed while the cards are away, so that RecoverGame lays the stock on the other side
        // and a light that kept its old place would be found out.
        Settings[SetType.RightHand] = !Settings[SetType.RightHand];
        game.Table.RecoverGame();
        game.Run(2);
        var light = game.Table.GetGameRoot().Transform.Children.Single(static part => part.Object.Name.StartsWith("GameDrawGuideHint"));
        Assert.Equal(game.Views.NextPlace(PilesType.Stock).X, light.LocalPosition.X, .1f);
    }

    [Fact]
    public void The_card_to_be_moved_stays_above_the_mask_after_a_wrong_drop()
    {
        using var game = new TableGame();
        Lay(First);
        game.Run(2);
        var card = Assert.Single(game.Table.klondikeObjController.GetAllCurCards(), static card => card.Collider.Enabled);
        // Remembered while the step is lit. A card that came back with its ordinary order would
        // lie under the mask, where the player could not see it well.
        int above = card.SortingOrder;
        var place = TableGame.OnScreen(card);
        game.Hand.Drag(place, place + new Vector2(0, -600));
        game.Run(2);
        Assert.Equal(place, TableGame.OnScreen(card));
        Assert.Equal(above, card.SortingOrder);
    }

    [Fact]
    public void Only_the_first_deal_of_all_brings_the_guide()
    {
        using var game = new TableGame();
        // Any earlier deal uses up the guide, even if the deal made for it comes next.
        Lay(CardGame.Deal(new(5)));
        Lay(First);
        Assert.False(game.Table.klondikeGuideController.HaveGameGuide());
    }

    [Fact]
    public void A_player_who_signs_in_during_the_guide_finds_a_bright_table()
    {
        using var game = new TableGame();
        bool IsDark() => game.Table.GetGameRoot().Transform.Children.Any(static child => child.Name.StartsWith("GameHintBg"));
        Lay(First);
        game.Run(2);
        // Shows that the dark background is there under the name looked for; otherwise the last
        // check would pass without proving anything.
        Assert.True(IsDark());
        Engine.Preferences.Delete(CardTutorial.StepKey); // It waits with the account that was left.
        Lay(CardGame.Deal(new(5)));
        game.Settle();
        Assert.False(IsDark());
    }

    [Fact]
    public void The_guide_ends_when_another_deal_has_taken_the_place_of_its_own()
    {
        using var game = new TableGame();
        Lay(First);
        game.Run(2);
        CardGame.Send(new KlondikeClearCardsEventArgs());
        game.Run(2);
        // Unlike RecoverGame, this brings other cards than the step was waiting for. The guide
        // must end rather than wait on, and must not leave the new cards locked.
        Lay(CardGame.Deal(new(5)));
        game.Settle();
        Assert.False(game.Table.klondikeGuideController.HaveGameGuide());
        Assert.Null(UIKit.GetPanel(UICfg.GuideCardPanel));
        Assert.Contains(game.Table.klondikeObjController.GetAllCurCards(), static card => card.Collider.Enabled);
    }

    [Fact]
    public void Who_skips_the_guide_can_play()
    {
        using var game = new TableGame();
        Lay(First);
        game.Run(2);
        game.Table.klondikeGuideController.SkipGuide();
        game.Settle();
        Assert.Equal("", game.WhatIsWrong());
    }
}
