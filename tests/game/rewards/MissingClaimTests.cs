using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Another computer's progress wins, and lacks the rewards that this one has claimed.</summary>
public sealed class MissingClaimTests
{
    /// <summary>The welcome letter's.</summary>
    const int Reward = 10;

    static void ClaimLetter(FeatureGame game)
    {
        var mail = EmailWebManager.Instance;
        mail.WWWGetEmailList(static _ => { }, mail.GetMailListRequestData(0, 0, 10));
        game.Run(.5f);
        string letter = game.Server.Rows($"SELECT id FROM letter WHERE userid = {User.Userid.Value}")[0];
        mail.WWWClaimMailAttachment(static _ => { }, mail.GetClaimMailAttachmentRequestData(int.Parse(letter)));
        game.Run(.5f);
    }

    [Fact]
    public void A_reward_claimed_on_one_computer_reaches_the_other_ones_progress_once()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 100));
        game.Bind("June");
        game.MoveTo("second", static () => Progress(steps: 0, wrenches: 0));
        game.BeginSwitch("June");
        game.RunThroughRestart();
        // Without the network, the second computer gets ahead.
        game.Network.IsOffline = true;
        Model<LevelModel>().totalLevels_Dollar.Value += 5;
        game.MoveTo("device");
        game.Network.IsOffline = false;
        game.RunUntil(static () => User.isLogin);
        ClaimLetter(game);
        Assert.Equal(100 + Reward, Career.Wrenches);
        game.Save();

        game.MoveTo("second");
        game.RunUntil(static () => Career.Wrenches == 100 + Reward);
        game.Save();
        game.Kill();
        game.Run(3);
        Assert.Equal(100 + Reward, Career.Wrenches);

        game.MoveTo("device");
        game.Run(3);
        if (Shows("CommonQuestionTipPanel"))
        {
            game.Tap("CommonQuestionTipPanel/btn_yes");
            game.RunThroughRestart();
        }
        game.Run(3);
        Assert.Equal(100 + Reward, Career.Wrenches);
        game.AssertAllIsWell();
    }
}
