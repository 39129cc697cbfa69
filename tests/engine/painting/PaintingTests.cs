/*
 * Checks the painter and the renderer of the flat user interface, mostly by comparing captured
 * pixels. The canvas measures 1080 by 1920 units with y upwards, so a window of 270 by 480 shows
 * four units in a pixel. A typical test makes a window, a renderer and a TestWorld, places boxes
 * with TestWorld.Box, runs a frame and captures it. Several tests draw the same state in two ways,
 * in parts and as a whole, and require equal bytes. Others need no window and look at vertices,
 * textures or counted decoding tasks.
 */
using System.Numerics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Pelvane.Tests;

public class PaintingTests
{
    /// <summary>The renderer redraws only the dirty rectangle, and the result must equal a full redraw.</summary>
    [Fact]
    public void A_picture_drawn_in_parts_is_the_whole_picture()
    {
        using var window = new SdlWindow("Test", 270, 480, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        // The fixed seed repeats the same boxes and changes in each run, so the frame number in a
        // failure can be reached again. Adding or moving a call to it changes everything that
        // follows.
        var chance = new Random(5);
        var canvas = TestWorld.Canvas();
        var boxes = Enumerable.Range(0, 40).Select(i => Box(canvas, i)).ToList();

        for (int frame = 0; frame < 60; frame++)
        {
            var box = boxes[chance.Next(boxes.Count)];
            // In 60 frames, each of the first four cases comes up 10 times and moving with turning
            // 20 times.
            switch (frame % 6)
            {
                case 0:
                    box.SetActive(!box.ActiveSelf);
                    break;
                case 1:
                    box.Transform.SetLast();
                    break;
                case 2:
                    box.Get<Image>()!.Material = new("ColorMatrix");
                    break;
                case 3:
                    // Puts the new box inside another one, so it is also subject to a mask, a clip
                    // area or a switched-off parent. Kind 1 adds no mask of its own.
                    boxes.Add(Box(box, 1));
                    break;
                default:
                    box.Transform.Position = new(Anywhere(), 0);
                    box.Transform.LocalAngles = new(0, 0, frame * 7);
                    break;
            }
            world.Frame();
            using var parts = renderer.Capture();
            // Draws the same painted state again over the full screen. The partial result has to
            // be captured first, because this call writes over it.
            renderer.Draw(Engine.Painter.Current, new(Vector2.Zero, Engine.Screen.Size));
            using var whole = renderer.Capture();
            Assert.True(whole.GetPixelSpan().SequenceEqual(parts.GetPixelSpan()), $"frame {frame}");
        }

        SceneObject Box(SceneObject parent, int kind)
        {
            var box = TestWorld.Box(parent, "box", Anywhere(), new(chance.Next(20, 400), chance.Next(20, 400)));
            // At an opacity of .7 the boxes beneath shine through, so a wrong order or a missed
            // box changes the pixels.
            box.Get<Image>()!.Color = new(chance.NextSingle(), chance.NextSingle(), chance.NextSingle(), .7f);
            // Of the first 40 boxes, numbers 0, 8, 16, 24 and 32 become masks, and 4, 12, 20, 28
            // and 36 become clip areas.
            if (kind % 8 == 0)
                box.Add<ShapeMask>();
            if (kind % 8 == 4)
                box.Add<ClipArea>();
            return box;
        }

        Vector2 Anywhere() => new(chance.Next(1080), chance.Next(1920));
    }

    /// <summary>In the smallest windows, the thin lines of panels cover less than a pixel.</summary>
    [Fact]
    public void A_thin_line_shows_wherever_it_lies()
    {
        const int Lines = 20;
        using var window = new SdlWindow("Test", 270, 480, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        Engine.Resize(new(270, 480));
        var canvas = TestWorld.Canvas();
        for (int i = 0; i < Lines; i++)
            TestWorld.Box(canvas, "line", new(50 + i * 49.3f, 960), new(3, 400)).Get<Image>()!.Color = new(1, 0, 0);
        world.Frame();
        using var picture = renderer.Capture();
        // Row 240 crosses the middle of the lines. The count must match exactly: a line that is
        // lost or smeared gives too few strong columns, and one that fills two gives too many.
        Assert.Equal(Lines, Enumerable.Range(0, 270).Count(x => picture.GetPixel(x, 240).Red > 200));
    }

    /// <summary>Its two dark lines are thinner than a pixel in a small window.</summary>
    [Theory, InlineData(270), InlineData(405), InlineData(540)]
    public void The_frame_of_the_keyboard_is_equally_thick_on_all_sides(int width)
    {
        using var window = new SdlWindow("Test", width, width * 16 / 9, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        Engine.Resize(new(width, width * 16 / 9));
        var canvas = TestWorld.Canvas();
        var tile = TestWorld.Box(canvas, "tile", default, new(200));
        tile.Get<Image>()!.Color = new(1, 0, 0);
        tile.Add<Choosable>();
        // The Tab key moves the choice by keyboard, which makes the frame appear around the only
        // choosable tile.
        Engine.Input.Add(new(InputKind.KeyDown, Key: new(Key.Tab)));
        for (int i = 0; i < 8; i++)
        {
            // The odd steps put the edges of the tile at other fractions of a pixel each time,
            // where rounding could make one side thicker.
            tile.Transform.Position = new(400 + i * 13.7f, 900 + i * 7.3f, 0);
            world.Frame();
            using var picture = renderer.Capture();
            // Turns canvas units into pixels. The y axis points up on the canvas and down in the
            // bitmap, so it is subtracted from the height.
            int x = (int)(tile.Transform.Position.X * width / 1080),
                y = picture.Height - (int)(tile.Transform.Position.Y * width / 1080);
            string[] sides = [Lines(-1, 0), Lines(1, 0), Lines(0, -1), Lines(0, 1)];
            Assert.Contains("yellow", sides[0]);
            // The four descriptions must be the same text, which compares the order and the
            // thickness of the lines at once.
            Assert.Single(sides.Distinct());

            // Walks from the middle of the tile towards one side and names the pixels of the
            // frame. The walk of width / 4 pixels equals 270 units and so passes the edge of the
            // tile at 100. The red of the tile and the black beyond it are dropped, which leaves a
            // text such as "dark yellow yellow dark" with one word a pixel.
            string Lines(int right, int down) =>
                string.Join(
                    ' ',
                    Enumerable
                        .Range(0, width / 4)
                        .Select(step => picture.GetPixel(x + right * step, y + down * step))
                        .Where(pixel => pixel.Alpha > 0 && pixel is not { Red: > 200, Green: < 50 })
                        .Select(pixel =>
                            pixel.Green > 150 ? "yellow"
                            : pixel.Red > 10 ? "dark"
                            : ""
                        )
                        .Where(line => line != "")
                );
        }
    }

    /// <summary>Of a small change only its pixels go to the window, which must then hold the rest of the picture from before.</summary>
    [Fact]
    public unsafe void The_window_holds_the_whole_picture_after_a_small_change()
    {
        using var window = new SdlWindow("Test", 270, 480, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        if (!renderer.IsSoftware)
            return; // Graphics cards exchange buffers, so the window's pixels cannot be read after they are shown.
        using var world = new TestWorld(o => o with { Renderer = renderer });
        var canvas = TestWorld.Canvas();
        TestWorld.Box(canvas, "still", new(270, 480), new(200, 200)).Get<Image>()!.Color = new(1, 0, 0);
        var moving = TestWorld.Box(canvas, "moving", new(810, 480), new(200, 200));
        for (int frame = 0; frame < 4; frame++)
        {
            // Each step of 300 units is longer than the box of 200, so the old and the new place
            // never overlap and both must be brought up to date.
            moving.Transform.Position = new(810, 480 + frame * 300, 0);
            world.Frame();
            // Reads what the frame itself left in the window. It must happen before Show, which
            // presents the picture again for the comparison.
            var parts = WindowPixels();
            renderer.Show();
            Assert.Contains(uint.MaxValue, parts); // The white box
            Assert.Equal(WindowPixels(), parts);
        }

        uint[] WindowPixels()
        {
            var pixels = new uint[270 * 480];
            // Framebuffer 0 is the window's own, not an image in which the renderer prepares its
            // picture.
            window.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
            // Four bytes of a pixel fill one uint, so opaque white reads as uint.MaxValue. The
            // array is pinned while GL writes into it.
            fixed (uint* first = pixels)
                window.Gl.ReadPixels(0, 0, 270, 480, PixelFormat.Rgba, PixelType.UnsignedByte, first);
            return pixels;
        }
    }

    /// <summary>Where the upper and the lower border of a sprite meet, it is a bar with round ends. They must be as wide as half its height.</summary>
    [Theory]
    [InlineData(38)]
    [InlineData(76)]
    [InlineData(19)]
    public void The_ends_of_a_bar_stay_round_at_every_height(int height)
    {
        using var world = new TestWorld();
        var bar = TestWorld.Box(TestWorld.Canvas(), "bar", new(540, 960), new(400, height)).Get<Image>()!;
        using var pixels = new SKBitmap(100, 38);
        // Borders of 19 above and below use up the 38 pixels of the sprite's height, so no middle
        // part is left between them.
        bar.Sprite = new(new Texture(pixels)) { Border = new(19, 19, 19, 19) };
        world.Frame();
        // The shape can be read from the vertices, so no renderer is needed.
        var places = Engine.Painter.Current.Vertices.ToArray();
        float[] across = [.. places.Select(static v => v.X).Distinct().Order()],
            up = [.. places.Select(static v => v.Y).Distinct().Order()];
        // At a height of 19, the ends are 9.5 wide and the columns are 340, 349.5, 730.5 and 740.
        // The rows are 950.5, 960 and 969.5, with a single row where the borders meet.
        Assert.Equal([340, 340 + height / 2f, 740 - height / 2f, 740], across);
        Assert.Equal([960 - height / 2f, 960, 960 + height / 2f], up);
    }

    /// <summary>A picture of three upright stripes covers its place and is cut around its pivot.</summary>
    [Theory]
    [InlineData(400, 400, .5f, "green green")]
    [InlineData(400, 400, 0, "red red")]
    [InlineData(400, 400, .3f, "red green")]
    [InlineData(900, 100, .5f, "red blue")]
    public void A_covering_picture_keeps_its_shape(int width, int height, float pivot, string ends)
    {
        using var window = new SdlWindow("Test", 1080, 1920, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        using var stripes = new SKBitmap(300, 100, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using (var canvas = new SKCanvas(stripes))
        using (var paint = new SKPaint())
            for (int i = 0; i < 3; i++)
            {
                paint.Color = new SKColor[] { new(255, 0, 0), new(0, 255, 0), new(0, 0, 255) }[i];
                canvas.DrawRect(100 * i, 0, 100, 100, paint);
            }
        var box = TestWorld.Box(TestWorld.Canvas(), "box", new(540, 960), new(width, height)).Get<Image>()!;
        // A box of 400 by 400 enlarges the stripes to 1200 by 400 and shows a third of them. The
        // cut starts at (1200 - 400) * pivot: a pivot of .3 gives 240, so the part from 240 to 640
        // begins in red and ends in green. A box of 900 by 100 shows the full width and loses only
        // height.
        box.Sprite = new(new Texture(stripes)) { Pivot = new(pivot, .5f) };
        box.Covers = true;
        world.Frame();

        using var shot = renderer.Capture();
        // Looks 20 pixels inside each end, away from blended edges. The window is as large as the
        // canvas, so units are pixels.
        Assert.Equal(ends, $"{Name(540 - width / 2 + 20)} {Name(540 + width / 2 - 20)}");

        string Name(int x) =>
            shot.GetPixel(x, 960) switch
            {
                { Red: > 200 } => "red",
                { Green: > 200 } => "green",
                { Blue: > 200 } => "blue",
                _ => "nothing",
            };
    }

    /// <summary>At a third of its size, the nearest mip level of a picture has fewer pixels than the picture covers.</summary>
    [Fact]
    public void A_sharp_picture_never_comes_from_fewer_pixels_than_it_covers()
    {
        // The picture is shown 170 pixels wide. Its mip levels are 512, 256 and 128 wide, and the
        // nearest to a third is 128, which is less than 170.
        const int Side = 512,
            Shown = Side / 3;
        using var window = new SdlWindow("Test", 1080, 1920, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        using var stripes = new SKBitmap(Side, Side, SKColorType.Rgba8888, SKAlphaType.Opaque);
        for (int x = 0; x < Side; x++)
        for (int y = 0; y < Side; y++)
            stripes.SetPixel(x, y, x / 16 % 2 == 0 ? SKColors.White : SKColors.Black);
        var box = TestWorld.Box(TestWorld.Canvas(), "box", new(540, 960), new(Shown, Shown)).Get<Image>()!;
        box.Sprite = new(new Texture(stripes));
        int usual = BlurredPixels();
        box.Material = new("Sharp");
        // The sharp material must leave at least a quarter fewer blurred pixels. At least one is
        // still expected, as the edges of the stripes do not all meet those of the pixels, and a
        // missing picture would give none.
        Assert.InRange(BlurredPixels(), 1, usual * 3 / 4);

        // Counts the greys between black and white along one row of the shown picture. Stripes of
        // 16 pixels shrink to about 5.3, so greys arise only around their edges.
        int BlurredPixels()
        {
            world.Frame();
            using var shot = renderer.Capture();
            return Enumerable.Range(540 - Shown / 2, Shown).Count(x => shot.GetPixel(x, 960).Red is > 15 and < 240);
        }
    }

    /// <summary>Only the graphics card keeps the pixels of a large picture, so they must come back when it loses them.</summary>
    [Theory]
    [InlineData(400)] // It is packed into the atlas.
    [InlineData(1100)]
    public void A_large_picture_survives_the_release_of_idle_textures(int side)
    {
        using var window = new SdlWindow("Test", 270, 480, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        var box = TestWorld.Box(TestWorld.Canvas(), "box", new(540, 960), new(800, 800));
        box.Get<Image>()!.Sprite = new(Texture.Decode(Gradient(side))!);
        world.Frame();
        using var before = renderer.Capture();

        // Marks the textures as unused, deletes them and empties the atlas, so the next frames
        // have to bring the pixels back for both sizes.
        renderer.ForgetUse();
        renderer.DeleteIdle();
        Engine.Atlas.Reset();
        // Moving the box away and back makes the renderer draw it anew, and it ends where it was,
        // so the two pictures can be compared byte for byte.
        box.Transform.Position = new(541, 960, 0);
        world.Frame();
        box.Transform.Position = new(540, 960, 0);
        world.Frame();
        using var after = renderer.Capture();
        Assert.True(before.GetPixelSpan().SequenceEqual(after.GetPixelSpan()));
    }

    [Fact]
    public void A_cleared_atlas_begins_with_an_empty_page()
    {
        using var window = new SdlWindow("Test", 270, 480, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        var page = new SceneObject("page", TestWorld.Canvas().Transform).Add<RawImage>();
        page.Rect.SizeDelta = new(1000, 1000);
        page.Transform.Position = new(540, 960, 0);
        for (int i = 0; i < 9; i++)
            Engine.Atlas.Place(new Sprite(Open(Gradient(500))));
        Assert.InRange(PixelsOfPage(), 10_000, int.MaxValue);

        Engine.Atlas.Reset();
        Assert.InRange(PixelsOfPage(), 0, 50); // The new page holds only the white dot of plain shapes.

        int PixelsOfPage()
        {
            // The page is asked for on each call, because after a reset the white dot lies on a
            // new one. It is shown 250 pixels square, 62,500 in all.
            page.Texture = Engine.Atlas.White.Page;
            world.Frame();
            using var shot = renderer.Capture();
            // The pictures placed in the atlas have a blue of 90 throughout, so even their darkest
            // corner counts as not black.
            return shot.Pixels.Count(static pixel => pixel is not { Red: 0, Green: 0, Blue: 0 });
        }
    }

    [Fact]
    public void A_picture_that_was_decoded_too_early_is_decoded_again()
    {
        using var world = new TestWorld();
        var file = Gradient(300);
        using var expected = SKBitmap.Decode(file);
        Texture drawn = Open(file),
            waiting = Open(file);
        // Reading Pixels uses the first texture, while the second is only announced by Expect.
        // After the long wait, the first must keep the very same bitmap and the second must still
        // deliver the right colours.
        var pixels = drawn.Pixels!;
        waiting.Expect();

        world.Run(seconds: 20);
        Texture.DropEarlyPixels();
        Assert.Same(pixels, drawn.Pixels);
        Assert.Equal(expected.GetPixel(250, 100), pixels.GetPixel(250, 100));
        // PNG loses nothing, so the colours can be compared exactly.
        Assert.Equal(expected.GetPixel(250, 100), waiting.Pixels!.GetPixel(250, 100));
        Assert.Equal(0, world.Errors);
    }

    [Fact]
    public void Only_pictures_that_are_shown_are_decoded()
    {
        var decoding = new CountingScheduler();
        using var world = new TestWorld(o => o with { BackgroundScheduler = decoding });
        // Each sprite has a texture of its own, so showing the second cannot profit from the
        // decoding of the first.
        var sprites = Enumerable.Range(0, 2).Select(_ => new Sprite(Open(Gradient(300)))).ToArray();
        var box = new SceneObject("Box", TestWorld.Canvas().Transform);
        box.SetActive(false);
        var image = box.Add<Image>();

        image.Sprite = sprites[0];
        // The scheduler runs a task as soon as it is queued, so the count is final after each step
        // without waiting.
        Assert.Equal(0, decoding.Tasks);
        box.SetActive(true);
        Assert.Equal(1, decoding.Tasks);
        image.Sprite = sprites[1];
        Assert.Equal(2, decoding.Tasks);
        world.Frame();
        Assert.Equal(2, decoding.Tasks);
    }

    /// <summary>Runs each task at once and counts them.</summary>
    sealed class CountingScheduler : TaskScheduler
    {
        public int Tasks { get; private set; }

        protected override void QueueTask(Task task)
        {
            Tasks++;
            TryExecuteTask(task);
        }

        /// <summary>
        /// Refuses to run a task within a wait, so tasks run only through QueueTask and none
        /// escapes the count.
        /// </summary>
        protected override bool TryExecuteTaskInline(Task task, bool wasQueued) => false;

        /// <summary>
        /// No task is ever left waiting, since QueueTask runs it before it returns.
        /// </summary>
        protected override IEnumerable<Task> GetScheduledTasks() => [];
    }

    [Fact]
    public void A_small_change_gives_the_same_picture_as_a_new_one()
    {
        using var window = new SdlWindow("Test", 270, 480, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        using var world = new TestWorld(o => o with { Renderer = renderer });
        Engine.Resize(window.Picture.Size);
        var canvas = TestWorld.Canvas();
        // The ground reaches far beyond the canvas at both sides and lies under both places of the
        // box, so the place that the box leaves must be filled with it again.
        TestWorld.Box(canvas, "ground", new(540, 960), new(4000, 1700)).Get<Image>()!.Color = new(.2f, .3f, .4f);
        var box = TestWorld.Box(canvas, "box", new(300, 300), new(200, 200));
        world.Frame();

        box.Transform.Position = new(400, 350, 0);
        world.Frame();
        using var changed = renderer.Capture();
        // Makes the next frame paint everything anew. The picture made from the small change has
        // to be captured before this.
        Engine.Painter.Invalidate();
        world.Frame();
        using var drawn = renderer.Capture();
        Assert.Equal(drawn.GetPixelSpan(), changed.GetPixelSpan());
    }

    /// <summary>
    /// Hands over a function instead of the data, so the texture can open the file again whenever
    /// it needs its pixels once more.
    /// </summary>
    static Texture Open(byte[] file) => Texture.Open(() => SKData.CreateCopy(file))!;

    /// <summary>
    /// Gives a PNG whose red grows to the right and whose green grows downwards, so a shifted or
    /// wrongly scaled picture shows in the colours. With a side of 300, the pixel (250, 100) is
    /// (212, 85, 90).
    /// </summary>
    static byte[] Gradient(int side)
    {
        using var pixels = new SKBitmap(side, side);
        for (int y = 0; y < side; y++)
        for (int x = 0; x < side; x++)
            pixels.SetPixel(x, y, new((byte)(255 * x / side), (byte)(255 * y / side), 90));
        return pixels.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
