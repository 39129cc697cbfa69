/*
 * Checks the tips that ErrorCodeHandleManager shows for server errors, and what follows when the
 * player confirms them. Errors are raised directly or come as replies of a FakeNetwork, and frames
 * must pass before a tip is open. Confirm then stands in for the tap on its button. The tests
 * cover queueing, the choice of panel, the renewed login and the removal of a deleted account's
 * data.
 */
using System.Net;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Tests;

public class ServerTipTests
{
    /// <summary>Presses the button of the open tip.</summary>
    static void Confirm()
    {
        // The tip's data is taken before the panel closes and answered afterwards, so a callback
        // that leads to another tip does not run ahead of the closing.
        var panel = UIKit.GetPanel(UICfg.CommonQuestionTipPanel)!;
        var tip = (CommonQuestionTipPanelData)panel.Info!.UIData!;
        panel.CloseSelf();
        tip.Answer(yes: true);
    }

    [Fact]
    public void Tips_wait_for_each_other_and_equal_ones_show_once()
    {
        using var world = new NetWorld();
        var confirmed = new List<string>();
        var tips = ErrorCodeHandleManager.Instance;
        tips.HandleServerActiveError(WebResultCode.ServerUnderMaintenance, "busy");
        tips.HandleServerActiveError(WebResultCode.ServerUnderMaintenance, "busy");
        tips.OpenCommonQuestionTipPanelWithCallback("first", () => confirmed.Add("first"));
        tips.OpenCommonQuestionTipPanelWithCallback("second", () => confirmed.Add("second"));
        int shown = 0;
        // Four tips are requested and the two equal ones count once, so three get confirmed and
        // the fourth pass finds no panel: shown stays 3. The limit of 5 lies above that, so a tip
        // that keeps coming back fails the check below instead of looping forever.
        for (; shown < 5; shown++)
        {
            world.Frame(5);
            if (!UIKit.IsOpen(UICfg.CommonQuestionTipPanel))
                break;
            Confirm();
        }
        Assert.Equal(3, shown);
        Assert.Equal(["first", "second"], confirmed);
    }

    [Theory]
    [InlineData(HttpStatusCode.ServiceUnavailable, UICfg.CommonQuestionTipPanel)]
    [InlineData(HttpStatusCode.BadGateway, UICfg.CommonNoNetWorkPanel)]
    public void Only_a_silent_server_is_a_matter_of_the_connection_and_one_without_room_is_not(HttpStatusCode answer, string panel)
    {
        using var world = new NetWorld(network: new FakeNetwork(_ => FakeNetwork.Reply([], answer)));
        // Both cases use the same callback, so the different panels can only come from the HTTP
        // status.
        var command = new WebCommand(
            "/path",
            static _ => ErrorCodeHandleManager.Instance.HandleServerActiveError(WebResultCode.NetError, "")
        );
        // Without retries the first reply is final, and the panel is due within the one second
        // that runs below.
        command.SetErrorRetryNum(0);
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_none);
        world.Run(1);
        // Filtering both panel names checks two things at once: the expected panel is open and the
        // other one is not.
        Assert.Equal([panel], new[] { UICfg.CommonQuestionTipPanel, UICfg.CommonNoNetWorkPanel }.Where(static one => UIKit.IsOpen(one)));
    }

    [Fact]
    public void An_expired_session_leads_to_a_new_login_unless_there_was_one()
    {
        using var world = new NetWorld();
        var logins = NetWorld.Heard<WebQuickLoginEvent>();
        // Both rounds show the tip for an expired session. In the second, the expiry is cleared
        // while the tip is still open, as a login in the meantime would do, so its confirmation
        // must send nothing. One login event for two confirmations is the result.
        foreach (bool hasLoggedIn in (bool[])[false, true])
        {
            ErrorCodeHandleManager.Instance.HandleServerActiveError(WebResultCode.ServerLoginExpired, "old");
            world.Frame(3);
            if (hasLoggedIn)
                NetWorld.Model<UserModel>().SetLoginExpired(false);
            Confirm();
            world.Frame(3);
        }
        Assert.Single(logins);
    }

    [Fact]
    public void A_deleted_account_takes_the_stored_game_with_it_and_leaves_a_backup()
    {
        using var world = new NetWorld(
            network: new FakeNetwork(static _ => FakeNetwork.Reply("""{"code":107,"reason":"gone"}"""u8.ToArray()))
        );
        NetWorld.Send(new WebQuickLoginEvent());
        NetWorld.Send(new WebGetClientConfigEvent());
        world.Frame(10);
        // Written after the error has arrived but before it is confirmed. Finding this value in
        // the backup proves that the backup is made at the confirmation, from the latest state.
        Engine.Preferences.Set("progress", "hard won");
        Assert.NotEqual("gone", ((CommonQuestionTipPanelData)UIKit.GetPanel(UICfg.CommonQuestionTipPanel)!.Info!.UIData!).des);
        Confirm();
        Assert.Contains("hard won", File.ReadAllText(Assert.Single(Directory.GetFiles(Engine.Folders.Data, "*.backup"))));
        // A value set after the wipe must not reach the store again, or parts of the deleted
        // account would survive. The key list below would show it.
        NetWorld.Model<UserModel>().Userid.Value = 7; // somebody writes late
        world.Frame(3);
        Assert.Equal([DataKeyConst.USER_DATA], Engine.Preferences.Keys); // The computer's own switches.
        // Two requests were answered with the deletion, yet one confirmation has to settle both.
        Assert.False(UIKit.IsOpen(UICfg.CommonQuestionTipPanel));
    }
}
