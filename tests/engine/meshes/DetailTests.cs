/*
 * Checks the choice between quick and fine pictures, from the bare decision in DetailChoice to the
 * pixels that GlRenderer draws. The renderer tests use an offscreen window, run frames and compare
 * captured pixels. Setting PartSeconds to 0 spreads a fine picture over several frames, which
 * makes unfinished pictures and camera changes observable. The last test covers the culling of
 * bounds outside the view.
 */
using System.Numerics;
using SkiaSharp;

namespace Pelvane.Tests;

public class DetailTests
{
    /// <param name="frames">
    /// One character for each tenth of a second: x is a change, a dot is none, and S is a change that takes a second to render.
    /// </param>
    [Theory]
    [InlineData(true, "xx.x......", "qq.q..F...")]
    [InlineData(true, "x..x...x...", "q..q..Fq..F")]
    [InlineData(true, "S.S.S....", "q.q.q..F.")]
    [InlineData(false, "xx.x......", "FF.F......")]
    public void One_fine_picture_follows_when_a_movement_has_come_to_rest(bool isQuickInMotion, string frames, string drawn)
    {
        // The fine picture comes two tenths after the first frame without a change. In the first
        // row the last change is at .3, rest begins at .4 and F falls at .6. In the row with S a
        // second passes while rendering, but it does not count as rest, so the frame after it is
        // still empty. With quick pictures off, a change is drawn fine at once and nothing
        // follows.
        var choice = new DetailChoice();
        double now = 0;
        Assert.Equal(
            drawn,
            string.Concat(
                frames.Select(frame =>
                {
                    var detail = choice.Next(frame != '.', isQuickInMotion, now);
                    // Time moves on after the choice, so a slow picture delays the next frame and
                    // not its own.
                    now += frame == 'S' ? 1 : .1;
                    return detail switch
                    {
                        Detail.Quick => 'q',
                        Detail.Fine => 'F',
                        _ => '.',
                    };
                })
            )
        );
    }

    [Fact]
    public void A_picture_at_rest_is_the_same_whether_or_not_quick_ones_came_before()
    {
        using var window = new SdlWindow("Test", 90, 160, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        Engine.Resize(window.Picture.Size);
        Engine.Quality.Samples = 4;
        Shapes.Eye(new(0, 0, -4));
        new SceneObject("Sun").Add<Light>().Transform.LocalAngles = new(30, 0, 0);
        var wall = Shapes.Show(new(0, 0, 1.5f), new Material(SurfaceShaders.Lit));
        wall.Transform.LocalScale = new(9);
        // The wall shows the square's shadow and casts none itself, so any contrast comes from the
        // square.
        wall.CastsShadow = false;
        var square = Shapes.Show(default, new Material(SurfaceShaders.Unlit));
        // An empty coarse mesh makes the square and its shadow disappear from quick pictures,
        // which lets Contrast tell the two kinds apart.
        square.Coarse = new([], []);

        var fine = TurnedTo(20, frames: 1);
        var away = TurnedTo(60, frames: 1);
        Engine.Quality.IsQuickInMotion = true;
        var quick = TurnedTo(20, frames: 1);
        Assert.InRange(Contrast(quick), 0, 20); // Neither the fine square nor its shadow is drawn.
        Assert.InRange(Contrast(fine), 50, 255);
        // The angle is 20 already, so these frames are rest, and the fine picture must match the
        // first one pixel for pixel.
        Assert.Equal(fine, TurnedTo(20, frames: 30));
        Assert.NotEqual(fine, away);

        ((GlMeshPainter)renderer.Meshes).PartSeconds = 0; // Now each frame draws one mesh of a fine picture.
        Assert.NotEqual(away, TurnedTo(60, frames: 12)); // It is not finished when the square turns again.
        // Nothing of the half-drawn picture at 60 degrees may remain in this one.
        Assert.Equal(fine, TurnedTo(20, frames: 30));
        Assert.Equal(0, world.Errors);

        static int Contrast(SKColor[] pixels) => pixels.Max(static p => p.Red) - pixels.Min(static p => p.Red);

        SKColor[] TurnedTo(float degrees, int frames)
        {
            square.Transform.LocalAngles = new(0, 0, degrees);
            world.Frame(frames);
            using var picture = renderer.Capture();
            return picture.Pixels;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_last_camera_is_seen_until_the_first_picture_of_the_next_is_finished(bool isResized)
    {
        using var window = new SdlWindow("Test", 90, 160, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        Engine.Resize(window.Picture.Size);
        Engine.Quality.IsQuickInMotion = true;
        ((GlMeshPainter)renderer.Meshes).PartSeconds = 0; // Each frame draws one mesh.
        for (int i = 0; i < 3; i++)
            Shapes.Show(new(0, 0, i), new Material(SurfaceShaders.Unlit));
        var last = Shapes.Eye(new(0, 0, -4));
        last.Background = new(1, 0, 0, 1);
        world.Frame();
        // The old camera is switched off before the change, so its red background must come from
        // the picture already drawn.
        last.Object.SetActive(false);
        var next = Shapes.Eye(new(1, 0, -4));
        next.Background = new(0, 0, 1, 1);

        var wait = renderer.Meshes.HandOver(last, next);
        int frames = 0;
        // Until the wait is over, no frame may show the new camera's blue or a part of its
        // picture.
        for (; !wait.IsOver; frames++)
        {
            world.Frame();
            Assert.Equal(SKColors.Red, Corner());
            if (isResized && frames == 1)
                Engine.Quality.RenderScale = .5f; // The camera's image gets another size.
        }
        world.Frame();
        Assert.Equal(SKColors.Blue, Corner());
        Assert.InRange(frames, isResized ? 2 : 4, 10);
        Assert.Equal(0, world.Errors);

        SKColor Corner()
        {
            using var picture = renderer.Capture();
            return picture.GetPixel(0, 0);
        }
    }

    /// <summary>
    /// The cube spans reach to each side of its centre. At (2, 5) it begins at x = 1, and the view
    /// at z = 6 is about 1.95 wide to each side, so it is partly visible. The cube of reach 100
    /// surrounds the camera: no corner lies in the view, yet it must be kept.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 1, false)]
    [InlineData(9, 5, 1, true)]
    [InlineData(0, -5, 1, true)]
    [InlineData(2, 5, 1, false)]
    [InlineData(0, 0, 100, false)]
    public void Only_what_lies_wholly_beside_or_behind_the_view_is_left_out(float x, float z, float reach, bool isLeftOut) =>
        Assert.Equal(
            isLeftOut,
            new Bounds(new(-reach), new(reach)).IsOutsideFrustum(
                Matrix4x4.CreateTranslation(x, 0, z) * Projections.Perspective(60, 9 / 16f, .1f, 50)
            )
        );
}
