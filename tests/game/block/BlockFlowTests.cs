/*
 * Plays the block puzzle through its panels, with mouse, keyboard or finger, and compares the
 * running model with what is shown, saved and reported. Tests that need a certain position lay it
 * out with Level and start it with Resume. Kill followed by Enter closes and reopens the game, so
 * whatever is checked afterwards has survived in the save. RunOutOfSpace leads to the offer of the
 * wand for the tests about paying or giving up. The last tests check the level design and the
 * downloaded config, mostly without the panels.
 */
using System.Numerics;
using static Pelvane.Tests.BlockGame;
using static Pelvane.Tests.BlockPlayer;
using static Pelvane.Tests.BlockRuleTests;
using static Pelvane.Tests.RunningGame;
using static Zanth.Block.BlockBoardType;

namespace Pelvane.Tests;

public class BlockFlowTests
{
    /// <summary>No two free cells touch, so only single cells fit.</summary>
    internal const string Chequered = "#.#.#.#. .#.#.#.# #.#.#.#. .#.#.#.# #.#.#.#. .#.#.#.# #.#.#.#. .#.#.#.#";

    static BlockModel Running => BlockPlayer.Model;

    [Fact]
    public void A_new_player_chooses_the_puzzle_learns_it_wins_and_can_change_back_to_cards()
    {
        using var game = new FeatureGame(static () =>
        {
            HallGame.Work(truckId: 1, stepsLeft: 5);
            // With 0 no game has been chosen yet, so the enter button opens the selection instead
            // of a game, and the button for changing games stays hidden.
            GameDataController.instance.SwitchGameType(0);
        });
        Assert.False(Shows("changeGameBtn"));
        int wrenches = Count(GamePropId.WrenchToken);
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilReady("CommonGameSelectPanel/block");
        // Leaving the selection chooses nothing, so the next tap on the enter button has to ask
        // again.
        game.Escape();
        game.RunUntilGone("CommonGameSelectPanel");
        game.Tap("TruckMainPanel/enterGameBtn");
        game.Tap("CommonGameSelectPanel/block");
        game.RunUntilShown("BlockGamePanel/hand");
        Assert.False(Shows("BlockGamePanel/replayBtn"));
        var player = new BlockPlayer(game.Frame);
        // The level index stays at 1 during both lessons, so this loop plays the lessons and the
        // first level, and ends when that level is won.
        while (Puzzle.GetCurLevelIndex() == 1)
            player.Act();
        Assert.True(Shows("BlockGamePanel/replayBtn"));
        game.RunUntilShown("BlockGameWellDonePanel");
        Assert.Equal("Level 1 cleared", Words("BlockGameWellDonePanel/text_cleared"));
        game.RunUntilShown("GameNewResultPanel");

        Assert.True(Running.GetIsClearAllBlock());
        // Three levels have ended, the two lessons and level 1, but the prize is that of one win:
        // lessons pay no wrenches.
        Assert.Equal(wrenches + GlobalFunc.instance.GetWinWrench(), Count(GamePropId.WrenchToken));
        var ends = game.Network.Sent("/level/report/block_end");
        // The lessons report level type 1 and the real level type 0. The lessons' scores are
        // fixed, because their boards and pieces are.
        Assert.Equal(["1", "1", "0"], ends.Select(static end => end.Fields["leveltype"]));
        Assert.Equal(["320", "360"], ends.Take(Guides).Select(static end => end.Fields["finalScore"]));
        Assert.Equal("0", ends[^1].Fields["level"]);

        game.Run(2);
        game.Escape();
        game.RunUntilReady("changeGameBtn");
        Assert.Equal("Level 2", Words("TruckMainPanel/text_level"));
        game.Tap("changeGameBtn");
        game.Tap("CommonGameSelectPanel/solitaire");
        game.RunUntilShown("MainPanel");
        game.RunUntil(static () => Blocks == 0);
        game.AssertAllIsWell();
    }

