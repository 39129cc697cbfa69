/*
 * Tests what happens when a puzzle level is left, restarted, won or overtaken by news from the
 * server. Each test starts a game, brings the level to the moment in question, often with Resume
 * and a prepared board, and then taps buttons while simulated time runs. Results are read from the
 * puzzle's model and from what the panels show. WinWithOnePiece prepares a win for two of the
 * tests, and RunOutOfSpace brings about the lack of room that precedes a defeat.
 */
using static Pelvane.Tests.BlockFlowTests;
using static Pelvane.Tests.BlockGame;
using static Pelvane.Tests.BlockPlayer;
using static Pelvane.Tests.BlockRuleTests;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class BlockExitTests
{
    const string Question = "CommonQuestionTipPanel";

    [Fact]
    public void A_board_with_pieces_on_it_is_given_up_only_when_the_player_says_so()
    {
        using var game = InHall();
        var player = game.Resume(Level("#"), BlockBoardType.Style1);
        player.Place(BlockPlayer.Model.blockBoards[0], new(5, 5));
        game.Tap("BlockGamePanel/replayBtn");
        game.Tap($"{Question}/btn_no");
        game.RunUntilGone(Question);
        // The answer No must leave the placed piece alone, so the one step still counts. After Yes
        // the count falls to 0, which marks the new start.
        Assert.Equal(1, BlockPlayer.Model.OperationSteps.Value);

        game.Tap("BlockGamePanel/replayBtn");
        game.Tap($"{Question}/btn_yes");
        game.RunUntil(static () => BlockPlayer.Model.OperationSteps.Value == 0);
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_wand_is_offered_only_when_the_question_whether_to_restart_is_answered()
    {
        using var game = InHall();
        var player = game.Resume(Level(Chequered), BlockBoardType.SingleStyle, BlockBoardType.Style11);
        player.Place(BlockPlayer.Model.blockBoards[0], new(0, 0));
        // Called directly, without waiting for the button. The single piece has just left one that
        // fits nowhere, so the wand is due, and the question has to be open before it comes.
        Find("BlockGamePanel").GetInChildren<BlockPanel>()!.OnClickReplayBtn();
        game.RunUntilReady($"{Question}/btn_no");
        // Gives the wand's panel time to open, were it not held back by the open question.
        game.Run(3);
        Assert.False(Shows("BlockGameUseMagicPanel"));
        game.Tap($"{Question}/btn_no");
        game.RunUntilReady("BlockGameUseMagicPanel/close");
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_lost_level_lets_the_mouse_go_home()
    {
        using var game = InHall(levelsWon: 70);
        RunOutOfSpace(game);
        // Escape turns down the wand, which loses the level and opens the panel with the way home.
        game.Escape();
        game.Tap("BlockGameLosePanel/btn_hall");
        game.RunUntilHallIsBack();
        game.AssertAllIsWell();
    }

    /// <summary>Places the last piece of a level.</summary>
    static void WinWithOnePiece(FeatureGame game)
    {
        // The piece at (0, 0) fills the one gap in the bottom row, .P######. The row clears
        // together with its P, which is the single item to collect, and the level is won.
        var level = Level("# .P######");
        level.levelType = (int)BlockLevelType.Collect;
        level.targetCollect = [1];
        var player = game.Resume(level, BlockBoardType.SingleStyle);
        player.Place(BlockPlayer.Model.blockBoards[0], new(0, 0));
    }

    /// <summary>The home button works until "Well done!" covers it.</summary>
    [Theory, InlineData(0), InlineData(.3f)]
    public void Who_leaves_right_after_the_winning_piece_finds_the_wrenches_in_the_hall(float seconds)
    {
        using var game = InHall(levelsWon: 70);
        int held = GamePropQuery.instance.Wrenches;
        WinWithOnePiece(game);
        game.Run(seconds);
        game.Tap("BlockGamePanel/closeBtn");
        game.RunUntilHallIsBack();
        // The prize of 10 must be there although the result panels were never reached, and the
        // hall's label must show the same number as the stock.
        Assert.Equal(held + 10, GamePropQuery.instance.Wrenches);
        Assert.Equal($"{held + 10}", Words("TruckMainPanel/widget_wrenchToken"));
        // Leaves time for a panel that the win had still pending to open over the hall.
        game.Run(3);
        Assert.False(Shows("BlockGameWellDonePanel") || Shows("GameNewResultPanel"));
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_result_of_a_level_shows_no_photo_of_the_journey()
    {
        using var game = InHall(levelsWon: 70);
        WinWithOnePiece(game);
        game.RunUntilShown("BlockGameWellDonePanel");
        Model<GameModel>().gameMode = GameMode.PushMap; // The last card game was a level with a photo.
        var journey = Model<PushMapActivityModel>();
        // Gives the journey's current level a photo, so that there is one to show. Without it the
        // check below would pass for the wrong reason.
        journey.imgLevelMap[journey.pushMapUserData.completeLevel] = PushMapActivityModel.DEFAULT_UNLOCK_IMG_ID;
        game.Escape();
        game.RunUntilReady("GameNewResultPanel/btn_continue");
        Assert.False(Shows("GameNewResultPanel/photo"));
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_guide_that_ends_after_progress_from_another_computer_has_come_skips_no_level()
    {
        using var game = new FeatureGame(static () =>
        {
            HallGame.Work(truckId: 1, stepsLeft: 5);
            GameDataController.instance.SwitchGameType((int)GameType.Block);
        });
        game.Save();
        var player = game.Enter();
        player.UntilPlayable();
        // The other computer's copy is this game's own, moved ahead: ten levels further, the guide
        // finished and four puzzle levels done. It arrives as the answer to the next save, while a
        // lesson is still on the board.
        var copy = SynchroniesController.BuildCopy();
        copy.Level += 10;
        copy.Data.BlockLevelSyncData.BlockLevel = 4;
        copy.Data.BlockLevelSyncData.BlockGuideLevel = Guides;
        game.Network.Respond(AccountPlay.SaveRoute, $$"""{"code":0,"cover":2,"data":{{copy.ToJson().ToJsonString()}}}""");
        game.Save();
        game.RunUntil(static () => Puzzle.GetGuideLevelIndex() == Guides);
        player.Move();
        game.RunUntil(static () => BlockPlayer.Model.CurLevelType != BlockLevelType.Guide);
        // The lesson finished last must not count on top of the copy. With two lessons the level
        // that follows has id 4 + 2 = 6, and the guide index stays at 2.
        Assert.Equal((Guides, 4 + Guides), (Puzzle.GetGuideLevelIndex(), BlockPlayer.Model.CurBlockLevelData.id));
    }

    /// <summary>The server may answer while the roller door hides the change from the hall.</summary>
    [Fact]
    public void A_notice_that_comes_on_the_way_into_the_puzzle_lies_in_front_of_it()
    {
        using var game = InHall();
        game.Tap("TruckMainPanel/enterGameBtn");
        // One frame starts the way into the puzzle, so the notice opens before the puzzle's panel
        // is shown.
        game.Frame();
        ErrorCodeHandleManager.Instance.OpenCommonQuestionTipPanel("Your account no longer exists.");
        game.RunUntilShown("BlockGamePanel");
        game.RunUntilReady($"{Question}/btn_yes");
    }
}
