/*
 * Draws the same small offscreen scene again and again and compares the pixels, so the engine's
 * effects and edge smoothing are checked by what they do to a picture. The constructor builds
 * window, renderer, world, camera and square in that order, and each test changes Engine.Quality,
 * a volume or the camera before it calls Draw. xUnit makes a new instance for every test case, so
 * Dispose closes each case with a check that the world counted no errors. The tests read a few
 * chosen pixels or sum up the difference of whole pictures.
 */
using System.Numerics;
using SkiaSharp;

namespace Pelvane.Tests;

/// <summary>Compares rendered pixels with and without the effects. A white square stands before a red ground.</summary>
public sealed class PostProcessingTests : IDisposable
{
    const int Width = 90,
        Height = 160;
    static readonly SKColor ground = new(128, 26, 26);

    readonly SdlWindow window = new("Test", Width, Height, offscreen: true, waitsForDisplay: false);
    readonly GlRenderer renderer;
    readonly TestWorld world;
    readonly Camera eye;
    readonly MeshRenderer square;

    public PostProcessingTests()
    {
        renderer = new(window.Gl, window);
        world = new(o => o with { Renderer = renderer });
        Engine.Resize(window.Picture.Size);
        eye = Shapes.Eye(new(0, 0, -2));
        // The channels are bytes divided by 255, so that a frame without effects gives exactly the
        // bytes of ground again, which the camera test compares for equality.
        eye.Background = new(ground.Red / 255f, ground.Green / 255f, ground.Blue / 255f);
        square = Shapes.Show(default, new Material(SurfaceShaders.Unlit));
    }

    public void Dispose()
    {
        Assert.Equal(0, world.Errors);
        world.Dispose();
        renderer.Dispose();
        window.Dispose();
    }

    SKColor[] Draw(int frames = 1)
    {
        world.Frame(frames);
        using var picture = renderer.Capture();
        return picture.Pixels;
    }

    /// <summary>
    /// Pixels lie row by row: 80 * 90 + 45 = 7245 is the middle of the picture.
    /// </summary>
    static SKColor Centre(SKColor[] pixels) => pixels[Height / 2 * Width + Width / 2];

    /// <summary>
    /// The same column at a quarter of the height, 40 * 90 + 45 = 3645, where the ground shows and
    /// the glow of the square can reach.
    /// </summary>
    static SKColor BesideSquare(SKColor[] pixels) => pixels[Height / 4 * Width + Width / 2];

    static SKColor Corner(SKColor[] pixels) => pixels[0];

    [Fact]
    public void Each_effect_of_the_volume_shows_until_it_is_switched_off()
    {
        var plain = Draw();
        Engine.Quality.PostProcessing = true;
        var volume = new SceneObject("Volume").Add<Volume>();
        // A volume without effects must leave every pixel as it was, even with post-processing on.
        Assert.Equal(plain, Draw());

        var bloom = volume.Object.Add<Bloom>();
        var glowing = Draw();
        // The ground's green is 26, so the glow has to lift it to at least 31 without washing it
        // out.
        Assert.InRange(BesideSquare(glowing).Green, ground.Green + 5, 200);
        Assert.Equal(SKColors.White, Centre(glowing));
        bloom.Enabled = false;
        Assert.Equal(plain, Draw());

        var vignette = volume.Object.Add<Vignette>();
        var framed = Draw();
        Assert.InRange(Corner(framed).Red, 20, ground.Red - 10);
        Assert.Equal(SKColors.White, Centre(framed));
        vignette.Enabled = false;

        var colours = volume.Object.Add<ColorAdjustments>();
        colours.Saturation = -100;
        var grey = Corner(Draw());
        // Equal channels mean no colour is left. A grey above 26 shows that the strong red had its
        // share in it.
        Assert.True(grey.Red == grey.Green && grey.Green == grey.Blue && grey.Red > ground.Green, $"{grey}");
        colours.PostExposure = 1;
        Assert.InRange(Corner(Draw()).Red, grey.Red + 5, 255);

        // The colour adjustments are still enabled here, so only the volume's own switch, and
        // later the quality setting, can bring the plain picture back.
        volume.Enabled = false;
        Assert.Equal(plain, Draw());
        volume.Enabled = true;
        Engine.Quality.PostProcessing = false;
        Assert.Equal(plain, Draw());
    }

    [Fact]
    public void Colour_grading_leaves_a_transparent_background_transparent()
    {
        eye.Background = Color.Clear;
        Engine.Quality.PostProcessing = true;
        new SceneObject("Volume").Add<Volume>().Object.Add<ColorAdjustments>().Contrast = -60;
        var flat = Draw();
        Assert.Equal(SKColors.Black, Corner(flat));
        // Less contrast pulls the white square down from 255. The same grading would lift a black
        // corner, which must stay black.
        Assert.InRange(Centre(flat).Red, 150, 210);
    }

    [Fact]
    public void A_camera_can_keep_the_effects_that_it_has()
    {
        Engine.Quality.PostProcessing = true;
        var vignette = new SceneObject("Volume").Add<Volume>().Object.Add<Vignette>();
        var framed = Draw();
        // The camera has taken up the vignette in the frame before. From here it keeps that state
        // until UpdateVolumeStack is called, so switching the effect off is not seen at first.
        eye.FollowsVolumes = false;
        vignette.Enabled = false;
        Assert.Equal(framed, Draw());
        eye.UpdateVolumeStack();
        Assert.Equal(ground, Corner(Draw()));
    }

    [Theory]
    [InlineData(AntialiasingMode.FXAA)]
    [InlineData(AntialiasingMode.SMAA)]
    [InlineData(AntialiasingMode.TAA)]
    public void Slanted_edges_become_smoother(AntialiasingMode mode)
    {
        square.Transform.LocalAngles = new(0, 0, 8);
        Engine.Quality.Samples = 4;
        var smooth = Draw();
        Engine.Quality.Samples = 1;
        // The picture with 4 samples serves as the measure. The distance of the untreated edge
        // from it is what the mode must bring below 60 %.
        int jagged = Difference(Draw(), smooth);
        Engine.Quality.Antialiasing = mode;
        // TAA gathers its result over several frames, so one frame would not be enough to judge
        // it.
        int left = Difference(Draw(frames: 40), smooth);
        Assert.True(left < jagged * .6, $"{left} of {jagged}");

        // At rest, nothing is drawn any more.
        var picture = renderer.Meshes.Render(eye);
        // The number is read before the 40 frames, for a later call could return the same picture
        // with a higher version.
        int version = picture.Version;
        world.Frame(40);
        Assert.Equal(version, renderer.Meshes.Render(eye).Version);
    }

    /// <summary>
    /// Green tells white (255) from ground (26) by 229 a pixel, red only by 127.
    /// </summary>
    static int Difference(SKColor[] one, SKColor[] other) => one.Zip(other, static (a, b) => Math.Abs(a.Green - b.Green)).Sum();
}
