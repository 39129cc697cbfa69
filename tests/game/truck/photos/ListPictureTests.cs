/*
 * Checks how pictures for the vehicle list are captured, stored on disk and served again, with
 * PaperRenderer supplying the snapshots. Capture sets the renderer's colour, asks for a picture
 * and runs the world until none is being taken; At then samples the served picture, so its colour
 * tells which capture it came from. Two further tests cover the screenshot handler and the tuned
 * camera values.
 */
using SkiaSharp;

namespace Pelvane.Tests;

public sealed class ListPictureTests : IDisposable
{
    const int Id = 7;

    readonly PaperRenderer card = new();
    readonly GameWorld world;
    readonly Truck truck;

    public ListPictureTests()
    {
        world = new(options => options with { Renderer = card });
        truck = new SceneObject("truck").Add<Truck>();
        truck.InitTruck(new TruckPerVehicleData { truckId = Id });
    }

    public void Dispose() => world.Dispose();

    static TruckRenderTexCaptureManager Pictures => TruckRenderTexCaptureManager.InstanceZanth;

    /// <summary>
    /// Samples the middle column at a share of the height: 0 is the top row and 1 the last, which
    /// Height - 1 keeps inside the picture.
    /// </summary>
    static SKColor At(float down) =>
        Pictures.GetTruckListRenderTexture(Id)!.Texture.Pixels!.GetPixel(TruckPortrait.Width / 2, (int)(down * (TruckPortrait.Height - 1)));

    void Capture(SKColor colour)
    {
        card.Colour = colour;
        Pictures.SaveTruckListRenderTexture(truck);
        world.Until(static () => !Pictures.IsCapturing);
    }

    [Fact]
    public void The_vehicle_stands_over_a_reflection_that_fades_before_the_edge()
    {
        Assert.Null(Pictures.GetTruckListRenderTexture(Id));
        Capture(SKColors.Red);
        Assert.Equal(SKColors.Red, At(.25f));
        // The renderer leaves the lower half transparent, so colour at .7 can only be the
        // reflection, at about a third of full opacity.
        Assert.InRange(At(.7f).Alpha, 85, 93);
        Assert.InRange(At(1).Alpha, 0, 2);
        Assert.Equal(
            [TruckRenderTexCaptureManager.PathOf(Id)],
            Directory.GetFiles(Path.GetDirectoryName(TruckRenderTexCaptureManager.PathOf(Id))!)
        );
        Assert.Equal((0, 0), (card.Open, world.Errors));
    }

    [Fact]
    public void A_list_that_looks_during_a_capture_does_not_keep_the_old_picture()
    {
        Capture(SKColors.Red);
        (card.IsSlow, card.Colour) = (true, SKColors.Lime);
        Pictures.SaveTruckListRenderTexture(truck);
        world.Frame(5);
        var old = Pictures.GetTruckListRenderTexture(Id)!;
        Assert.Same(old, Pictures.GetTruckListRenderTexture(Id));

        card.IsSlow = false;
        // The running capture goes on and this request is dropped, so Lime wins over Blue. The old
        // texture stays alive because a list may still show it.
        Capture(SKColors.Blue); // one is running
        Assert.Equal(SKColors.Lime, At(.25f));
        Assert.True(old.Texture.IsAlive());

        var shown = Pictures.GetTruckListRenderTexture(Id)!;
        Pictures.ClearTexture();
        Assert.False(shown.Texture.IsAlive());
        // With the texture gone, the picture has to come from the file.
        Assert.Equal(SKColors.Lime, At(.25f));
    }

    [Theory]
    [InlineData("front")]
    [InlineData("reflection")]
    [InlineData("disk")]
    public void A_failed_capture_leaves_the_old_picture_and_the_next_one_works(string fault)
    {
        Capture(SKColors.Red);
        string inTheWay = TruckRenderTexCaptureManager.PathOf(Id) + ".new";
        // A capture takes the front first and the reflection second, so the fault is set one or
        // two snapshots ahead. For the disk, a folder occupies the name under which the new file
        // is written first.
        if (fault == "disk")
            Directory.CreateDirectory(inTheWay);
        else
            card.Failing = card.Taken + (fault == "front" ? 1 : 2);
        Capture(SKColors.Lime);
        Assert.Equal((SKColors.Red, 0, 1), (At(.25f), card.Open, world.Errors));

        if (fault == "disk")
            Directory.Delete(inTheWay);
        Capture(SKColors.Blue);
        Assert.Equal(SKColors.Blue, At(.25f));
    }

    [Fact]
    public void A_picture_of_the_whole_screen_can_be_read_back()
    {
        var handler = truck.Object.Add<ScreenshotHandler>();
        Assert.Null(handler.LoadScreenshot());
        handler.CaptureScreenshot();
        Assert.Equal(SKColors.Blue, handler.LoadScreenshot()!.Pixels!.GetPixel(1, 2));
    }

    [Fact]
    public void Tuned_values_come_back_from_the_vehicle_table()
    {
        var tuned = new TruckCaptureVolumeData(new(-1.25f, 2, -.001f), new(6, 350, 0), 14.5f, 1.05f, -20, 10);
        // The table holds whole numbers, so fractions must survive the conversion; -.001 needs
        // three decimals.
        Assert.Equal(tuned, TruckCaptureVolumeData.Of([.. tuned.ToTableText().Split(';').Select(int.Parse)]));
    }

    [Fact]
    public void An_empty_hall_is_not_pictured_and_a_damaged_file_is_no_picture()
    {
        Pictures.SaveTruckListRenderTexture();
        Assert.Equal(0, card.Taken);
        Zanth.Utils.FileUtils_Zanth.SafeWriteAllText_Zanth(TruckRenderTexCaptureManager.PathOf(Id), "half a file");
        Assert.Null(Pictures.GetTruckListRenderTexture(Id));
        Capture(SKColors.Red);
        Assert.Equal(SKColors.Red, At(.25f));
    }
}
