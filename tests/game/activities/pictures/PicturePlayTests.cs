/*
 * Plays deals in which some cards carry tokens: a token that goes up takes a layer off the picture
 * or, in the third picture, first starts a search with a magnifier. PicturePlayer begins a
 * picture, plays until a condition holds, and can kill and resume the game. The tests break into
 * that path with undo, panels, new deals, resizes and kills, and then check that screen and stored
 * state still agree. A picture has to be begun before its layers or tokens are read, and tests
 * that need a table at rest wait for Blocks to fall to 0 or call RunUntilAtRest.
 */
using static Pelvane.Tests.PicturePlayer;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class PicturePlayTests
{
    /// <summary>
    /// Counts what is seen and not what is stored, so it can differ from Progress while a layer is
    /// still coming off.
    /// </summary>
    static int LayersShown => StripDataQuery.instance.CurrentPicture.changeParts.Count(static type => Shows($"ctn_strip/cloth_{type}"));
    static int SlotsFilled => Find("ctn_stripProgress").GetAllInChildren<Image>().Count(static image => image.Name == "img_cloth");

    static void AssertLayersOff(int count)
    {
        // Suits pictures of five layers: with two off, two slots are filled, three layers are
        // seen, and the cards carry the tokens that are not yet stored as taken. Except also
        // merges equal tokens, so this check is not for the third picture, which has two 8s. The
        // cards must be fully visible again, so it is called when the table is at rest.
        Assert.Equal(count, Progress);
        Assert.Equal(count, SlotsFilled);
        Assert.Equal(5 - count, LayersShown);
        Assert.Equal(StripDataQuery.instance.CurrentPicture.token.Except(Data.stripedCloth).Order(), TokensOnCards.Order());
        Assert.All(Cards, static card => Assert.Equal(1, card.SpriteAlpha));
    }

    [Fact]
    public void Layers_stay_off_through_undo_and_a_kill_and_the_last_one_wins()
    {
        using var player = new PicturePlayer();
        var game = player.Game;
        player.Begin("1");
        AssertLayersOff(0);

        player.PlayUntil(static () => Progress == 1);
        player.RunUntilAtRest();
        // Undo has to take back one move and no more, while the layer that a token has taken off
        // stays off.
        int undoable = Model<GameModel>().mGameCardsData.operationQueue.Count;
        game.Tap("MainPanel/btn_undo");
        player.RunUntilAtRest();
        Assert.Equal(undoable - 1, Model<GameModel>().mGameCardsData.operationQueue.Count);
        AssertLayersOff(1);

        player.PlayUntil(static () => Progress == 2);
        game.Run(2); // The layer is coming off now.
        // The kill falls into the animation, so the layer must already have been stored when it
        // began to come off.
        player.KillAndResume();
        AssertLayersOff(2);

        player.PlayUntil(static () => Shows("MainPanel/ctn_victoryTip"));
        Assert.Equal(0, LayersShown);
        // At the end the cards stay hidden and leave the whole picture to be seen.
        Assert.All(Cards, static card => Assert.Equal(0, card.SpriteAlpha));
        player.PlayToTheEnd();
        Assert.Equal(5, Data.stripedCloth.Count);
        Assert.Equal(0, Model<GameModel>().LevelCurGem.Value);
        game.RunUntilReady($"{Cell("1")}/btn_view");
        // Earlier reports are in the list as well, so only the last two are compared, in the order
        // in which they were sent.
        Assert.Equal(
            ["4:1", "5:1"],
            game.Network.Sent("/strip/report").Select(static r => $"{r.Fields["type"]}:{r.Fields["extra"]}").TakeLast(2)
        );

        game.Tap($"{List}/btn_close");
        game.RunUntilTableIsReady();
        // The list was opened by the end of a picture, so closing it has to lead to a usual deal
        // with nothing left of the picture.
        Assert.Equal(GameMode.Normal, Model<GameModel>().gameMode);
        Assert.False(Shows("ctn_strip/base") || Shows("ctn_stripProgress") || Shows(List));
        game.AssertAllIsWell();
    }

    /// <summary>The table looks as usual until the token has hopped, and then comes the picture, which the player may search for minutes.</summary>
    [Theory]
    [InlineData("1", "2h", 0)]
    [InlineData("1", "2h", .9f)]
    [InlineData("3", "2d", 0)]
    [InlineData("3", "2d", .9f)]
    public void Moves_right_after_a_token_has_left_are_made_when_the_cards_are_back(string id, string token, float secondsBetween)
    {
        using var player = new PicturePlayer();
        var game = player.Game;
        player.Begin(id);
        // Both aces are up, so either red two can leave. The 8 of clubs fits on the 9 of hearts
        // and the 10 of spades on the jack of diamonds, so both drags are valid moves that do not
        // depend on the token.
        game.Lay("F1: Ah; F2: Ad; 1: 2h; 2: 2d; 3: 9h; 4: 8c; 5: Ts; 6: Jd; 7: 3h; W: 3d");
        game.Hand.Tap(At(token));
        // The drags begin at once or after .9 seconds, which catches the table at two different
        // points of the token's way.
        game.Run(secondsBetween);
        game.Hand.Drag(At("8c"), At("9h"), frames: 3);
        game.Hand.Drag(At("Ts"), At("Jd"), frames: 3);
        if (id == "3")
        {
            // In the third picture the token only starts a search. The moves have to wait for as
            // long as it lasts, so the player first idles for five seconds and then finds the
            // item.
            game.RunUntil(static () => Blocks == 0 && IsSearching);
            game.Run(5);
            player.DragToItem();
        }
        // Progress alone is not enough: the table may still be held when the count rises, and the
        // waiting moves come only after that.
        game.RunUntil(static () => Progress == 1 && !TableInGame.Table.klondikeRevealController.HoldsTable);
        player.RunUntilAtRest();
        // Both cards lie on their new piles, so neither move was lost while the cards were away.
        Assert.Contains("3: 9h 8c; 6: Jd Ts; 7: 3h", Position.Text(CardGame.Cards));
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_card_that_is_dragged_while_a_token_hops_lies_still_and_is_played_afterwards()
    {
        using var player = TakeToken("F1: Ah; 1: 2h; 2: 9h; 3: 8c; 4: Ks; 5: 3h");
        var game = player.Game;
        game.Run(.4f);
        var place = At("8c");
        game.Hand.Press(place);
        game.Hand.Move(place + new Vector2(0, 200), frames: 3);
        game.Run(2);
        // The pointer has moved 200 units away and two seconds have passed, but a card must not
        // follow while the table is held.
        Assert.Equal(place, At("8c"));
        // The button is still down from the first press. Letting go over the 9 of hearts makes it
        // a complete drag, which is played once the table is free.
        game.Hand.Move(At("9h"), frames: 3);
        game.Hand.Release();
        game.RunUntil(static () => Progress == 1 && !TableInGame.Table.klondikeRevealController.HoldsTable);
        player.RunUntilAtRest();
        Assert.Contains("2: 9h 8c", Position.Text(CardGame.Cards));
        game.AssertAllIsWell();
    }

    /// <summary>Begins the first picture with these cards, and sends the 2 of hearts up, which has a token.</summary>
    static PicturePlayer TakeToken(string piles)
    {
        // Returns directly after the tap, with the token still hopping, so that the caller can
        // break in. The piles need the ace of hearts on a foundation, or the 2 could not go up.
        // The caller has to dispose the player.
        var player = new PicturePlayer();
        player.Begin("1");
        player.Game.Lay(piles);
        player.Game.Hand.Tap(At("2h"));
        return player;
    }

    /// <summary>
    /// The place is read anew at each call because cards move. The card must be on the table
    /// exactly once, or Single throws.
    /// </summary>
    static Vector2 At(string card) => TableGame.OnScreen(Cards.Single(one => one.CardIndexId == Position.Card(card)));

    [Fact]
    public void The_picture_waits_for_a_panel_that_is_opened_while_the_token_hops()
    {
        // The 3 of hearts can follow the 2, so a move is left and no dead end gets in the way.
        using var player = TakeToken("F1: Ah; 1: 2h; 2: -9c 3h");
        var game = player.Game;
        game.Run(.2f);
        UIKit.OpenPanel(UICfg.MainSettingPanel);
        game.Run(3);
        // After three seconds all five layers are still on and nothing blocks, so the player can
        // use the open panel in peace.
        Assert.Equal((0, 5), (Blocks, LayersShown));
        game.Hand.Key(Key.Escape);
        game.RunUntil(static () => LayersShown == 4);
        player.RunUntilAtRest();
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_new_deal_ends_the_hop_of_a_token()
    {
        using var player = TakeToken("F1: Ah; 1: 2h; 2: -9c 3h");
        var game = player.Game;
        game.Run(.2f);
        game.DealFromMenu("btn_replay");
        game.RunUntilTableIsReady();
        // These two seconds give a hop that was not ended the time to take a layer off the new
        // deal.
        game.Run(2);
        AssertLayersOff(0);
        game.AssertAllIsWell();
    }

    /// <summary>The wand that is offered at a dead end needs the table, which the picture holds.</summary>
    [Fact]
    public void The_picture_does_not_wait_for_the_panel_of_a_dead_end()
    {
        // Nothing is left to play after the 2 of hearts, so the panel of the dead end comes while
        // the picture is being uncovered.
        using var player = TakeToken("F1: Ah; 1: 2h");
        var game = player.Game;
        game.RunUntil(static () => Shows("GameLosePanel"));
        game.Run(.2f);
        // The picture still holds the table although the panel is open. If each waited for the
        // other, the wait below would never end.
        Assert.True(Blocks > 0);
        game.RunUntil(static () => Blocks == 0);
        Assert.Equal(4, LayersShown);
        Assert.True(TableInGame.Table.TakesWand);
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_count_of_the_stock_and_the_collect_button_fade_with_the_cards()
    {
        // No picture is needed here, as the event that fades the cards is sent by hand.
        using var game = TableInGame.Start();
        game.TapStock();
        Send(new KlondikeActiveAutoCollectionEvent());
        var count = GameInstance.Instance.Object.GetAllInChildren<Text>().Single(static text => text.Name == "count");
        // The button may have no group before its first fade, so one is added to have an alpha
        // that can be read.
        var button = Find("MainPanel/ctn_autoCollect").GetOrAdd<CanvasGroup>();
        // The fade goes out and then in again, so something that only disappears would fail the
        // second round.
        foreach (bool show in (bool[])[false, true])
        {
            Send(new AllGameCardFadeEvent(show, fadeTime: .1f));
            game.Run(1);
            Assert.Equal(show ? (1, 1) : (0, 0), (count.Alpha, button.Alpha));
        }
    }

    [Fact]
    public void A_search_goes_on_after_a_kill_and_the_picture_can_be_played_twice()
    {
        using var player = new PicturePlayer();
        var game = player.Game;
        player.Begin("3");
        player.PlayUntil(static () => IsSearching);
        Assert.Equal(StripConst.NormalMagnifier, Data.magnifierState);

        // The arrows move the magnifier, whatever the keyboard could choose.
        var magnifier = Find("ctn_strip/img_frame").Transform;
        // The place is kept to see that the keys have moved the glass to the left.
        float before = magnifier.Position.X;
        var hint = Find("ctn_strip/img_magnifierBg");
        foreach (var key in (ReadOnlySpan<Key>)[Key.Left, Key.Left])
            game.Hand.Key(key);
        Assert.True(hint.ActiveSelf); // Its backdrop covers the whole picture, so it fades.
        game.Run(.5f);
        Assert.True(magnifier.Position.X < before);
        Assert.False(hint.ActiveSelf);

        // The item of the plus magnifier is out of this one's reach, and passing over an item does not find it.
        player.DragMagnifierTo(ItemOnScreen(1));
        // The glass rests on the item long enough to find it, if it were the right glass for it.
        game.Run(2);
        player.DragToItem();
        // The glass now reaches the right item but stays for only .6 seconds and moves on, so the
        // search must not count it.
        game.Run(.6f);
        player.DragMagnifierTo(new(900, 300));
        game.Run(2);
        Assert.Equal(0, Progress);

        player.DragToItem();
        // The kill comes directly after the item is reached, before the rest on it is over, so the
        // search has to be there again and still be open.
        player.KillAndResume();
        Assert.True(IsSearching);
        // During a search the cards are hidden and undo is out of reach, also after the game was
        // resumed.
        Assert.False(CanTap("MainPanel/btn_undo"));
        Assert.All(Cards, static card => Assert.Equal(0, card.SpriteAlpha));
        // The way through the hall is the second way to leave and come back, and it must keep the
        // search as the kill did.
        game.Hand.Key(Key.Home);
        game.RunUntilHallIsBack();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        Assert.True(IsSearching);
        player.PlayToTheEnd();
        Assert.True(StripDataQuery.instance.IsStripCompleteQuery("3"));
        Assert.True(Shows($"{Cell("3")}/ctn_bare"));

        Engine.Resize(new(1280, 720));
        game.Tap($"{Cell("3")}/btn_play");
        game.RunUntilTableIsReady();
        // A finished picture that is played once more begins covered, although it stays marked as
        // complete.
        Assert.Equal(0, SlotsFilled);
        player.PlayToTheEnd();
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_whole_glass_can_be_seen_in_a_window_that_becomes_narrow_and_after_each_drag()
    {
        using var player = new PicturePlayer();
        var game = player.Game;
        player.Begin("3");
        game.Lay("F1: Ah; F2: Ad; 1: 2h; 2: 2d; 3: 9h");
        game.Hand.Tap(At("2d"));
        game.RunUntil(static () => Blocks == 0 && IsSearching);
        Engine.Resize(new(1280, 720));
        game.Run(.1f);
        // The glass is brought to the right edge of a wide window, a place that does not exist in
        // one of 300, so the change of size has to pull it back.
        player.DragMagnifierTo(new(Engine.Screen.Size.X - 5, 900));
        Engine.Resize(new(300, 700));
        game.Run(.1f);
        AssertIsSeen();
        // Two opposite corners are the farthest places to drag to, and together they test all four
        // edges.
        foreach (var corner in (ReadOnlySpan<Vector2>)[Vector2.Zero, Engine.Screen.Size])
        {
            player.DragMagnifierTo(corner);
            AssertIsSeen();
        }

        static void AssertIsSeen()
        {
            // The near edge may lie between 0 and the screen's size less that of the glass, with
            // one unit of tolerance: a glass of 100 on a screen of 300 has to begin between -1 and
            // 201.
            var glass = ScreenPlace.RectOf(Find("ctn_strip/lens"));
            Assert.InRange(glass.Min.X, -1, Engine.Screen.Size.X - glass.Size.X + 1);
            Assert.InRange(glass.Min.Y, -1, Engine.Screen.Size.Y - glass.Size.Y + 1);
        }
    }

    /// <summary>Nothing else can be done before a search has ended, so such a player could never leave it.</summary>
    [Fact]
    public void A_stored_magnifier_that_can_find_nothing_becomes_one_that_can()
    {
        using var player = new PicturePlayer();
        player.Begin("3");
        player.PlayUntil(static () => IsSearching);
        var picture = StripDataQuery.instance.CurrentPicture;
        // Marks as found each item that the present magnifier could find, without ending the step.
        // What remains is a search that this glass cannot finish.
        for (int item = 0; item < picture.exParam.Count; item++)
            if (picture.MagnifierFor(item) == Data.magnifierState)
                Data.itemIndexToFindStateMap[item] = true;
        // The state has to be saved before the kill, since the resumed game reads what was stored.
        Model<StripModel>().SaveStripUserData();
        player.KillAndResume();
        player.PlayToTheEnd();
        Assert.True(StripDataQuery.instance.IsStripCompleteQuery("3"));
    }

    [Theory]
    [InlineData("2")]
    [InlineData("3")]
    public void Quick_play_and_auto_collect_wait_for_each_step(string id)
    {
        // The second picture goes from layer to layer, and the third stops for a search after each
        // token, so quick play has to wait in both ways.
        using var player = new PicturePlayer(quickPlay: true);
        player.Begin(id);
        player.PlayUntil(static () => Shows("MainPanel/ctn_victoryTip"));
        Assert.False(Shows("MainPanel/btn_undo"));
        player.PlayToTheEnd();
        Assert.True(StripDataQuery.instance.IsStripCompleteQuery(id));
        player.Game.AssertAllIsWell();
    }

    [Theory]
    [InlineData("2", 1)]
    [InlineData("3", 2)]
    public void Settings_may_change_at_any_moment(string id, int seed)
    {
        using var player = new PicturePlayer(quickPlay: true);
        player.Begin(id);
        // The fixed seed repeats the same changes in each run, so a failure can be played again.
        var chance = new Random(seed);
        SetType[] settings = [SetType.QuickPlay, SetType.RightHand, SetType.LargerNum, SetType.AutoHint];
        // The condition is asked again and again during play and so serves as a hook: about one
        // time in twenty it switches one of the four settings. It ends the play when the list
        // appears, which happens after the picture is complete.
        player.PlayUntil(() =>
        {
            if (chance.Next(20) == 0)
                UserDataController.instance.ChangeSetState(settings[chance.Next(settings.Length)]);
            return Shows(List);
        });
        player.Game.RunUntilReady($"{List}/btn_close");
        Assert.True(StripDataQuery.instance.IsStripCompleteQuery(id));
        player.Game.AssertAllIsWell();
    }

    [Fact]
    public void Auto_collect_stays_cut_when_the_window_comes_back_or_the_game_is_killed_during_a_search()
    {
        using var player = new PicturePlayer();
        player.Begin("3");
        // All cards go into the stock, from where auto-collect may take them, with all three magnifiers still to come.
        var piles = Model<GameModel>().mGameCardsData.cardsData;
        foreach (var table in Piles.Tables)
        {
            // Covered and open cards are both moved, and the pile is emptied afterwards, so that
            // each card is in one place only.
            piles[PilesType.Stock].downCards.AddRange(piles[table].downCards.Concat(piles[table].upCards));
            piles[table].Clear();
        }
        // The flag is set before the table is recovered, so that the recovery finds auto-collect
        // already started.
        TableInGame.Table.haveStartAutoCollecting.Value = true;
        TableInGame.Table.RecoverGame();

        player.PlayUntil(static () => IsSearching);
        player.Game.Minimise(TimeSpan.FromSeconds(2));
        // Five seconds would be enough for auto-collect to send more cards up if the return of the
        // window set it going again.
        player.Game.Run(5);
        player.KillAndResume();
        player.Game.RunUntil(static () => Blocks == 0 && IsSearching);
        player.Game.Escape();
        player.Game.Tap("CommonQuitGameTipPanel/btn_hall");
        player.Game.Tap("TruckMainPanel/enterGameBtn");
        player.Game.RunUntilTableIsReady();
        // The picture has three tokens and the first has started the search. Two left on the cards
        // means that auto-collect has not gone on behind it, in spite of the return of the window,
        // the kill and the trip to the hall.
        Assert.Equal(2, TokensOnCards.Count());
        player.PlayToTheEnd();
        player.Game.AssertAllIsWell();
    }

    [Fact]
    public void A_kill_during_the_last_animation_keeps_the_picture_and_the_next_login_counts_it()
    {
        using var player = new PicturePlayer();
        player.Begin("2");
        // The victory is stored before its animation has ended, and the kill falls in between.
        player.PlayUntil(static () => Model<GameModel>().mGameCardsData.isVictory);
        player.Game.Kill();
        Assert.True(StripDataQuery.instance.IsStripCompleteQuery("2"));
        // Earlier requests may carry the state from before the win, so the last one with user data
        // is the one that has to count it.
        Assert.Contains(
            "\"funTimeLevelCount\":1",
            player.Game.Network.Sent().Last(static r => r.Fields["userdata"] != null).Fields["userdata"]
        );
    }

    [Fact]
    public void A_picture_goes_on_after_the_hall_a_level_and_other_pictures_but_a_replay_starts_covered()
    {
        using var player = new PicturePlayer();
        var game = player.Game;
        // The other pictures are unlocked by command, so that Choose finds a button to play them.
        StripDataController.instance.UnlockStripLevelCommand("2");
        StripDataController.instance.UnlockStripLevelCommand("3");
        player.Begin("1");
        player.PlayUntil(static () => Progress == 1);
        // Choosing the picture that is being played goes on with it, unlike the replay further
        // down, which covers it again.
        Choose("1");
        AssertLayersOff(1);
        game.Tap("MainPanel/img_backHome");
        game.RunUntilReady("TruckMainPanel/enterGameBtn");
        Assert.Equal(StripFunc.TitleOf("1"), Words("TruckMainPanel/text_level"));
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        AssertLayersOff(1);
        game.DealFromMenu("btn_replay");
        game.RunUntilTableIsReady();
        AssertLayersOff(0);
        player.PlayUntil(static () => Progress == 1);
        player.RunUntilAtRest();
        // The deal is kept here to show that the first picture later returns with its cards where
        // they were.
        var cards = Deal();
        Choose("2");
        AssertLayersOff(0);
        Choose("3");
        Assert.True(Shows("CommonTipPanel")); // It says how the picture is uncovered.
        player.PlayUntil(static () => IsSearching);
        // A level of the usual game comes in while the search is open, and the search must not be
        // carried over into it.
        GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, GameMode.PushMap, DealEntrance.Unknown);
        game.RunUntilTableIsReady();
        Assert.False(IsSearching);
        player.KillAndResume();
        Choose("1");
        AssertLayersOff(1);
        Assert.Equal(cards, Deal());
        Choose("3");
        game.Run(2);
        // The search has been kept, and the explanation is not given again the second time.
        Assert.Equal((true, false), (IsSearching, Shows("CommonTipPanel")));
        Find("MainPanel").GetInChildren<StripProgress>()!.ShowHow();
        Assert.False(Shows("CommonTipPanel")); // It speaks of cards, which are away during the search.
        game.AssertAllIsWell();

        // Notes the pile of each card and sorts the result, so two deals compare equal whatever
        // order the cards are listed in.
        static string[] Deal() => [.. Cards.Select(static card => $"{card.CurBelongPileType} {card.GetCardData().cardId}").Order()];

        void Choose(string id)
        {
            // From a picture's deal the list is reached through the menu, and from elsewhere
            // through OpenList. Both ways end with the table ready.
            if (StripDataQuery.instance.IsPictureDeal)
                game.DealFromMenu("btn_funTime");
            else
                player.OpenList();
            game.Tap($"{Cell(id)}/btn_play");
            game.RunUntilTableIsReady();
        }
    }
}
