/*
 * Draws a scene, changes an option or a part of the scene, draws again and compares the pixels.
 * xUnit makes a new instance for each test case, so the window, the renderer and the world in the
 * fields are never shared between cases. Draw runs one frame and returns its pixels row by row
 * from the top left, which is why the tests reach the middle at Height / 2 * Width + Width / 2.
 * Dispose also fails a test whose world counted an error.
 */
using System.Numerics;
using SkiaSharp;

namespace Pelvane.Tests;

/// <summary>Compares the pixels that the renderer's options give.</summary>
public sealed class RenderingOptionTests : IDisposable
{
    const int Width = 90,
        Height = 160;

    readonly SdlWindow window = new("Test", Width, Height, offscreen: true, waitsForDisplay: false);
    readonly GlRenderer renderer;
    readonly TestWorld world;

    /// <summary>
    /// The renderer needs the window's GL context and the world needs the renderer, so they are
    /// made in this order and disposed in reverse.
    /// </summary>
    public RenderingOptionTests()
    {
        renderer = new(window.Gl, window);
        world = new(o => o with { Renderer = renderer });
        Engine.Resize(window.Picture.Size);
    }

    public void Dispose()
    {
        Assert.Equal(0, world.Errors);
        world.Dispose();
        renderer.Dispose();
        window.Dispose();
    }

    SKColor[] Draw()
    {
        world.Frame();
        using var picture = renderer.Capture();
        return picture.Pixels;
    }

    static Material Paint(Vector4 colour)
    {
        var paint = new Material(SurfaceShaders.Unlit);
        paint.Set("_Color", colour);
        return paint;
    }

    [Fact]
    public void Batched_materials_give_the_same_picture()
    {
        Shapes.Eye(new(0, 0, -5));
        var red = Paint(new(1, 0, 0, 1));
        // The squares are 1 high and 1.1 apart, so they do not touch. Each has its own copy of the
        // red material, which gives the renderer separate but like materials to batch.
        var copies = Enumerable.Range(0, 4).Select(i => Shapes.Show(new(0, i * 1.1f - 1.6f, 0), new Material(red))).ToList();
        // One copy differs through its own material and the next through Overrides, so batching
        // must keep both kinds of difference.
        copies[1].Materials[0].Set("_Color", new Vector4(0, 1, 0, 1));
        copies[2].Overrides = Paint(new(0, 0, 1, 1));

        var batched = Draw();
        Engine.Quality.BatchesMaterials = false;
        copies[0].Materials[0].Set("_Unused", 1f); // Any change makes the camera draw again.
        Assert.Equal(batched, Draw());
        Assert.Equal(4, batched.Distinct().Count()); // the three colours and the ground
    }

    /// <summary>Creates a see-through material that swaps the colours of what lies behind it.</summary>
    static Material Swapping()
    {
        // Reading .brg turns red (1, 0, 0) into (0, 1, 0), so a test that sees lime knows that the
        // shader has read the red wall behind it.
        SurfaceShaders.Add(
            "Swapped",
            new(
                "uniform sampler2D opaque; void surface(inout Surface s) { s.colour = texture(opaque, imagePixel() / pixels).brg; }",
                SurfaceShaders.Plain()
            )
            {
                IsLit = false,
            }
        );
        // The shader's "opaque" image depends on this option, so the helper switches it on for its
        // caller.
        Engine.Quality.CopiesOpaqueImage = true;
        // The transparent queue puts the surface after the opaque ones, whose image it reads.
        return new("Swapped") { Queue = Material.TransparentQueue };
    }

    [Fact]
    public void See_through_surfaces_can_read_what_lies_behind_them()
    {
        Shapes.Eye(new(0, 0, -1));
        Engine.Quality.Samples = 4;
        Shapes.Show(new(0, 0, 1), Paint(new(1, 0, 0, 1))).Transform.LocalScale = new(9);
        Shapes.Show(default, Swapping());
        var picture = Draw();
        Assert.Equal(SKColors.Lime, picture[Height / 2 * Width + Width / 2]);
        Assert.Equal(SKColors.Red, picture[0]);

        // Without the copy, the same surface must no longer turn the wall lime, which proves that
        // the first result came from the copy.
        Engine.Quality.CopiesOpaqueImage = false;
        Assert.NotEqual(SKColors.Lime, Draw()[Height / 2 * Width + Width / 2]);
    }

