/*
 * Checks the life of UI panels: opening, showing, hiding, closing with an animation, and reopening
 * from the stack. The panels note their steps in a shared diary, and PanelWorld.Heard() returns
 * the notes and empties it, so an expected text covers what happened since the last call. A closed
 * panel leaves the table of open panels at once, while its object may live on until the animation
 * ends. Tests therefore check UIKit's answers right after a call and let the world run before they
 * look at objects and levels.
 */
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Tests;

public class PanelTests
{
    const string Scale = "common/Scale.prefab",
        Fade = "common/Fade.prefab",
        None = "common/None.prefab",
        Custom = "common/Custom.prefab";

    /// <summary>
    /// Counts the objects standing on a level, which may include some that are no panels, as the
    /// stranger in the scene test shows.
    /// </summary>
    static int Standing(UILevel level = UILevel.Default) => UIKit.Root.GetUILevelPanelCount(level);

    [Fact]
    public void A_panel_opens_on_its_level_and_closes_with_its_steps_in_order()
    {
        using var world = new PanelWorld();
        var panel = UIKit.OpenPanel(Scale, UILevel.PopUI, uiData: new Words("hello"));
        Assert.Equal("init, open hello, show", PanelWorld.Heard());
        Assert.Equal((Scale, 1, Engine.Screen.Size), (panel.Name, Standing(UILevel.PopUI), panel.Rect.Size));

        panel.OnClosed(() => DiaryPanel.Diary.Add("told"));
        panel.CloseSelf();
        // The panel can no longer be found although its animation still runs. The notes show the
        // order to keep: the OnClosed callback, then close, then clear.
        Assert.Null(UIKit.GetPanel(Scale));
        world.Run(.4f);
        Assert.Equal("told, close, clear", PanelWorld.Heard());
        Assert.Equal(0, Standing(UILevel.PopUI));
        Assert.Equal([$"OpenPanel name {Scale}", $"ClosePanel name {Scale}"], world.Reports);
        Assert.Equal(0, world.Errors);
    }

    [Theory]
    [InlineData("Scale", 17)]
    [InlineData("Fade", 17)]
    [InlineData("ScaleWithOutFade", 0)]
    [InlineData("None", 0)]
    [InlineData("Custom", 0)] // it has no animation of its own: that is an error, but no panel stays behind
    public void A_closing_panel_is_seen_until_its_animation_ends(string action, int frames)
    {
        using var world = new PanelWorld();
        var panel = UIKit.OpenPanel($"common/{action}.prefab");
        Engine.Clock.Scale = 0; // animations go on while the game stands still
        world.Run(.5f);
        Assert.Equal(1, panel.Object.Get<CanvasGroup>()?.Alpha ?? 1);
        panel.CloseSelf();
        world.Frame(frames);
        // 17 frames are .28 s and two more make .32 s, so the animation has to end in between.
        // With 0 frames the object must be gone as soon as CloseSelf has returned.
        Assert.Equal(frames > 0, panel.Object.IsAlive());
        world.Frame(2);
        Assert.False(panel.Object.IsAlive());
        Assert.Equal(action == "Custom" ? 2 : 0, world.Errors);
    }

    [Fact]
    public void Only_the_topmost_sheet_is_visible()
    {
        const string Sheet =
            "<DiaryPanel openAction=\"None\" scaleContainer=\"#sheet\"><Image name=\"sheet\" anchor=\"all\" /></DiaryPanel>";
        string[] names = ["common/Above.prefab", "common/Below.prefab"];
        using var world = new PanelWorld(panels: [.. names.Select(static name => (name, (string?)Sheet))]);
        var above = UIKit.OpenPanel(names[0], UILevel.PopUI);
        var below = UIKit.OpenPanel(names[1]);
        UIKit.OpenPanel(None, UILevel.Top); // It has no sheet, so it covers nothing.
        world.Run(.5f);
        // Above was opened first but stands on the higher level, so the level decides which sheet
        // is topmost and not the order of opening.
        Assert.Equal((1, 0), (Visibility(above), Visibility(below)));
        above.CloseSelf();
        world.Run(.5f);
        Assert.Equal(1, Visibility(below));

        // A sheet that was never faded may have no CanvasGroup, which counts as fully visible.
        static float Visibility(UIPanel panel) => panel.scaleContainer!.Object.Get<CanvasGroup>()?.Alpha ?? 1;
    }

    [Fact]
    public void An_open_panel_opens_again_with_new_data_and_remembers_its_first()
    {
        using var world = new PanelWorld();
        var panel = UIKit.OpenPanel(None, uiData: new Words("first"));
        Assert.Same(panel, UIKit.OpenPanel(None, UILevel.Top, uiData: new Words("second")));
        UIKit.HidePanel(None);
        Assert.False(panel.Object.ActiveSelf);
        UIKit.ShowPanel(None);
        // Opening it again skips init and reuses the object, so open and show are noted twice but
        // init once.
        Assert.Equal("init, open first, show, open second, show, hide, show", PanelWorld.Heard());

        UIKit.ClosePanel(panel, pushStack: true);
        Assert.Null(UIKit.GetPanel(None));
        UIKit.OpenPanel(Fade);
        PanelWorld.Heard();
        // Back closes the named panel and reopens what was pushed on the stack. The pushed panel
        // is built anew, hence the init, and gets the data of its first opening and not of its
        // second. The next Back finds nothing left to reopen.
        UIKit.Back(Fade);
        Assert.Equal("close, init, open first, show", PanelWorld.Heard());
        Assert.NotNull(UIKit.GetPanel(None));
        UIKit.Back(None);
        Assert.Empty(UIKit.Table);
    }

