/*
 * Checks the developers' ways to start a chosen card game: replaying a recorded game, simulating a
 * typed deal or level number, and parsing a level code. The replay test leaves the playing to
 * GameReplays and compares the piles as text; the others fill the simulation panel or call
 * LevelCode directly and look for a refusal.
 */
namespace Pelvane.Tests;

public sealed class GameReplayTests
{
    [Theory]
    [InlineData(1, false, 0)]
    [InlineData(2, true, 3)]
    public void A_recorded_game_replays_to_the_same_piles(int seed, bool isDraw3, int streak)
    {
        using var game = new FeatureGame(static () =>
        {
            HallGame.Work(truckId: 1, stepsLeft: 5);
            Engine.Preferences.Set("_GameCardGuideIndex", -1);
        });
        var replays = new GameReplays(game.Frame);
        var record = replays.Play(seed, isDraw3, streak, operations: 60, out string piles);
        Assert.Equal(piles, replays.Replay(record));
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_deal_with_a_card_twice_is_not_dealt()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        var panel = (MainOperationSimulatePanel)
            UIKit.OpenPanel(UICfg.MainOperationSimulatePanel, uiData: new MainOperationSettingPanelData(isShowInputPanel: true));
        // The length is right at 52, so only the repeated card can be the reason for the refusal.
        panel.inputField_level.Value = new('a', 52);
        Assert.Throws<FormatException>(panel.OnStartSimulateBtnClick);
        Assert.False(RunningGame.Model<GameModel>().isSimulateLevel);
    }

    /// <summary>All levels before it would be won first.</summary>
    [Fact]
    public void A_huge_level_number_starts_nothing()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        var panel = (MainOperationSimulatePanel)
            UIKit.OpenPanel(UICfg.MainOperationSimulatePanel, uiData: new MainOperationSettingPanelData(isShowInputPanel: true));
        panel.inputField_level.Value = "2000000000";
        // Unlike a deal with repeated cards, a number too large must not throw; the simulation
        // just stays off.
        panel.OnStartSimulateBtnClick();
        Assert.False(RunningGame.Model<GameModel>().isSimulateLevel);
    }

    [Theory]
    [InlineData("51", "关卡解析失败，请检查代码格式！.")]
    [InlineData("52-1-0", "关卡解析失败，请检查参数数据！.")]
    [InlineData("51-1-0-9/0/0/0", "关卡解析失败，请检查卡牌顺序数据！.")]
    [InlineData("52-1-0-9/0/0", "关卡解析失败，请检查代码格式！.")]
    public void A_damaged_level_code_is_refused(string code, string reason)
    {
        // The first two digits stand for that many card letters: "51-1-0-9/0/0/0" becomes 51 times
        // "a" followed by "-1-0-9/0/0/0", one card short. The last case has all its cards but
        // three parameters instead of four.
        string text = new string('a', int.Parse(code[..2])) + code[2..];
        Assert.Equal(reason, Assert.Throws<FormatException>(() => LevelCode.ParseCode(text)).Message);
    }

    [Fact]
    public void A_level_code_names_its_task()
    {
        // A limit may be given by name. The unknown target "x" falls back to FinishGame, and the
        // unreadable third parameter to 0.
        var code = LevelCode.ParseCode($"{new string('a', 52)}-StepLimit-x-90/1/x/3");
        Assert.Equal((PushMapTaskLimitType.StepLimit, PushMapTaskTargetType.FinishGame), (code.LimitType, code.TargetType));
        Assert.Equal([90, 1, 0, 3], code.Parameters);
    }
}
