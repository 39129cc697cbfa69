/*
 * Sends one player on a random walk between two computers and two servers and checks that no
 * coupon is lost or doubled and no confirmed refit step disappears. Each round visits a place,
 * does a few deeds and ends in a kill, a save or nothing; the closing rounds then bring everything
 * together. The seed fixes the whole course, so a failing run can be repeated. The shared server
 * is the game's own, where June is signed in, and the second one knows the player as a guest.
 */
using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>
/// One player changes at random between two computers, a server where he is signed in and one where he is a guest. Games are killed and
/// responses are lost on the way, and the servers' clocks are days apart.
/// </summary>
public sealed class WanderingPlayerTests
{
    const int Visits = 14;

    /// <summary>
    /// Routes on which the game can miss the answer to a request that the server has already
    /// carried out: saves, claims and logins. These are the cases in which a repeat could count
    /// something twice.
    /// </summary>
    static readonly string[] lossyRoutes =
    [
        SaveRoute,
        "/v2/mail/mailattachment",
        "/v2/claims/missing",
        "/account/login",
        "/v2/account/verifylogin",
    ];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Every_claimed_reward_arrives_once_and_no_refit_of_the_newest_progress_is_lost(int seed)
    {
        // Every decision draws from this one sequence, so an added or moved draw changes all that
        // follows for the same seed.
        var chance = new Random(seed);
        using var second = new SecondServer();
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 100));
        game.Network.Add(SecondServer.Host, second.Server);
        game.Bind("June");
        game.SignInOn("laptop", "June", static () => Progress(steps: 0, wrenches: 0));

        // The number of steps known to have reached the shared server. It starts at 1, the step
        // June was bound with.
        int mostSteps = 1;
        for (int i = 0; i < Visits; i++)
        {
            // Two of the three possible draws lead to the shared server.
            bool isShared = chance.Next(3) > 0;
            if (chance.Next(2) == 0)
                game.Network.DropResponse(lossyRoutes[chance.Next(lossyRoutes.Length)], times: chance.Next(1, 4));
            Visit(chance.Next(2) == 0 ? "device" : "laptop", isShared);
            // Checked on the shared server only, because the bound is raised only after a save
            // there.
            if (isShared)
                Assert.True(Steps >= mostSteps, $"visit {i}: {Steps} steps after {mostSteps}");
            for (int deeds = chance.Next(1, 4); deeds > 0; deeds--)
                if (chance.Next(2) == 0)
                    Refit();
                else
                    ClaimLetter(isShared ? game.Server : second.Server);
            // One round in four ends in a kill. Its steps may not have been saved, so they don't
            // raise the bound.
            if (chance.Next(4) == 0)
                game.Kill();
            else if (isShared)
            {
                // The order matters: the save must get through, its answer may ask to load newer
                // progress, and only the steps left after that are confirmed.
                game.Network.ClearFaults();
                game.Save();
                AnswerQuestions();
                mostSteps = Math.Max(mostSteps, Steps);
            }
            game.Network.ClearFaults();
            // Adds 0 to 29 hours, at most 406 over 14 rounds, which drives the servers' clocks
            // apart.
            game.AdvanceServerClock(TimeSpan.FromHours(chance.Next(30)));
        }

        // The first round brings every reward to the shared server, and the second brings its progress to both computers.
        foreach (string computer in (string[])["device", "laptop", "device", "laptop"])
        foreach (bool isShared in (bool[])[true, false, true])
            Visit(computer, isShared);
        // The loops end on the laptop at the shared server. The device goes there last and must
        // hold the very same copy.
        string laptop = LocalCopy;
        // Each claimed letter carries one coupon, so the claims on both servers must add up to the
        // coupons held. A lost answer would show as too few, a repeated claim as too many.
        int claimed = CountClaims(game.Server) + CountClaims(second.Server);
        Assert.Equal(claimed, GamePropQuery.instance.GetGamePropCountQuery(GamePropId.RewardCoupons));
        // Without a single claim the equation above would hold as 0 = 0 and prove nothing.
        Assert.True(claimed > 0 && Steps >= mostSteps);
        Visit("device", isShared: true);
        Assert.Equal(laptop, LocalCopy);
        Assert.Empty(game.Errors);

        // Questions are answered twice, since one can come right after the login and another once
        // the game has run for a while.
        void Visit(string computer, bool isShared)
        {
            game.GoTo(computer, isShared ? TestNetwork.Host : SecondServer.Host);
            game.RunUntil(static () => User.isLogin, limitSeconds: 60);
            AnswerQuestions();
            game.Run(3);
            AnswerQuestions();
        }

        // Closing one question can reveal the next, hence the loop. The close button is preferred,
        // which declines a sign-in; a panel without one is confirmed.
        void AnswerQuestions()
        {
            game.Run(.5f);
            while (Shows("CommonQuestionTipPanel"))
            {
                // Read before the tap, because the words are gone afterwards. Only newer progress
                // makes the game restart, and only then is that waited for.
                bool isNewer = Words("CommonQuestionTipPanel/text_des").StartsWith("Newer", StringComparison.Ordinal);
                game.Tap(Shows("CommonQuestionTipPanel/close") ? "CommonQuestionTipPanel/close" : "CommonQuestionTipPanel/btn_yes");
                if (isNewer)
                    game.RunThroughRestart();
                game.Run(.5f);
            }
        }

        void ClaimLetter(TestServer server)
        {
            string player = $"{User.Userid.Value}";
            FeatureGame.Await(() =>
                server.Command(
                    "mail",
                    ("userid", player),
                    ("title", "coupon"),
                    ("content", "one"),
                    ("attachment", $$"""[{"attachid":{{(int)GamePropId.RewardCoupons}},"attachnum":1}]""")
                )
            );
            // The highest id is the letter just sent. The claim's answer is ignored, as it may be
            // one of those lost; the server's table decides later what was claimed.
            int letter = int.Parse(server.Rows("SELECT MAX(id) FROM letter")[0]);
            var mail = EmailWebManager.Instance;
            mail.WWWClaimMailAttachment(static _ => { }, mail.GetClaimMailAttachmentRequestData(letter));
            game.Run(.5f);
        }

        static int CountClaims(TestServer server) =>
            int.Parse(server.Rows("SELECT COUNT(*) FROM letter WHERE claimed = 1 AND title = 'coupon'")[0]);
    }

    static void Refit()
    {
        Career.Wrenches = 1000;
        // FirstOrDefault gives 0 when the group has no open step, and then nothing is done.
        int next = Career
            .Query.GetCurRefitGroup(isIgnoreUIAnim: true)
            .FirstOrDefault(static step => !Career.Query.CheckCurStepIndexIsComplete(step));
        if (next > 0)
            Assert.True(Career.Commands.CompleteCurTruckStepCommand(next));
    }
}
