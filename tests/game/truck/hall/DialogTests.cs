/*
 * Plays a two-line dialog from tables written for the test and checks who speaks, that finishCb
 * runs exactly once and that the panel closes, whether the player reads on or skips. The tables
 * are shipped first, then the loader is destroyed and the tables are read anew.
 */
namespace Pelvane.Tests;

public class DialogTests
{
    const string Panel = UICfg.TruckDialogPanel;

    /// <param name="tapped">The buttons to tap, in order.</param>
    [Theory]
    [InlineData("btn_next btn_next", "Ann: hello, Bob: bye")]
    [InlineData("btn_skip", "Ann: hello")]
    public void Each_side_says_its_lines_and_the_end_is_told_once(string tapped, string said)
    {
        using var game = new ShellGame();
        Shipping.Ship(
            "built-in.ab",
            Shipping.Written("table_csv/TableActor", "1\n2\n3\n4\n5\n1\tAnn\tcommon/ann\n2\tBob\tcommon/bob"),
            Shipping.Written("table_csv/TableDialog", "1\n2\n3\n4\n5\n3\t1|0|hello,2|1|bye,")
        );
        LoadResources.InstanceZanth.Object.DestroyNow(); // The game has opened the bundle before.
        TableDataManager.Init();
        int ends = 0;
        var shown = game.Open<TruckDialogPanel>(Panel, new TruckDialogData { id = 3, finishCb = () => ends++ });
        List<string> heard = [];
        foreach (string button in tapped.Split(' '))
        {
            // Exactly one side may be visible. Its text is read before the tap, which moves on or
            // closes the panel.
            Assert.NotEqual(shown.leftActorObj.ActiveSelf, shown.rightActorObj.ActiveSelf);
            heard.Add(
                shown.leftActorObj.ActiveSelf
                    ? $"{shown.textLeftName.Value}: {shown.textLeftContent.Value}"
                    : $"{shown.textRightName.Value}: {shown.textRightContent.Value}"
            );
            game.Tap(Panel, button);
        }
        Assert.Equal((said, 1, false), (string.Join(", ", heard), ends, UIKit.IsOpen(Panel)));
    }
}