    [Fact]
    public void In_a_wide_window_the_lessons_cover_only_blocked_cells_of_the_board()
    {
        using var game = InHall();
        Engine.Resize(new(1920, 1080));
        // Sends the player back to the first lesson, as InHall starts with the lessons done.
        Puzzle.SetGuideLevelIndex(0);
        var player = game.Enter();
        for (int lesson = 0; lesson < Guides; lesson++)
        {
            player.UntilPlayable();
            var place = ScreenPlace.RectOf(Find("BlockGamePanel/lessonBanner"));
            Assert.False(Shows("BlockGamePanel/lessonPlate"));
            int[] layout = Running.CurBlockLevelData.ReadLayout()!;
            // Looks at two opposite corners of each cell, drawn in from the edge at .5 to .45, so
            // that a banner that merely touches a cell's border does not count as covering it.
            var covered = BlockGameDef.allPositions.Where(cell =>
                new[] { -.45f, .45f }.Any(edge =>
                    place.Contains(Panel.blockPlace.WorldPositionOf(cell.X + edge, cell.Y + edge).AsVector2())
                )
            );
            // Assert.All passes on an empty list, so the banner must first be shown to cover
            // something.
            Assert.NotEmpty(covered);
            Assert.All(covered, cell => Assert.Equal(-1, layout[BlockGameDef.IndexOf(cell)]));
            player.Move();
        }
        player.UntilPlayable();
        Assert.False(Shows("BlockGamePanel/lessonBanner"));
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_dragged_piece_follows_the_mouse_previews_its_lines_and_lands_only_where_previewed()
    {
        using var game = InHall();
        // The text's last row is the bottom row of the board. Its two free cells at the left take
        // the first piece exactly, and the row then clears.
        var player = game.Resume(Level("#....... ..######"), Style1, SingleStyle);
        var piece = Running.blockBoards[0];
        var view = ViewOf(piece).Transform;
        var slot = view.Position.AsVector2();

        game.Hand.Press(slot);
        game.Hand.Move(DropPoint(piece, new(0, 0)));
        Assert.True(Vector2.Distance(DropPoint(piece, new(0, 0)), view.Position.AsVector2()) < .01f);
        Assert.True(Shows("Fx_Eliminate_Edge_col"));
        // The cells around (4, 0) are blocked, so the preview goes out, and letting go sends the
        // piece back to its slot without counting a step.
        game.Hand.Move(DropPoint(piece, new(4, 0)));
        Assert.False(Shows("Fx_Eliminate_Edge_col"));
        game.Hand.Release();
        player.UntilPlayable();
        Assert.Equal(slot, view.Position.AsVector2());
        Assert.Equal(0, Running.OperationSteps.Value);

        game.Hand.Press(slot);
        game.Hand.Move(DropPoint(piece, new(0, 0)));
        // At (1, 0) the piece would overlap the blocked column 2. So near the last good place it
        // still lands on the previewed (0, 0), and the cleared row scores 10.
        game.Hand.Move(DropPoint(piece, new(1, 0)));
        game.Hand.Release();
        Assert.Equal(10, Running.TotalScore.Value);

        // The freed cell is taken again while its old view is still shrinking.
        player.Place(Running.blockBoards[0], new(5, 0));
        game.Run(3);
        // What remains is the block that stood above the cleared row and the new single piece. The
        // shrinking views must be gone, and the one that vanished from column 5 must not have
        // taken the new one with it.
        Assert.Equal(2, Panel.placedLayer.ChildCount);
        Assert.Equal("10", Words("scoreText"));
        Assert.Equal(3, Running.PassTime.Value);
        game.AssertAllIsWell();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_keyboard_lifts_moves_and_places_a_piece_and_puts_it_back(bool choosesFirst)
    {
        using var game = InHall();
        game.Resume(Level("#....... ..######"), Style1, SingleStyle);
        if (choosesFirst)
            Press(Key.Tab);
        // The first Enter lifts a piece, whether or not Tab has chosen one. The last one tries to
        // set it down on blocked cells, which places nothing and leaves it in the hand.
        Press(Key.Enter, Key.Down, Key.Down, Key.Down, Key.Enter); // There it lies on others.
        Assert.Equal(0, Running.OperationSteps.Value);
        // With a piece in the hand Escape puts it back and does not leave the level.
        Press(Key.Escape);
        Assert.Null(Panel.CurBlockBoard);
        Assert.True(Shows("BlockGamePanel"));

        // The piece starts from the same place as before, so four steps to the left bring it from
        // the blocked cells to the free columns 0 and 1.
        Press(Key.Enter, Key.Down, Key.Down, Key.Down, Key.Left, Key.Left, Key.Left, Key.Left, Key.Enter);
        Assert.Equal((1, 10), (Running.OperationSteps.Value, Running.TotalScore.Value));

        game.Run(.3f);
        Press(Key.Enter); // The next piece is chosen already.
        Assert.NotNull(Panel.CurBlockBoard);
        Press(Key.Escape);
        game.AssertAllIsWell();

        void Press(params Key[] keys)
        {
            foreach (var key in keys)
                game.Hand.Key(key);
        }
    }

    [Fact]
    public void Enter_lifts_the_piece_that_the_player_has_chosen()
    {
        using var game = InHall();
        game.Resume(Level("#"), SingleStyle, SingleStyle, SingleStyle);
        game.Hand.Key(Key.Enter);
        Assert.Equal(Panel.BlockBoards[0], Panel.CurBlockBoard);
        // Putting the piece back keeps the choice on the first one, so a single Right leads to the
        // second.
        game.Hand.Key(Key.Escape);
        game.Hand.Key(Key.Right);
        game.Hand.Key(Key.Enter);
        Assert.Equal(Panel.BlockBoards[1], Panel.CurBlockBoard);
    }

    [Fact]
    public void Enter_pressed_twice_quickly_lifts_a_piece_and_keeps_it_in_the_hand()
    {
        using var game = InHall();
        game.Resume(Level("#"), SingleStyle, SingleStyle, SingleStyle);
        game.Hand.DoubleKey(Key.Enter);
        // The second Enter of a quick pair must not count as the order to place: the piece is
        // still held and no step has been taken.
        Assert.Equal((Panel.BlockBoards[0], 0), (Panel.CurBlockBoard, Running.OperationSteps.Value));
    }

    [Fact]
    public void A_held_piece_goes_on_from_an_upright_to_a_wide_window_and_back()
    {
        using var game = InHall();
        var player = game.Resume(Level("#"), SingleStyle, SingleStyle, SingleStyle);
        // Serves both as the next free column in the bottom row, where column 0 is blocked, and as
        // a count: before each placement, cell - 1 pieces have been placed.
        var cell = 1;
        foreach (var window in new Vector2[] { new(1920, 1080), new(540, 960), new(1024, 768) })
        {
            var piece = Running.blockBoards[0];
            game.Hand.Press(ViewOf(piece).Transform.Position.AsVector2());
            game.Hand.Move(DropPoint(piece, new(6, 6)));
            Engine.Resize(window);
            game.Frame(2);
            // A change of window takes the held piece back to the size it has in the tray,
            // although the button is still down.
            Assert.Equal(BlockBoard.originalScale, ViewOf(piece).Transform.LocalScale.X);
            // Whoever lets go without having moved places nothing.
            game.Hand.Release();
            player.UntilPlayable();
            Assert.Equal(cell - 1, Running.OperationSteps.Value);

            game.Hand.Press(ViewOf(piece).Transform.Position.AsVector2());
            // This time the window changes twice during the hold and ends at its former size. The
            // next movement must pick the piece up again at full scale, so that letting go places
            // it.
            Engine.Resize(window / 2);
            Engine.Resize(window);
            game.Frame(2);
            game.Hand.Move(DropPoint(piece, new(cell, 0)));
            Assert.Equal(1, ViewOf(piece).Transform.LocalScale.X);
            game.Hand.Release();
            player.UntilPlayable();
            Assert.True(Running.GetBlockIsFill(new(cell++, 0)));
            // A piece outside the tray's input area could no longer be picked up, so the pieces
            // must lie within it after each change of window.
            Assert.All(
                Panel.BlockBoards,
                static board => Assert.True(Find("trayInput").Get<BlockTrayInput>()!.Rect.Contains(board.Transform.Position.AsVector2()))
            );
        }
        game.AssertAllIsWell();
    }

    [Fact]
    public void Pieces_lie_in_fixed_slots_and_stay_there_when_one_is_placed()
    {
        using var game = InHall();
        var player = game.Resume(Level("#"), Style7, SingleStyle, Style7);
        Assert.Equal([-300, 0, 300], Panel.BlockBoards.Select(static board => board.Slot.X));

        // Taking the middle piece leaves a gap. The outer two keep the slots 300 and -300, along Y
        // in this window, and do not move together.
        player.Place(Running.blockBoards[1], new(1, 0));
        Engine.Resize(new(1024, 768));
        game.Frame(2);
        Assert.Equal([300, -300], Panel.BlockBoards.Select(static board => board.Slot.Y));
        game.Kill();
        game.Enter().UntilPlayable();
        // The gap is part of the save: the two pieces come back to the outer slots, not to the
        // first two.
        Assert.Equal([-300, 300], Panel.BlockBoards.Select(static board => board.Slot.X));
    }

    [Fact]
    public void A_finger_lifts_a_piece_to_the_board_but_a_mere_tap_does_not_place_it()
    {
        using var game = InHall();
        var player = game.Resume(Level("#"), Style1);
        var finger = new Hand(game.Frame, pointer: 1);
        var slot = Panel.BlockBoards[0].Transform.Position.AsVector2();
        // The tap lifts the piece and lets it go at once, which must not count as placing it.
        finger.Tap(slot);
        player.UntilPlayable();
        Assert.Equal(0, Running.OperationSteps.Value);
        // The same finger dragging 200 upwards from the slot is enough to fill column 3 of row 2.
        finger.Drag(slot, slot + new Vector2(0, 200));
        Assert.True(Running.GetBlockIsFill(new(3, 2)));
    }

    [Theory]
    [InlineData(0), InlineData(1.2f), InlineData(4.5f)]
    public void A_win_is_paid_once_whenever_the_game_is_killed(float seconds)
    {
        using var game = InHall();
        var level = Level("# .P######");
        level.levelType = (int)BlockLevelType.Collect;
        level.targetCollect = [1];
        var player = game.Resume(level, SingleStyle);
        int wrenches = Count(GamePropId.WrenchToken);
        player.Place(Running.blockBoards[0], new(0, 0));
        // Pressing replay right after the winning piece must neither take back the win nor start
        // the level again.
        Panel.OnClickReplayBtn();
        game.Run(seconds);
        game.Kill();
        game.Enter();
        // Even when the game is killed at once the win is already saved: the next level is up with
        // no steps taken, and the wrenches have been paid a single time.
        Assert.Equal(2, Puzzle.GetCurLevelIndex());
        Assert.Equal(0, Running.OperationSteps.Value);
        Assert.Equal(wrenches + GlobalFunc.instance.GetWinWrench(), Count(GamePropId.WrenchToken));
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_win_counts_for_the_daily_tasks_the_inviter_and_attribution()
    {
        // With 14 levels won, this win is the fifteenth, which is the number that both the
        // inviter's report and the attribution event carry.
        using var game = InHall(levelsWon: 14);
        var level = Level("# .P######");
        level.levelType = (int)BlockLevelType.Collect;
        level.targetCollect = [1];
        var player = game.Resume(level, SingleStyle);
        Model<UserModel>().NeedReportShareReachLevel.Value = true;
        Running.BlockNewDealCnt.Value = 15;
        player.Place(Running.blockBoards[0], new(0, 0));
        game.RunUntilShown("BlockGameWellDonePanel");
        Assert.Equal(1, ActivityQuery.Instance.GetDTCurDayPassLevelCountLocal());
        Assert.Equal("15", Assert.Single(game.Network.Sent("/v2/share/levelfinish")).Fields["finishlevel"]);
        Assert.Single(Reported.Events("Level15", ReportFile.Attribution));
    }

    internal static BlockPlayer RunOutOfSpace(FeatureGame game, int wands = 0, int coupons = 0)
    {
        // The single piece takes one of the separate free cells, and Style11 fits into none of the
        // others. No line fills, so the board stays stuck and the wand is offered.
        var player = game.Resume(Level(Chequered), SingleStyle, Style11);
        // The stock is set before the last placement, so that the offer opens with these amounts
        // and shows the matching way to pay.
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, wands);
        GamePropController.instance.SetPropCountCommand(GamePropId.RewardCoupons, coupons);
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 50);
        player.Place(Running.blockBoards[0], new(0, 0));
        game.RunUntilReady("BlockGameUseMagicPanel/close");
        return player;
    }

    /// <summary>
    /// The rows follow the means of payment: a wand in stock goes from 2 to 1, a coupon from 3 to
    /// 2, and with neither the price is 10 of the 50 wrenches.
    /// </summary>
    [Theory]
    [InlineData("btn_free", 2, 0, GamePropId.Magic, 1)]
    [InlineData("btn_magic", 0, 3, GamePropId.RewardCoupons, 2)]
    [InlineData("obj_bottom", 0, 0, GamePropId.WrenchToken, 40)]
    public void The_wand_costs_once_and_its_single_cells_survive_a_kill(string button, int wands, int coupons, GamePropId price, int left)
    {
        using var game = InHall();
        RunOutOfSpace(game, wands, coupons);
        // The wand gives three pieces even where the sets are smaller.
        Running.CurBlockLevelData.blockBoardCnt = 1;
        Running.SaveCurBlockLevelData();
        game.Tap(button);
        // The position is noted while the button can still be found, because the second tap goes
        // to the same point .4 seconds after the first and must not pay again.
        var point = Find(button).Transform.Position.AsVector2();
        game.Run(.4f);
        game.Hand.Tap(point);
        game.RunUntilShown("GameMagicWandEffectPanel");
        game.Kill();
        game.Enter().UntilPlayable();
        Assert.Equal(left, Count(price));
        Assert.Equal([0, 0, 0], Running.blockBoards.Select(static piece => piece.boardType));
        Assert.Equal([3], Running.reviveOperationList);
        Assert.Equal(2, Running.Moves); // the last piece and the wand
        game.AssertAllIsWell();
    }

    /// <summary>Paying saves the progress, and the answer may bring another computer's copy before the wrenches have landed.</summary>
    [Fact]
    public void A_bought_wand_that_newer_progress_has_taken_away_can_be_bought_again()
    {
        using var game = InHall();
        var player = RunOutOfSpace(game);
        game.Tap("BlockGameUseMagicPanel/obj_bottom");
        // Sets the stock that the other copy would bring, after the first payment and before its
        // wand is used: no wand and 60 wrenches.
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, 0);
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 60);
        game.Run(3);
        game.Tap("BlockGameUseMagicPanel/obj_bottom");
        player.UntilPlayable();
        // The second purchase takes 10 of the 60 wrenches, and the list shows that a single wand
        // has been used.
        Assert.Equal((50, 1), (Count(GamePropId.WrenchToken), Running.reviveOperationList.Count));
    }

    [Fact]
    public void An_advert_about_another_mode_pays_the_wand_only_when_it_is_watched_to_its_end()
    {
        using var game = InHall();
        var player = RunOutOfSpace(game);
        // Takes as many turns as there are cards, breaking off the advert each time. None may
        // advertise the mode being played, and none of the broken-off adverts may give a wand.
        foreach (var _ in AdvertCard.All)
        {
            game.Tap("BlockGameUseMagicPanel/btn_magic");
            game.Tap("AdvertPanel/close");
            Assert.NotEqual("Block puzzle", Find("AdvertPanel").GetInChildren<AdvertCardView>()!.title.Value);
            game.Tap("AdvertPanel/leave");
            game.RunUntilGone("AdvertPanel");
        }
        Assert.Empty(Running.reviveOperationList);
        game.Tap("BlockGameUseMagicPanel/btn_magic");
        game.WatchRewarded(Sdk.Ad.AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth.ShowMagicWandAds);
        player.UntilPlayable();
        Assert.Equal([0, 0, 0], Running.blockBoards.Select(static piece => piece.boardType));
        // The wand from the watched advert is used at once, so none is left in stock, and the 50
        // wrenches are untouched.
        Assert.Equal((0, 50), (Count(GamePropId.Magic), Count(GamePropId.WrenchToken)));
        game.AssertAllIsWell();
    }

    [Fact]
    public void Too_few_wrenches_for_the_wand_open_the_shop_and_the_level_waits_for_the_purchase()
    {
        using var game = InHall();
        var player = RunOutOfSpace(game);
        // Three wrenches are too few for the price of 10, so the tap leads to the shop. The
        // purchase makes 103, which the waiting offer must show, and the wand leaves 93.
        GarageGame.Hold(GamePropId.WrenchToken, 3);
        game.Tap("BlockGameUseMagicPanel/obj_bottom");
        game.BuyAndLeaveShop("pkg_100");
        Assert.Equal(103, Shopper.ShownWrenches("BlockGameUseMagicPanel"));
        game.Tap("BlockGameUseMagicPanel/obj_bottom");
        player.UntilPlayable();
        Assert.Equal(93, Count(GamePropId.WrenchToken));
        // The visit to the shop must not end the level, so no end has been reported.
        Assert.Empty(game.Network.Sent("/level/report/block_end"));
        game.AssertAllIsWell();
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Without_room_the_level_waits_for_an_answer_and_giving_up_loses_it_once(bool isKilled)
    {
        using var game = InHall(levelsWon: 70);
        RunOutOfSpace(game);
        if (isKilled)
        {
            game.Kill();
            game.Enter();
            game.RunUntilReady("BlockGameUseMagicPanel/close");
            // Closing the game in front of the offer is no answer: the level is not reported as
            // lost, and the offer comes back.
            Assert.Empty(game.Network.Sent("/level/report/block_end"));
        }
        game.Escape();
        game.Tap("BlockGameLosePanel/replayBtn");
        new BlockPlayer(game.Frame).UntilPlayable();
        // Turning the wand down reports the defeat once, with result 2, and the player stays on
        // level 71, the one after the 70 won.
        Assert.Equal("2", Assert.Single(game.Network.Sent("/level/report/block_end")).Fields["result"]);
        Assert.Equal("1", game.Network.Sent("/level/report/block_entry")[^1].Fields["entryType"]);
        Assert.Equal(71, Puzzle.GetCurLevelIndex());

        // The layout for the new attempt is drawn at random, so it has to be saved: neither
        // reopening the game nor a fresh start may draw another.
        string randomLayout = Running.CurBlockLevelData.levelConfig;
        game.Kill();
        game.Enter();
        game.Tap("BlockGamePanel/newPlayBtn");
        Assert.Equal(randomLayout, Running.CurBlockLevelData.levelConfig);
        game.AssertAllIsWell();
    }

    [Theory]
    [InlineData(1, 20), InlineData(2, 57)]
    public void A_played_board_looks_like_its_save_resumed(int seed, int levelsWon)
    {
        using var game = InHall(levelsWon);
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, 2);
        // A fixed seed makes the same choices on each run, so that a difference found here can be
        // found again.
        var random = new Random(seed);
        var player = game.Enter();
        for (int round = 0; round < 3; round++)
        {
            for (int i = 0; i < 40; i++)
                ActAtRandom(game, player, random);
            // Pictures can be compared only when the board is at rest. The player acts until a
            // move is possible, then five seconds let the animations end. If the game is no longer
            // waiting for a move by then, the round begins anew.
            do
            {
                while (!Puzzle.CheckCanOperation())
                    player.Act();
                game.Run(5);
            } while (!Puzzle.CheckCanOperation());

            var played = ScreenPicture.Take();
            string state = State;
            game.Kill();
            game.Enter();
            game.Run(1);
            Assert.Equal(state, State);
            played.AssertSameAs(ScreenPicture.Take(), $"Round {round}");
        }
        game.AssertAllIsWell();
    }

    static void ActAtRandom(FeatureGame game, BlockPlayer player, Random random)
    {
        // Of 30 draws, 12 to 29 make a sensible act, 0 restarts the level and 1 to 11 drag a
        // random piece somewhere, often where it cannot lie. While no move is possible the player
        // acts whatever the draw, so that panels are answered.
        int draw = random.Next(30);
        if (!Puzzle.CheckCanOperation() || draw >= 12)
            player.Act();
        else if (draw == 0)
            Puzzle.OnReplayBlockGame();
        else
            game.Hand.Drag(
                random.Pick(Panel.BlockBoards).Transform.Position.AsVector2(),
                new(random.Next(1080), random.Next(400, 1700)),
                frames: 6
            );
    }

    [Fact]
    public void A_reported_record_plays_back_in_the_debug_panel_and_leaves_the_running_level_alone()
    {
        using var game = InHall(levelsWon: 1);
        var player = game.Enter();
        player.Move();
        // Reopening the game in mid-level makes sure that the record also holds together across a
        // save.
        game.Kill();
        game.Enter();
        while (Puzzle.GetCurLevelIndex() == 2)
            player.Act();
        while (!Puzzle.CheckCanOperation())
            player.Act();
        // One move in the next level gives the running game a state of its own that the playback
        // could spoil.
        player.Move();
        var report = game.Network.Sent("/level/report/block_end")[^1].Fields;
        string state = State;
        int wrenches = Count(GamePropId.WrenchToken);

        var debug = (BlockDebugPanel)UIKit.OpenPanel(PrefabRes_Zanth.BLOCK_DEBUG_PANEL);
        debug.inputField.Value = report["extrajson"]!;
        game.Tap("analyzeBtn");
        game.Tap("startBtn");
        game.Tap("nextBtn");
        game.Run(6);
        // The next button plays one step and then waits, so six seconds later it is still one. The
        // pause button lets the playback run on to the end.
        Assert.Equal(1, Running.OperationSteps.Value);
        game.Tap("pauseBtn");
        game.RunUntil(static () => Running.GameState == GameState.GameOver, limitSeconds: 120);
        Assert.Equal(report["finalScore"], $"{Running.TotalScore.Value}");
        game.Run(6);
        game.Tap("CommonBlockDebugPanel/closeBtn");
        player.UntilPlayable();
        // Closing the debug panel must bring back the level that was running, and the win that was
        // played back must not pay again.
        Assert.Equal(state, State);
        Assert.Equal(wrenches, Count(GamePropId.WrenchToken));
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_login_restores_the_reported_progress_where_no_level_has_been_played_and_none_is_saved()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        var player = game.Enter();
        while (Puzzle.GetCurLevelIndex() == 1)
            player.Act();
        game.RunUntilShown("BlockGameWellDonePanel");
        // Clears the puzzle's counts on this computer, and the restart below deletes the saved
        // copy on the server. The login then has only the reported levels to restore from: two
        // lessons done and level 2 next.
        Puzzle.SetTotalLevelInex(0);
        Puzzle.SetGuideLevelIndex(0);
        Puzzle.SetBlockTotalPlayedCount(0);
        game.Restart(meanwhile: () => game.Server.Rows("DELETE FROM cloud_save RETURNING userid"));
        Assert.Equal((Guides, 2), (Puzzle.GetGuideLevelIndex(), Puzzle.GetCurLevelIndex()));
    }

    [Fact]
    public void Damaged_records_never_stop_the_puzzle()
    {
        using var game = InHall(levelsWon: 3);
        var player = game.Enter();
        (string Key, string Text)[] damages =
        [
            ("_blockInfos", """{"(0, 0)":{"isPlaced":true,"blockColor":99}}"""),
            ("_blockInfos", """{"(9, 9)":{}}"""),
            ("_blockBoards", "[{}]"),
            ("_blockBoards", """[{"boardType":3}]"""),
            ("_blockColors", "[0]"),
            ("blockLevelChildInfo", """{"Collect":{}}"""),
            ("curLevelStrategyRates", "[-5]"),
            ("playerBlockRefreshQueue", "[{},{}]"),
            ("CurBlockLevelData", """{"levelConfig":"[1]"}"""),
            ("CurBlockLevelData", "{}"),
        ];
        foreach (var (key, text) in damages)
        {
            game.Tap("BlockGamePanel/closeBtn");
            game.RunUntilReady("TruckMainPanel/enterGameBtn");
            // The record is damaged while the player is in the hall, so that the puzzle meets it
            // on the way back in. The cases include a colour of 99, a cell outside the board of 8
            // by 8, a negative rate and a layout that is too short. The key in the assertion names
            // the record that stopped the game.
            Engine.Preferences.Set(key, text);
            player.Enter();
            Assert.True(player.Move(), key);
        }
        game.AssertAllIsWell();
    }

    [Fact]
    public void Every_designed_level_can_be_won_and_the_shapes_are_all_different()
    {
        using var game = InHall();
        var model = GreedyBlockRobot.NewModel(seed: 1);
        var dealer = new RefreshBlockContext(model);
        Assert.Equal(37, model.BlockBoardInfoDic.Values.Select(static piece => piece.Shape).Distinct().Count());
        // The first entries are the lessons, which are left out here.
        var levels = ConfigFunc.instance.LoadConfig<BlockLevelConfig>(BlockLevelConfig.Name)!.data.Values.Skip(Guides);
        // The robot may lose to unlucky pieces, so a level passes as soon as one of up to 30
        // attempts is won.
        Assert.All(levels, level => Assert.Contains(Enumerable.Range(0, 30), _ => GreedyBlockRobot.Play(model, dealer, level).IsWon));

        // Whatever the strategy, a set has the level's size, has a piece that fits, and leaves the board as it was.
        foreach (var level in levels.Append(Level(Chequered)))
        foreach (
            var weights in (List<int>[])
                [
                    [1, 0, 0],
                    [0, 1, 0],
                    [0, 0, 1],
                ]
        )
        {
            // With a single weight of 1 just one strategy can be drawn, so the dealer must return
            // the position of that 1. The chequered board is the hardest case, as a set for it
            // needs a single cell.
            level.strategy = weights;
            model.ClearGameData();
            model.SetCurBlockLevelData(level);
            var before = model.Grid;
            Assert.Equal(weights.IndexOf(1), dealer.RefreshBlockBoard(model.GetBlockParamByUserGroup(0)));
            Assert.Equal((3, true, before), (model.blockBoards.Count, model.GetHasVisiblePlace(), model.Grid));
        }
    }

    /// <summary>
    /// The first row gives a layout of two cells where the board has 64. The second has an entry
    /// for id 2 but none for id 1.
    /// </summary>
    [Theory]
    [InlineData("BlockLevelConfig", """{"0":{"id":0,"levelConfig":"[1,2]"}}""", "data.0.levelConfig")]
    [InlineData("BlockParamConfig", """{"2":{"id":2}}""", "id 1 is missing")]
    public void A_malformed_download_is_refused_and_the_built_in_config_stays(string name, string data, string reason)
    {
        using var game = InHall();
        Assert.False(ConfigFunc.instance.SaveConfig(name, $$"""{"version":"9.0.0","data":{{data}}}"""));
        Assert.Contains(reason, Log.Latest[^1].Text);
        // A move can still be made, so the refused download has not replaced the config in use.
        Assert.True(game.Enter().Move());
    }
}
