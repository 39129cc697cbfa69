/*
 * Kills the game while an answer from the server is held back, starts it again and checks which
 * account it finds. User id and LocalCopy are compared as a pair, so that one account's id with
 * the other's progress fails.
 */
using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>The game is killed while one account's progress takes the place of another's.</summary>
public class AccountKillTests
{
    [Theory]
    [InlineData(SaveRoute)]
    [InlineData("/v2/account/facebooklogin")]
    [InlineData("/clientconfig")] // The old account's progress has been wiped by then.
    public void A_switch_ends_with_one_whole_account(string route)
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("Bert");
        var bert = (User.Userid.Value, LocalCopy);
        game.Reinstall("second", static () => Progress(steps: 4, wrenches: 44));
        game.Bind("Anna");
        var anna = (User.Userid.Value, LocalCopy);

        game.BeginSwitch("Bert");
        // Held before the request goes out, so the kill strikes when the game has asked but has no
        // answer.
        game.Network.HoldResponse(route);
        game.RunUntilRequest(route);
        game.Kill();
        game.Run(3);
        // Either account is right, as the kill may come before or after the point of change. A
        // mixture of the two is not.
        Assert.Contains((User.Userid.Value, LocalCopy), (IEnumerable<(int, string)>)[anna, bert]);
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void A_new_installation_finds_its_progress_after_a_kill_during_the_first_login()
    {
        using var game = new FeatureGame(static () => Progress(steps: 4, wrenches: 44));
        game.Save();
        var before = (User.Userid.Value, LocalCopy);
        // Set before the reinstallation, whose first login would otherwise be answered before the
        // kill.
        game.Network.HoldResponse("/account/login");
        game.Reinstall("device");
        game.Kill();
        game.Run(3);
        // The question whether to take the stored progress may or may not come, depending on how
        // far the login got.
        if (Shows("CommonQuestionTipPanel"))
            game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunUntil(() => (User.Userid.Value, LocalCopy) == before);
    }
}
