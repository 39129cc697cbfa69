using System.Numerics;
using SkiaSharp;

namespace Pelvane.Tests;

/// <summary>Tests the rendered pixels in an offscreen window.</summary>
public class PictureTests
{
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
        Assert.Equal(1, world.Errors);
    }
}
