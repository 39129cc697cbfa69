/*
 * Draws small scenes with the real renderer into an offscreen window of 90 by 160 pixels and
 * checks single pixels of the captured picture. The window, the renderer and the world are made in
 * that order, since each needs the one before, and the using declarations release them in reverse.
 * Local functions run a frame first and then capture it, so a test only changes the scene and asks
 * for a colour.
 */
using System.Numerics;
using SkiaSharp;

namespace Pelvane.Tests;

/// <summary>Tests the rendered pixels in an offscreen window.</summary>
public class PictureTests
{
    /// <summary>
    /// Unlit paint reaches the screen without shading, so a test can expect the exact colour.
    /// </summary>
    static Material Paint(Vector3 colour)
    {
        var paint = new Material(SurfaceShaders.Unlit);
        paint.Set("_Color", new Vector4(colour, 1));
        return paint;
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(4, .5f)]
    public void Up_is_up_near_hides_far_and_every_change_shows(int samples, float scale)
    {
        using var window = new SdlWindow("Test", 90, 160, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        Engine.Resize(window.Picture.Size);
        Engine.Quality.Samples = samples;
        Engine.Quality.RenderScale = scale;
        var eye = Shapes.Eye(new(0, 0, -4));
        eye.Background = Color.Black;
        Shapes.Show(new(.6f, 1, 0), Paint(Vector3.UnitX));
        // From z = -4, this square shrinks to 4/5 on the plane z = 0 and covers x from .08 to .88
        // and y from .4 to 1.2. It therefore lies behind the point (.6, 1) too, and only depth
        // keeps it hidden.
        Shapes.Show(new(.6f, 1, 1), Paint(Vector3.UnitZ));
        var moving = Shapes.Show(new(-.6f, -1, 0), Paint(Vector3.UnitY));

        Assert.Equal(SKColors.Red, At(.6f, 1));
        Assert.Equal(SKColors.Lime, At(-.6f, -1));
        Assert.Equal(SKColors.Black, At(-.6f, 1));

        moving.Transform.Position = new(-.6f, 1, 0);
        Assert.Equal(SKColors.Lime, At(-.6f, 1));
        Assert.Equal(0, world.Errors);

        SKColor At(float x, float y)
        {
            world.Frame();
            using var picture = renderer.Capture();
            var place = eye.ToViewport(new(x, y, 0));
            // The viewport runs from 0 to 1 with y upwards, but the rows of a bitmap run
            // downwards, so y is turned over.
            return picture.GetPixel((int)(place.X * 90), (int)((1 - place.Y) * 160));
        }
    }

    [Fact]
    public void An_image_that_the_graphics_card_refuses_does_not_end_the_game()
    {
        using var window = new SdlWindow("Test", 90, 160, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        Shapes.Eye().Target = new(1 << 20, 1 << 20);
        world.Frame(3);
        // Three frames meet the same refused image of 1,048,576 pixels a side, yet only one error
        // may be counted.
        Assert.Equal(1, world.Errors);
    }

    [Fact]
    public void A_bright_window_shines_on_rounded_paint_but_does_not_bleach_a_flat_wall()
    {
        using var window = new SdlWindow("Test", 90, 160, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        Engine.Resize(window.Picture.Size);
        var bright = Enumerable.Repeat((Half)8, LightProbe.PixelCount(1, 1) * 3).ToArray();
        var soft = new Vector3[LightProbe.HarmonicCount];
        // Only the first harmonic is set, so the soft light is the same from all directions.
        soft[0] = Vector3.One;
        new SceneObject("Room").Add<AmbientLight>().Probe = new(1, 1, bright, soft);
        var paint = new Material(SurfaceShaders.Lit);
        paint.SetKeyword("COATED", on: true);
        paint.Set("_Color", new Vector4(.5f, .02f, .02f, 1));
        paint.Set("_Coat", 1f);
        const float height = 3; // Low surfaces lie in their own shadow.
        Shapes.Eye(new(0, height, -2));
        var wall = Shapes.Show(new(0, height, 0), paint);

        var flat = Middle();
        // Tilts the normals outwards at the corners, for example to (-1, -1, -1) / √3 at the lower
        // left. In the middle they still point along -z, so what changes at the tested pixel is
        // how the normals turn around it.
        wall.Mesh!.SetVertices([
            .. wall.Mesh.Vertices.ToArray().Select(static v => v with { Normal = Vector3.Normalize(v.Position * 2 - Vector3.UnitZ) }),
        ]);
        var round = Middle();

        Assert.True(flat.Red > flat.Blue * 1.8f && round.Blue > flat.Blue * 1.5f, $"{flat}, rounded {round}");
        Assert.Equal(0, world.Errors);

        SKColor Middle()
        {
            world.Frame();
            using var picture = renderer.Capture();
            return picture.GetPixel(45, 80);
        }
    }
}
