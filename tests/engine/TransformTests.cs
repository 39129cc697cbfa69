/*
 * Checks the poses of Transform and RectTransform: changing parents, converting angles, looking at
 * a target, and laying out rectangles by anchors and pivot. A test sets a pose, performs one
 * operation and compares world values from before and after, mostly through Near, which forgives
 * rounding. Scene objects are made while a TestWorld is alive, and the rectangle tests also need a
 * canvas as the root of their layout.
 */
using System.Numerics;

namespace Pelvane.Tests;

public class TransformTests
{
    static void Near(Vector3 expected, Vector3 found) =>
        Assert.True(Vector3.Distance(expected, found) < 1e-3f, $"expected {expected}, found {found}");

    [Fact]
    public void Reparenting_under_a_turned_and_scaled_parent_keeps_the_pose()
    {
        using var world = new TestWorld();
        var parent = new SceneObject("Parent").Transform;
        parent.Position = new(3, -2, 5);
        parent.LocalAngles = new(20, 130, 40);
        // The scale is the same on all axes, so the child's world pose can be expressed exactly
        // under the turned parent. To keep a world scale of 1, its local scale has to become one
        // half.
        parent.LocalScale = new(2);
        var child = new SceneObject("Child").Transform;
        child.Position = new(1, 2, 3);
        child.LocalAngles = new(10, 20, 30);

        child.SetParent(parent);

        Near(new(1, 2, 3), child.Position);
        Near(new(10, 20, 30), child.WorldAngles);
        Near(Vector3.One, child.WorldScale);
        child.SetParent(null);
        Near(new(1, 2, 3), child.Position);

        // Without a parent, the local position equals the world position (1, 2, 3). With keepWorld
        // off these numbers stay as they are and are read relative to the new parent, so the child
        // moves in the world.
        child.SetParent(parent, keepWorld: false);
        Near(new(1, 2, 3), child.LocalPosition);
    }

    /// <summary>
    /// Near compares plain numbers, so an equal rotation written differently fails: 350 may not
    /// return as -10, nor a yaw of 200 as pitch 180, yaw 20, roll 180.
    /// </summary>
    [Theory]
    [InlineData(30, 0, 0)]
    [InlineData(0, 200, 0)]
    [InlineData(350, 10, 359)]
    [InlineData(80, 300, 45)]
    public void Angles_come_back_as_they_were_set(float pitch, float yaw, float roll) =>
        Near(new(pitch, yaw, roll), Angles.Of(Angles.ToRotation(new(pitch, yaw, roll))));

    [Fact]
    public void Positive_pitch_looks_down_and_look_at_faces_the_target()
    {
        using var world = new TestWorld();
        var eye = new SceneObject("Eye").Transform;
        eye.LocalAngles = new(30, 0, 0);
        Assert.True(eye.Forward.Y < 0);
        eye.Position = new(0, 5, 0);
        // Eye and target are both at height 5, so the direction is exactly +X. The earlier pitch
        // of 30 must vanish, or Up would be tilted.
        eye.LookAt(new(10, 5, 0));
        Near(Vector3.UnitX, eye.Forward);
        Near(Vector3.UnitY, eye.Up);
    }

    [Fact]
    public void A_rectangle_follows_its_anchors_and_a_new_pivot_does_not_move_it()
    {
        using var world = new TestWorld(o => o with { Shape = new(9, 20) });
        var canvas = TestWorld.Canvas();
        var r = (RectTransform)new SceneObject("Bar", canvas.Transform).Transform;
        r.Stretch(left: 10, top: 20, right: 30, bottom: 2300);
        // The canvas is 1080 by 2400 here: 1080 - 10 - 30 = 1040 and 2400 - 20 - 2300 = 80. The
        // position is that of the pivot in the middle, measured from the bottom left.
        Assert.Equal(new Vector2(1040, 80), r.Size);
        Near(new(10 + 520, 2300 + 40, 0), r.Position);

        // With a turned rectangle, the shift that makes up for the new pivot has to be turned too;
        // an unturned one would not show that mistake.
        r.LocalAngles = new(0, 0, 90);
        Span<Vector3> before = stackalloc Vector3[4],
            after = stackalloc Vector3[4];
        r.GetWorldCorners(before);
        r.SetPivotInPlace(new(0, 1));
        r.GetWorldCorners(after);
        for (int i = 0; i < 4; i++)
            Near(before[i], after[i]);
    }

    [Fact]
    public void A_rectangle_that_spans_its_parent_keeps_place_and_size_in_another_and_back()
    {
        using var world = new TestWorld();
        var canvas = TestWorld.Canvas();
        var home = (RectTransform)TestWorld.Box(canvas, "home", new(300, 400), new(500, 300)).Transform;
        var button = (RectTransform)new SceneObject("button", home).Transform;
        button.Stretch(10, 20, 30, 40);
        var size = button.Size;
        var position = button.Position;

        button.SetParent(canvas.Transform);
        Assert.Equal(size, button.Size);
        Near(position, button.Position);

        button.SetParent(home);
        // Widening the parent shows that the button still spans it. Had the round trip turned its
        // anchors into a fixed size, the button would not grow by 100.
        home.Size += new Vector2(100, 0);
        Assert.Equal(size + new Vector2(100, 0), button.Size);
    }
}
