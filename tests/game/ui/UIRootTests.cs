/*
 * Tests UIRoot on a PanelWorld: the order and visibility of its levels, their size under another
 * reference resolution, and the mask that blocks clicks. Blocks come in two kinds that end
 * differently: ChangeBlockClickCount keeps a plain count, optionally with a time limit, while
 * BlockClicks ties a block to an owner object and returns a handle to release it. The tests judge
 * the result by what a tap in the middle of the screen would hit.
 */
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Tests;

public class UIRootTests
{
    /// <summary>
    /// True when the mask is what a tap in the middle would hit. A hit on nothing gives null and so
    /// counts as not blocked.
    /// </summary>
    static bool IsBlocked => Engine.Input.Hits.At(new(540, 960), out _)?.Name == "mask";

    [Fact]
    public void Levels_stand_in_the_order_of_their_numbers_and_outlive_scenes()
    {
        using var world = new PanelWorld();
        foreach (var level in Enum.GetValues<UILevel>())
            Assert.Equal((int)level * 10, UIKit.Root.GetPanelParent(level).Object.Get<Canvas>()!.Order);
        Assert.Equal("Kept", UIKit.Root.Object.Scene.Name);
        Assert.Equal("UIRoot › Manager", UIManager.Instance.Object.Path);

        UIKit.OpenPanel("common/None.prefab");
        Assert.NotNull(Engine.Input.Hits.At(new(540, 960), out _));
        UIKit.Root.HideLevel([UILevel.Default]);
        Assert.Null(Engine.Input.Hits.At(new(540, 960), out _));
        UIKit.Root.ShowAllLevels([UILevel.Default]);
        Assert.NotNull(Engine.Input.Hits.At(new(540, 960), out _));
    }

    [Fact]
    public void A_larger_reference_makes_room_on_every_level()
    {
        using var world = new PanelWorld();
        UIKit.OpenPanel("common/None.prefab");
        var level = (RectTransform)UIKit.Root.GetPanelParent(UILevel.Default);
        var screen = level.Size;
        UIKit.Root.UpdateUICamera(null, 2 * Screen.Reference);
        // Twice the reference halves the scale, so the level must double its size to cover the
        // same screen.
        Assert.Equal((2 * screen, .5f), (level.Size, level.LocalScale.X));
        Assert.NotNull(Engine.Input.Hits.At(screen - Vector2.One, out _)); // The panel still fills the screen.
    }

    [Fact]
    public void Blocks_are_counted_one_by_one_and_never_below_none()
    {
        using var world = new PanelWorld();
        var root = UIKit.Root;
        // At zero, -1 changes nothing. The 5 then adds a single block, so one step is enough to
        // get back to none.
        root.ChangeBlockClickCount(-1);
        root.ChangeBlockClickCount(5);
        Assert.Equal((1, true), (root.GetCurBlockClickCount(), IsBlocked));
        root.ChangeBlockClickCount(0);
        Assert.Equal((0, false), (root.GetCurBlockClickCount(), IsBlocked));
    }

    [Fact]
    public void A_timed_block_ends_by_itself()
    {
        using var world = new PanelWorld();
        var root = UIKit.Root;
        // With the game's clock stopped, the block can only end if its three seconds are counted
        // in unscaled time.
        Engine.Clock.Scale = 0;
        root.ChangeBlockClickCount(1);
        root.ChangeBlockClickCount(1, 3);
        root.ChangeBlockClickCount(-1); // meant for the first
        // The -1 took the untimed block, and the one that is left must still end after its own 3
        // s, between the two checks below.
        Assert.Equal(1, root.GetCurBlockClickCount());
        world.Run(2.9f);
        Assert.True(IsBlocked);
        world.Run(.2f);
        Assert.False(IsBlocked);
    }

    [Fact]
    public void Nobody_blocks_the_screen_for_good()
    {
        using var world = new PanelWorld();
        var (root, owner) = (UIKit.Root, new SceneObject("owner"));
        var block = root.BlockClicks(owner);
        root.ChangeBlockClickCount(-1); // not theirs to release
        Assert.True(IsBlocked);
        owner.Destroy();
        world.Frame();
        Assert.False(IsBlocked);
        // The block already ended with its owner, so this late release must not lower the count
        // again.
        block.Release();
        Assert.Equal(0, root.GetCurBlockClickCount());

        // This owner stays alive and never releases, and no limit is given, so the block has to
        // end by a limit of its own.
        root.BlockClicks(new SceneObject("forgetful"));
        world.Run(60);
        Assert.False(IsBlocked);
    }

    [Fact]
    public void A_block_does_not_expire_while_the_window_is_minimised()
    {
        using var world = new PanelWorld();
        UIKit.Root.BlockClicks(new SceneObject("owner"), longest: 5);
        Engine.Input.Add(new(InputKind.Hidden));
        world.Frame();
        // The 40 s hidden are far beyond the limit of 5 but must not count. Only the shown time
        // does: blocked after 4 s, free after 6.
        world.Time.Pass(40);
        Engine.Input.Add(new(InputKind.Shown));
        world.Run(4);
        Assert.True(IsBlocked);
        world.Run(2);
        Assert.False(IsBlocked);
    }
}