    [Fact]
    public void A_snapshot_drawn_in_strips_equals_the_picture_drawn_at_once()
    {
        var eye = Shapes.Eye(new(0, 0, -4));
        Engine.Quality.Samples = 4;
        Engine.Quality.PostProcessing = true;
        var volume = new SceneObject("Volume").Add<Volume>().Object;
        // Bloom spreads light over neighbouring pixels and a vignette depends on the distance from
        // the middle of the picture, so both would show a seam if a strip were treated as a
        // picture of its own.
        volume.Add<Bloom>();
        volume.Add<Vignette>();
        for (int i = 0; i < 6; i++)
        {
            var shape = Shapes.Show(new(0, i * .8f - 2, 1), Paint(new(1, i / 5f, 0, 1)));
            // Slanted edges cross the borders of the strips at different angles.
            shape.Transform.LocalAngles = new(0, 0, i * 13);
        }
        Shapes.Show(default, Swapping()).Transform.LocalScale = new(.5f, 4, 1);

        using var snapshot = renderer.Meshes.TakeSnapshot(eye);
        using var inStrips = snapshot.Read();
        // The snapshot chooses its own size, so it is taken first and the whole picture is then
        // scaled to match. A snapshot 360 pixels wide would give a scale of 4. The cast avoids a
        // division of integers.
        Engine.Quality.RenderScale = inStrips.Width / (float)Width;
        using var atOnce = renderer.Meshes.Read((RenderTexture)renderer.Meshes.Render(eye))!;
        Assert.Equal(atOnce.Info, inStrips.Info);
        // The driver rounds the edges of a strip's triangles in its own way, which may move single samples.
        int different = atOnce.Bytes.Zip(inStrips.Bytes).Count(static pair => Math.Abs(pair.First - pair.Second) > 1);
        // A byte may be off by 1 without being counted, and at most one byte in 10,000 may differ
        // by more.
        Assert.InRange(different, 0, atOnce.ByteCount / 10000);
    }

    [Fact]
    public void A_snapshot_leaves_the_image_of_a_render_texture_alone()
    {
        Shapes.Show(default, Paint(new(1, 0, 0, 1)));
        var eye = Shapes.Eye(new(0, 0, -1));
        eye.Target = new(8, 8);
        world.Frame();
        // Neither the snapshot nor the compiling of shaders with white paint may write into the
        // camera's target, which has held the red square since the frame above.
        renderer.Meshes.TakeSnapshot(eye).Dispose();
        renderer.Meshes.PrecompileShaders(eye, [Paint(Vector4.One)]);
        var screen = new SceneObject("screen", TestWorld.Canvas().Transform).Add<RawImage>();
        screen.Rect.SizeDelta = Screen.Reference;
        screen.Texture = eye.Target;
        Assert.Equal(SKColors.Red, Draw()[Height / 2 * Width + Width / 2]);
    }

    [Fact]
    public void A_render_texture_belongs_to_whoever_made_it()
    {
        var eye = Shapes.Eye();
        RenderTexture first = new(8, 8),
            second = new(8, 8);
        eye.Target = first;
        // A frame is drawn with each target, so the renderer has really used the first before it
        // is replaced.
        world.Frame();
        eye.Target = second;
        world.Frame();
        Assert.False(first.Destroyed);
    }