    [Fact]
    public void A_closing_panel_takes_no_touch_and_a_new_one_can_open_beside_it()
    {
        using var world = new PanelWorld();
        var old = UIKit.OpenPanel(Scale);
        world.Run(.5f);
        Assert.True(Engine.Input.Hits.At(new(540, 960), out _)?.Transform.IsBelow(old.Transform));
        old.CloseSelf();
        // The old object is still there to be seen, yet touches must pass it from the moment it
        // starts to close.
        Assert.Null(Engine.Input.Hits.At(new(540, 960), out _));

        var next = UIKit.OpenPanel(Scale);
        Assert.NotSame(old, next);
        Assert.Same(next, UIKit.GetPanel(Scale));
        world.Run(.5f);
        Assert.Equal((false, true), (old.Object.IsAlive(), next.Object.IsAlive()));
    }

    [Fact]
    public void What_panels_do_while_they_close_breaks_nothing()
    {
        using var world = new PanelWorld();
        DiaryPanel.WhenClosed = panel =>
        {
            panel.CloseSelf(); // again
            UIKit.ClosePanel(Fade); // another one that is to be closed, too
            // Opens the extra panel for one of the two closing panels, so Custom is opened a
            // single time, in the middle of CloseAllPanel.
            if (panel.Name == Scale)
                UIKit.OpenPanel(Custom);
            throw new InvalidOperationException("an error of the panel's own");
        };
        UIKit.OpenPanel(Scale);
        UIKit.OpenPanel(Fade);
        UIKit.OpenPanel(None);
        UIKit.CloseAllPanel(None);
        world.Run(.5f);
        // None was exempt by name, and Custom came while the closing was under way, so both must
        // stand. Neither the repeated closing nor the exceptions may keep Scale or Fade in the
        // table.
        Assert.Equal([None, Custom], UIKit.Table.Select(static p => p.Transform.Name));
        Assert.Equal(2, Standing());
    }

    [Fact]
    public void A_panel_may_close_itself_before_it_is_seen()
    {
        using var world = new PanelWorld();
        DiaryPanel.WhenInit = static panel => panel.CloseSelf();
        UIKit.OpenPanel(Scale);
        (DiaryPanel.WhenInit, DiaryPanel.WhenOpened) = (null, static panel => panel.CloseSelf());
        UIKit.OpenPanel(None);
        // Closing in init skips open and show, and closing in open skips show. Nothing may go on
        // with a panel that has closed itself.
        Assert.Equal("init, close, init, open, close", PanelWorld.Heard());
        world.Run(.5f);
        Assert.Equal((0, 0), (Standing(), world.Errors));
    }

    [Fact]
    public void A_panel_that_was_destroyed_is_not_open()
    {
        using var world = new PanelWorld();
        UIKit.OpenPanel(None).Object.Destroy();
        Assert.Null(UIKit.GetPanel(None));
        // The object was destroyed without UIKit being told. The dead entry must make way for the
        // new panel, or the table would hold two.
        Assert.True(UIKit.OpenPanel(None).IsAlive());
        world.Frame();
        Assert.Single(UIKit.Table);
    }

    [Fact]
    public void Changing_scenes_closes_a_level_but_for_those_that_stay()
    {
        using var world = new PanelWorld();
        UIKit.OpenPanel(None);
        UIKit.OpenPanel("common/Stays.prefab");
        UIKit.OpenPanel(Fade, UILevel.Top);
        new SceneObject("a stranger", UIKit.Root.GetPanelParent(UILevel.Default));
        UIKit.CloseUILevelPanel(UILevel.Default);
        world.Frame();
        Assert.Equal(["common/Stays.prefab", Fade], UIKit.Table.Select(static p => p.Transform.Name));
        // Stays and the stranger remain on the level, which makes 2. Fade is left alone because it
        // stands on another level.
        Assert.Equal(2, Standing());
    }

    [Theory]
    [InlineData("common/Missing.prefab")]
    [InlineData("common/NoPanel.prefab")]
    public void What_is_no_panel_fails_and_leaves_nothing(string path)
    {
        using var world = new PanelWorld();
        Assert.Contains(path, Assert.Throws<GameFrameworkException>(() => UIKit.OpenPanel(path)).Message);
        Assert.Equal(0, Standing());
        bool ended = false;
        IEnumerator Open()
        {
            // The asynchronous way does not throw into the routine. It has to finish all the same,
            // since a caller that yields on it would otherwise wait for ever.
            yield return UIKit.OpenPanelAsync(path);
            ended = true;
        }
        UIKit.Root.StartRoutine(Open());
        world.Frame(5);
        Assert.True(ended);
        Assert.Empty(UIKit.Table);
    }
}
