/*
 * Lets two computers of one player drift apart, claims a reward on the one that is behind, and
 * follows it to the other. StartBehind makes the two states and returns on "device" with the
 * network restored. Claim prepares the server where needed and fetches one kind of reward by the
 * game's own requests. The tests then use MoveTo to change computers and compare either the props
 * held or the end of a timed prop. Saves before each move matter, since they carry the claim out
 * of the computer that is being left.
 */
using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Another computer's progress wins, and lacks the rewards that this one has claimed.</summary>
public sealed class MissingClaimTests
{
    public enum Reward
    {
        Letter,
        Gift,
        Friend,
        Tasks,
        Season,
    }

    static string Player => $"{User.Userid.Value}";

    /// <summary>
    /// Wrenches and gems are added up so that one number can show a gain from any of the rewards,
    /// whichever of the two it pays in.
    /// </summary>
    static int Held =>
        ((GamePropId[])[GamePropId.WrenchToken, GamePropId.Gem]).Sum(static id => GamePropQuery.instance.GetGamePropCountQuery(id));

    /// <summary>Starts on the player's first computer, while the second one is ahead because he has played there without the network.</summary>
    static FeatureGame StartBehind()
    {
        var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 100));
        game.Bind("June");
        game.SignInOn("second", "June", static () => Progress(steps: 0, wrenches: 0));
        // The network goes off before the level count rises, so that the five levels stay on the
        // second computer. It comes back only after the move, and the login is awaited because the
        // claims need it.
        game.Network.IsOffline = true;
        Model<LevelModel>().totalLevels_Dollar.Value += 5;
        game.MoveTo("device");
        game.Network.IsOffline = false;
        game.RunUntil(static () => User.isLogin);
        return game;
    }

    static void Claim(FeatureGame game, Reward reward)
    {
        switch (reward)
        {
            case Reward.Letter:
                var mail = EmailWebManager.Instance;
                mail.WWWGetEmailList(static _ => { }, mail.GetMailListRequestData(0, 0, 10));
                game.Run(.5f);
                // The list request gets half a second first. The highest id is the newest letter,
                // so a letter that a test has just sent is the one claimed.
                string letter = game.Server.Rows($"SELECT id FROM letter WHERE userid = {Player} ORDER BY id DESC")[0];
                mail.WWWClaimMailAttachment(static _ => { }, mail.GetClaimMailAttachmentRequestData(int.Parse(letter)));
                break;
            case Reward.Gift:
                // Numbers the three-day periods since the Unix epoch, cutting off the fraction:
                // 1,800,000,000 s / 259,200 s gives period 6944.
                int period = (int)(game.Server.Time.GetUtcNow().ToUnixTimeSeconds() / TimeSpan.FromDays(3).TotalSeconds);
                CargoController.Instance.CargoRewardRequest(new(period, 0, CargoType.free));
                break;
            case Reward.Friend:
                FeatureGame.Await(() => game.Server.Command("invited-friends", ("userid", Player), ("count", "1")));
                Send(new WebGetShareRewardEvent(1));
                break;
            case Reward.Tasks:
                var panel = (Component)UIKit.OpenPanel(UICfg.CommonNewDailyTaskPanel, uiData: new CommonNewDailyTaskPanelData());
                foreach (int task in (int[])[TaskGame.Levels, TaskGame.Refits, TaskGame.Wand, TaskGame.Adverts])
                {
                    // The requests run as routines on the panel, so it is closed only after the
                    // last one has had its second.
                    panel.StartRoutine(TaskGame.Tasks.SendGetDailyTaskAwardRequest(task));
                    game.Run(1);
                }
                UIKit.ClosePanel(UICfg.CommonNewDailyTaskPanel);
                break;
            default:
                FeatureGame.Await(() => game.Server.Command("race-season", ("seconds", "600")));
                // The season is read between the two commands, so that the entry and the claim
                // belong to the season that was newest before the second command.
                string season = game.Server.Rows("SELECT MAX(id) FROM race_season")[0];
                game.Server.Rows($"INSERT INTO race_entry (season, userid, truckid, cups) VALUES ({season}, {Player}, 1, 900)");
                FeatureGame.Await(() => game.Server.Command("race-season", ("seconds", "600")));
                PendingClaims.Remember(RaceServer.ClaimRewardPath, season);
                game.Save(); // What has had no answer is claimed again after each save.
                break;
        }
        game.Run(.5f);
    }

    [Theory]
    [InlineData(Reward.Letter)]
    [InlineData(Reward.Gift)]
    [InlineData(Reward.Friend)]
    [InlineData(Reward.Tasks)]
    [InlineData(Reward.Season)]
    public void A_reward_claimed_on_one_computer_reaches_the_other_ones_progress_once(Reward reward)
    {
        using var game = StartBehind();
        int before = Held;
        Claim(game, reward);
        int expected = Held;
        // Without a gain here the later comparisons would pass even if the reward were lost.
        Assert.True(expected > before);
        game.Save();

        game.MoveTo("second");
        game.RunUntil(() => Held == expected);
        game.Save();
        // After the kill the game starts from its store. Three more seconds give a repeated claim
        // the chance to pay twice, which the next check would notice.
        game.Kill();
        game.Run(3);
        Assert.Equal(expected, Held);

        game.MoveTo("device");
        game.Run(3);
        // The first computer's progress differs from the other one's. If the game asks about it,
        // the test agrees and goes through the restart, after which the total must still be the
        // same.
        if (Shows("CommonQuestionTipPanel"))
        {
            game.Tap("CommonQuestionTipPanel/btn_yes");
            game.RunThroughRestart();
        }
        game.Run(3);
        Assert.Equal(expected, Held);
        game.AssertAllIsWell();
    }

    /// <summary>What lasts a while must not begin anew there. If nobody has got it yet, because the answer was lost, it lasts in full.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Doubled_wrenches_end_at_the_same_time_on_the_other_computer(bool isAnswered)
    {
        const int Seconds = 600;
        using var game = StartBehind();
        string attachment = $$"""[{"attachid":{{(int)GamePropId.WrenchRewardMult}},"attachnum":{{Seconds}}}]""";
        FeatureGame.Await(() =>
            game.Server.Command("mail", ("userid", Player), ("title", "A gift"), ("content", "For you"), ("attachment", attachment))
        );
        // The answer must be dropped before the claim is sent. The prop then has no end time yet,
        // as the check after the claim confirms.
        if (!isAnswered)
            game.Network.DropResponse("/v2/mail/mailattachment", TestNetwork.Always);
        Claim(game, Reward.Letter);
        long end = Model<GamePropModel>().TimePropStateDic[GamePropId.WrenchRewardMult].EndTime.Value;
        Assert.Equal(isAnswered, end > 0);
        game.Save();
        // Four of the ten minutes pass. An answered claim must have 360 s left on the other
        // computer; starting anew would put its end 240 s later, well outside the 60 s allowed
        // below.
        game.Sleep(TimeSpan.FromMinutes(4));
        // The unanswered one has not begun, so its full 600 s count from now, after the sleep.
        if (!isAnswered)
            end = ServerTimeManager.Instance.GetCurrentServerUnixTime() + Seconds;

        game.MoveTo("second", game.Network.ClearFaults);
        var doubled = Model<GamePropModel>().TimePropStateDic[GamePropId.WrenchRewardMult];
        game.RunUntil(() => doubled.IsOpen);
        Assert.InRange(doubled.EndTime.Value, end - 1, end + 60);
    }
}
