/*
 * Drives the camera panel from the shot to the saved or shared photo, with PaperRenderer for the
 * scene and Desk for the clipboard. Each test calls Open first, which creates the game with a
 * window shape and a main camera; Shoot then presses the button and waits for the print. Tip and
 * Album read the outcome from the message panel and the pictures folder.
 */
using SkiaSharp;

namespace Pelvane.Tests;

public sealed class PhotoTests : IDisposable
{
    const string Panel = UICfg.TruckCameraPanel;

    sealed class Desk : DesktopDevice
    {
        public bool HasClipboard;
        public (byte[] Png, string Words)? Copied;

        /// <summary>
        /// The result tells the game whether the photo reached a clipboard; on false it falls back
        /// to the album.
        /// </summary>
        public override bool CopyImage(byte[] png, string words)
        {
            if (HasClipboard)
                Copied = (png, words);
            return HasClipboard;
        }
    }

    readonly PaperRenderer card = new();
    readonly Desk desk = new();
    ShellGame game = null!;
    TruckCameraPanel camera = null!;
    int closings;

    public void Dispose() => game.Dispose();

    void Open(float width = 9, float height = 16)
    {
        game = new(options => options with { Renderer = card, Device = desk, Shape = new(width, height) });
        new SceneObject("Camera") { Tag = Camera.MainTag }.Add<Camera>();
        camera = game.Open<TruckCameraPanel>(Panel, new TruckCameraPanelData { closeAction = () => closings++ });
    }

    void Shoot()
    {
        game.Tap(Panel, "btn_photograph");
        game.Until(() => camera.img_photo.Texture != null);
        game.Run(1);
    }

    static string Tip => ((CommonTipPanel)UIKit.GetPanel(UICfg.CommonTipPanel)!).text_tip.Value;
    /// <summary>
    /// A missing folder counts as an empty album, also when a file occupies its path.
    /// </summary>
    static string[] Album => Directory.Exists(Engine.Folders.Pictures) ? Directory.GetFiles(Engine.Folders.Pictures) : [];

    [Theory]
    [InlineData(9, 16, "")]
    [InlineData(9, 21, "<b>ジューン")]
    [InlineData(16, 9, "A name far too long to stand below a face in any picture that could be taken here, however wide it is")]
    public void The_kept_file_is_what_the_finder_frames_with_face_and_name(float width, float height, string name)
    {
        Open(width, height);
        // The name changes after the panel has opened, so it must be read when the photo is taken.
        CardGame.Model<UserModel>().UserNickName.Value = name;
        var frame = camera.finder.Size;
        Shoot();
        game.Tap(Panel, "btn_download");
        game.Run(2);
        // The second press must not add another file, which Assert.Single checks below.
        game.Tap(Panel, "btn_download");
        Assert.Equal("photo_download_tip", Tip);
        Assert.Equal(File.ReadAllBytes(TruckScreenCapture.PhotoPath), File.ReadAllBytes(Assert.Single(Album)));

        using var kept = SKBitmap.Decode(Album[0]);
        Assert.Equal(frame, new(kept.Width, kept.Height));
        // The renderer paints only the upper half, so blue is the scene, black the empty part
        // below it, and the third point lies on the face.
        Assert.Equal(
            [SKColors.Blue, SKColors.Black, SKColors.Tomato],
            [kept.GetPixel(500, 500), kept.GetPixel(5, kept.Height - 5), kept.GetPixel(kept.Width - 160, kept.Height - 207)]
        );
        // Bright pixels in one row give the two ends of the name. They must lie on either side of
        // the face's middle, 160 from the right edge, and leave 55 free at both edges. An empty
        // name must leave letters too, or written[0] throws.
        int[] written = [.. Enumerable.Range(0, kept.Width).Where(x => kept.GetPixel(x, kept.Height - 52).Green > 200)];
        Assert.InRange(written[0], 55, kept.Width - 160);
        Assert.InRange(written[^1], kept.Width - 160, kept.Width - 55);
        Assert.Equal(SKColors.Black, camera.img_blurBg.Texture!.Pixels!.GetPixel(kept.Width - 160, kept.Height - 207));
        Assert.Equal(frame.X / frame.Y, camera.img_photo.Rect.Width / camera.img_photo.Rect.Height, tolerance: .001);
        Assert.Equal(0, game.Errors);
    }

    [Fact]
    public void A_window_that_turns_upright_during_the_flash_is_photographed_upright_with_the_face()
    {
        Open(16, 9);
        camera.OnClickPhotograph();
        // The resize falls between the press and the capture, so the frame has to be measured
        // after the flash.
        Engine.Resize(new(540, 960));
        game.Run(.5f);
        game.Until(() => camera.img_photo.Texture != null);
        var print = camera.img_photo.Texture!.Pixels!;
        Assert.Equal(camera.finder.Size, new(print.Width, print.Height));
        Assert.Equal(SKColors.Tomato, print.GetPixel(print.Width - 160, print.Height - 207));
    }

    [Theory]
    [InlineData(true, true, "share_copied")]
    [InlineData(false, true, "photo_download_tip")]
    [InlineData(false, false, "photo_failed")]
    public void Sending_tells_what_became_of_the_photo(bool hasClipboard, bool hasAlbum, string tip)
    {
        Open();
        desk.HasClipboard = hasClipboard;
        // A file at this path keeps the folder from being created, so saving fails.
        if (!hasAlbum)
            File.WriteAllText(Engine.Folders.Pictures, "a file where the folder should be");
        Shoot();
        var departures = CardGame.Listen<LeaveAppEvent>();
        game.Tap(Panel, "btn_share");
        Assert.Equal([new(LevelAppType.Share)], departures);
        Assert.Equal(tip, Tip);
        Assert.Equal(tip == "photo_download_tip" ? 1 : 0, Album.Length);
        if (!hasClipboard)
            return;
        Assert.Equal(File.ReadAllBytes(TruckScreenCapture.PhotoPath), desk.Copied!.Value.Png);
        Assert.Matches("^photo_share_tip[1-4]$", desk.Copied.Value.Words);
    }

    [Fact]
    public void A_failed_shot_can_be_tried_again_and_closing_frees_it()
    {
        Open();
        // Only the first snapshot fails, so the button must be usable again for Shoot.
        card.Failing = 1;
        game.Tap(Panel, "btn_photograph");
        Assert.Equal("photo_failed", Tip);
        Shoot();
        Assert.False(ShellGame.Shows(Panel, "btn_photograph"));
        var print = camera.img_photo.Texture;
        game.Tap(Panel, "btn_close");
        Assert.Equal((1, false, 0), (closings, print.IsAlive(), card.Open));
    }

    [Fact]
    public void One_shot_at_a_time_and_leaving_in_the_middle_of_it_leaves_nothing()
    {
        Open();
        new SceneObject("watcher").Add<CommonPhysicsPanel>();
        // The snapshot stays unfinished, so the second tap meets a running shot and Escape leaves
        // in the middle of it; Open must still return to 0.
        card.IsSlow = true;
        game.Tap(Panel, "btn_photograph");
        game.Tap(Panel, "btn_photograph");
        game.PressEscape();
        Assert.Equal((1, 1, 0, 0), (closings, card.Taken, card.Open, game.Errors));
    }
}
