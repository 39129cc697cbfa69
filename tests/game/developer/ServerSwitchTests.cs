/*
 * Checks the panel that lets a developer choose another game server. Each test gets its own game
 * with the panel already open, chooses an entry of the dropdown, presses one of the buttons and
 * reads the stored address.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class ServerSwitchTests : IDisposable
{
    const string Panel = "CommonChangeServerPanel",
        TestServer = "https://test.invalid";

    readonly FeatureGame game = new(static () => HallGame.Work(truckId: 1, stepsLeft: 5));

    public ServerSwitchTests()
    {
        // The game already runs here, as field initialisers come before the constructor's body.
        // The address is set before the panel opens, so that the panel can offer it.
        ServerDef_Zanth.innerServerHost = TestServer;
        UIKit.OpenPanel(UICfg.CommonChangeServerPanel);
    }

    public void Dispose()
    {
        game.Dispose();
        // The host is static and would otherwise stay set for later tests.
        ServerDef_Zanth.innerServerHost = "";
    }

    void Choose(int server)
    {
        game.Tap($"{Panel}/urlDropdown");
        game.Tap($"{Panel}/urlDropdown/option[{server}]");
    }

    static string Stored => GameStorageTool.LoadString(StorageKeys_Zanth.CustomServerHost, "");

    [Theory]
    [InlineData("btn_confirm", true)]
    [InlineData("btn_confirmClear", false)]
    public void The_chosen_server_counts_from_the_next_start(string button, bool keepsProgress)
    {
        // A stored value of no meaning shows whether the button clears the progress along with the
        // change of server.
        GameStorageTool.SaveInt("progress", 1);
        Choose(2);
        game.Tap($"{Panel}/{button}");
        Assert.Equal("修改成功，请重启游戏", Words("CommonTipPanel/text_tip"));
        game.Run(3); // Meanwhile the game asks the window system to quit.
        Assert.Equal((TestServer, TestServer), (Stored, ServerDef_Zanth.GetServerHost()));
        Assert.Equal(keepsProgress, Engine.Preferences.Has("progress"));
    }

    [Fact]
    public void A_server_without_an_address_is_refused_and_a_choice_can_be_forgotten()
    {
        GameStorageTool.SaveString(StorageKeys_Zanth.CustomServerHost, TestServer);
        Choose(1);
        game.Tap($"{Panel}/btn_confirm");
        // The address stored beforehand must survive the refusal; with nothing stored, an
        // overwritten value could go unnoticed.
        Assert.Equal(TestServer, Stored);
        game.Tap($"{Panel}/btn_forget");
        Assert.Equal("", Stored);
        game.AssertAllIsWell();
    }
}
