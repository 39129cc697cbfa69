/*
 * Checks animation clips and particles by running a TestWorld for a set time and reading the
 * results from the scene. Clips are written as XML in the tests, read by ClipReader and handed to
 * a ClipPlayer, which moves the objects that the tracks name and calls methods on its own object's
 * components.
 */
using System.Text;

namespace Pelvane.Tests;

public class ClipTests
{
    /// <summary>
    /// Receives the clip's event: call="Open" reaches this method by its name, so the two must be
    /// renamed together.
    /// </summary>
    sealed class Box : Component
    {
        public readonly List<int> Opened = [];

        public void Open(int lid) => Opened.Add(lid);
    }

    static Clip Clip(string text) => ClipReader.Read("clips/pop", Encoding.UTF8.GetBytes(text));

    [Fact]
    public void Clips_run_side_by_side_keep_their_end_and_call_their_methods_once()
    {
        using var world = new TestWorld();
        var box = new SceneObject("box").Add<Box>();
        var lid = new SceneObject("lid", box.Transform);
        var player = box.Object.Add<ClipPlayer>();
        player.Add(
            Clip("""<Clip><Track object="lid" property="x" keys="0=0 1=4" ease="Linear"/><Event at="0.5" call="Open" value="2"/></Clip>"""),
            "slide"
        );
        player.Add(Clip("""<Clip><Track object="lid" property="scale" keys="0=1 0.5=3"/></Clip>"""), "grow");
        player.Play("slide");
        player.Play("grow");
        world.Run(.25f);
        // A quarter of the way from 0 to 4 is 1, and the event at 0.5 is not yet due.
        Assert.Equal(1, lid.Transform.LocalPosition.X, 1);
        Assert.Empty(box.Opened);
        world.Run(2);
        Assert.Equal((4, 3), (lid.Transform.LocalPosition.X, lid.Transform.LocalScale.X));
        Assert.Equal([2], box.Opened);
        Assert.False(player.IsPlaying());
    }

    /// <summary>
    /// Half-way through, a single number for "turn" is about z, but for "scale" it holds for all
    /// three axes. An ease in a key goes before that of the track: InQuad gives 0.5 * 0.5 * 40 =
    /// 10, where Linear would give 20.
    /// </summary>
    [Theory]
    [InlineData("turn", "0=0 1=40", 0, 0, 20)]
    [InlineData("turn", "0=0 1=40,0,0", 20, 0, 0)]
    [InlineData("turn", "0=0 1=0,40,0/InQuad", 0, 10, 0)]
    [InlineData("scale", "0=1 1=3,5,7", 2, 3, 4)]
    public void A_key_has_its_own_axes_and_ease(string property, string keys, float x, float y, float z)
    {
        using var world = new TestWorld();
        var player = new SceneObject("lid").Add<ClipPlayer>();
        player.Add(Clip($"""<Clip><Track property="{property}" keys="{keys}" ease="Linear"/></Clip>"""));
        player.ShowAt("pop", .5f);
        var shown = property == "turn" ? player.Transform.LocalAngles : player.Transform.LocalScale;
        Assert.Equal(0, (shown - new System.Numerics.Vector3(x, y, z)).Length(), 2);
    }

    [Fact]
    public void Particles_end_after_their_life_and_start_anew_when_shown_again()
    {
        using var world = new TestWorld();
        var dust = new SceneObject("dust").Add<Particles>();
        dust.Burst = 20;
        dust.Duration = .1f;
        dust.Life = new(.3f, .5f);
        world.Frame();
        Assert.Equal(20, dust.Count);
        // The burst lasts .1 and the longest life is .5, so after .6 more seconds no particle can
        // be left.
        world.Run(.6f);
        Assert.True(dust.IsDone);
        dust.Object.SetActive(false);
        dust.Object.SetActive(true);
        world.Frame();
        Assert.Equal(20, dust.Count);
    }
}