    /// <summary>Creates a material with stored light that asks for the sun's shadows itself, as roads and walls do.</summary>
    static Material Sunlit()
    {
        SurfaceShaders.Add(
            "Sunlit",
            new("void surface(inout Surface s) { s.colour = vec3(sunlight(s.normal, 1.0)); }", SurfaceShaders.Plain())
        );
        // The shader writes the sunlight as grey, so shadows can be read from the red channel as
        // with the lit material.
        var sunlit = new Material("Sunlit");
        sunlit.SetKeyword("STORED_LIGHT", on: true);
        return sunlit;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_second_shadow_map_sharpens_the_shadows_near_the_camera(bool hasStoredLight)
    {
        Shapes.Eye(new(0, 0, -2));
        var dark = new SceneObject("Ambient").Add<AmbientLight>();
        dark.Sky = dark.Ground = new(.05f);
        var sun = new SceneObject("Sun").Add<Light>();
        sun.Transform.LocalAngles = new(0, 40, 0);
        var wall = Shapes.Show(new(0, 0, 1), hasStoredLight ? Sunlit() : new Material(SurfaceShaders.Lit));
        wall.Transform.LocalScale = new(40);
        // Only the thin pole and the far square are to cast shadows, so that the wall shows
        // nothing but theirs.
        wall.CastsShadow = false;
        // A pole .05 wide is easily blurred away in a coarse shadow map. The sun is turned by 40
        // degrees, so at the wall, 1 metre behind, the shadow lies about tan 40° = .84 to the side
        // and is not hidden by the pole.
        Shapes.Show(new(0, 0, 0), new Material(SurfaceShaders.Lit)).Transform.LocalScale = new(.05f, 9, 1);
        Shapes.Show(new(0, 500, 0), new Material(SurfaceShaders.Lit)); // The shadow map now has to reach far.
        int soft = Darkest();
        Engine.Quality.ShadowCascades = 2;
        int sharp = Darkest();
        Assert.True(sharp < soft - 10, $"{sharp}, before {soft}");

        // Takes the darkest red in the right half of the middle row. The first 5 columns are
        // skipped to leave out the pole itself, which stands in the middle.
        int Darkest() => Draw()[(Height / 2 * Width)..(Height / 2 * Width + Width)].Skip(Width / 2 + 5).Min(static pixel => pixel.Red);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(180)]
    public void An_open_sheet_casts_its_shadow_in_a_quick_picture_too_whichever_side_faces_the_sun(float degrees)
    {
        Engine.Quality.IsQuickInMotion = true;
        Shapes.Eye(new(0, 0, -2));
        new SceneObject("Sun").Add<Light>().Transform.LocalAngles = new(0, 40, 0);
        var wall = Shapes.Show(new(0, 0, 1), new Material(SurfaceShaders.Lit));
        wall.Transform.LocalScale = new(40);
        wall.CastsShadow = false;
        // The wall is 2 metres behind the sheet, so the shadow moves by 2 * tan 40° = 1.68 from x
        // = -2 to about -.3, near the middle of the view. The sheet has only one face, and turning
        // it by 180 degrees shows the sun the other side.
        var sheet = Shapes.Show(new(-2, 0, -1), new Material(SurfaceShaders.Lit));
        sheet.Transform.LocalAngles = new(0, degrees, 0);
        var pixels = Draw();
        // Without a shadow the wall would be lit almost evenly, so a wide gap between the
        // brightest and the darkest pixel stands for the shadow.
        Assert.True(pixels.Max(static pixel => pixel.Red) > pixels.Min(static pixel => pixel.Red) + 50);
    }

    [Fact]
    public void A_lightmap_lights_the_part_that_it_is_told_to()
    {
        Shapes.Eye(new(0, 0, -1));
        var stored = new Material(SurfaceShaders.Lit);
        stored.SetKeyword("STORED_LIGHT", on: true);
        var wall = Shapes.Show(default, stored);
        wall.Transform.LocalScale = new(9);
        var plain = Draw();
        using var map = new SKBitmap(new SKImageInfo(2, 1, SKColorType.Rgba8888, SKAlphaType.Premul));
        map.SetPixel(0, 0, SKColors.White);
        map.SetPixel(1, 0, SKColors.Black);
        new SceneObject("Light").Add<Lightmaps>().Maps = [new(map.Copy(), "room")];
        // Maps alone change nothing as long as the wall has no index into them.
        Assert.Equal(plain, Draw());

        wall.LightmapIndex = 0;
        // A scale of zero makes the whole wall read a single place of the map. Of the two pixels,
        // .25 is the middle of the white one and .75 that of the black one.
        wall.LightmapScaleOffset = new(0, 0, .25f, .5f);
        Assert.Equal(plain, Draw());
        wall.LightmapScaleOffset = new(0, 0, .75f, .5f);
        Assert.Equal([SKColors.Black], Draw().Distinct());
    }

    [Fact]
    public void What_opaque_UI_covers_is_drawn_only_when_it_is_uncovered()
    {
        var eye = Shapes.Eye(new(0, 0, -1));
        Shapes.Show(default, Paint(Vector4.One)).Transform.LocalScale = new(9);
        int version = Version();
        var area = new SceneObject("Covered", TestWorld.Canvas().Transform).Add<OpaqueArea>();
        area.Rect.SizeDelta = new(400);
        world.Frame();
        Assert.Equal(version, Version()); // An image that shows too much can stay.

        // A change of the camera forces a new image, and only then is the covered part left out.
        eye.FieldOfView++;
        var covered = Draw();
        Assert.Equal(SKColors.Black, covered[Height / 2 * Width + Width / 2]);
        Assert.Equal(SKColors.White, covered[0]);

        area.Object.SetActive(false);
        // Uncovering must itself cause a new image, because the present one has a hole.
        Assert.Equal([SKColors.White], Draw().Distinct());

        // Renders the camera if needed. An unchanged version means that the earlier image was
        // kept.
        int Version() => renderer.Meshes.Render(eye).Version;
    }
}
