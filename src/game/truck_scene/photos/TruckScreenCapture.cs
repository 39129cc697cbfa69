using SkiaSharp;

/// <summary>A picture on top of a photo. Its lower left corner is measured from the photo's, in pixels.</summary>
public sealed record LogoOverlay(Texture texture, Vector2 position, Vector2 size);

/// <summary>Photographs a camera's view, adds the overlays and the player's name, and saves or shares the result.</summary>
public sealed class TruckScreenCapture : MonoSingleton_Zanth<TruckScreenCapture>
{
    /// <summary>The place of the name, in pixels from the nearest edges. A short name is centred at the first distance.</summary>
    const float NameRight = 160,
        NameSide = 60,
        NameUp = 41,
        NameSize = 68;
    const int ShareTexts = 4;

    readonly List<LogoOverlay> logoOverlays = [];

    /// <summary>The file that holds the latest photo, whether or not the player saved it.</summary>
    public static string PhotoPath => Path.Combine(Engine.Folders.Persistent, "Pelvane.png");

    public void AddLogo(Texture texture, Vector2 position, Vector2 size) => logoOverlays.Add(new(texture, position, size));

    public void ClearLogos() => logoOverlays.Clear();

    /// <summary>Reads an image file for <see cref="AddLogo"/>. Returns null when it is not an image.</summary>
    /// <exception cref="IOException">The file cannot be read.</exception>
    [Unused]
    public static Texture? LoadLogoTexture(string path) => Texture.Decode(File.ReadAllBytes(path));

    /// <param name="frame">The part of the screen that the photo shows.</param>
    /// <param name="captureEndCall">Not called when no picture could be made.</param>
    public IEnumerator PhotographCurScene(Camera? sceneCamera, Rect frame, Action<TruckPhoto> captureEndCall)
    {
        if (!sceneCamera.IsAlive() || Engine.Renderer is not { } renderer)
            yield break;
        ISnapshot? snapshot = null;
        Guard.Run("The photo", () => snapshot = renderer.Meshes.TakeSnapshot(sceneCamera));
        if (snapshot == null)
            yield break;
        SKBitmap shot;
        using (snapshot)
        {
            yield return snapshot;
            using var whole = snapshot.Read();
            shot = Cut(whole, frame);
        }
        using (var canvas = new SKCanvas(shot))
            canvas.DrawColor(SKColors.Black, SKBlendMode.DstOver); // The screen shows black behind transparent pixels too.
        var print = ComposeLogos(shot.Copy());
        string path = PhotoPath;
        var encoded = print.Copy(); // The player may leave the photo, and so release it, before it is written.
        var writing = Engine.Background.StartNew(() =>
        {
            using (encoded)
            {
                using var data = encoded.Encode(SKEncodedImageFormat.Png, 100);
                byte[] png = data.ToArray();
                FileUtils_Zanth.SafeWriteAllBytes_Zanth(path, png);
                return png;
            }
        });
        captureEndCall(new(new(print, "photo"), new(shot, "clear photo"), writing));
    }

    /// <summary>Copies a part of a picture that has one pixel for each point of the screen.</summary>
    static SKBitmap Cut(SKBitmap whole, Rect frame)
    {
        var inside = SKRectI.Create((int)frame.Min.X, (int)(whole.Height - frame.Max.Y), (int)frame.Width, (int)frame.Height);
        inside.Intersect(SKRectI.Create(whole.Width, whole.Height));
        using var part = new SKBitmap();
        whole.ExtractSubset(part, inside);
        return part.Copy();
    }

    SKBitmap ComposeLogos(SKBitmap baseTexture)
    {
        using (var canvas = new SKCanvas(baseTexture))
            foreach (var overlay in logoOverlays)
                AddOverlayTexture(canvas, baseTexture.Height, overlay);
        AddTextToScreenshot(baseTexture, ProfileFunc.Instance.GetCurUserNickName());
        return baseTexture;
    }

    static void AddOverlayTexture(SKCanvas canvas, int height, LogoOverlay overlay)
    {
        var (texture, position, size) = overlay;
        using var picture = SKImage.FromBitmap(texture.Pixels);
        var place = SKRect.Create(position.X, height - position.Y - size.Y, size.X, size.Y);
        canvas.DrawImage(picture, place, new SKSamplingOptions(SKFilterMode.Linear));
    }

    static void AddTextToScreenshot(SKBitmap screenshot, string player)
    {
        var name = new GlyphTextOverlayConfig(player)
        {
            size = new(screenshot.Width - 2 * NameSide, float.MaxValue),
            fontSize = NameSize,
            useShadow = true, // The floor may be as bright as the letters.
            shadowDistance = new(0, -2),
        };
        // A long name extends to the left.
        name.position = new(MathF.Min(screenshot.Width - NameRight - name.Width / 2, screenshot.Width - NameSide - name.Width), NameUp);
        name.RenderGlyphTextToTexture(screenshot);
    }

    /// <summary>Saves a photo in the game's folder among the player's pictures. A failure is logged and returns false.</summary>
    public static bool SaveSpriteToGallery(TruckPhoto photo)
    {
        string path = Path.Combine(Engine.Folders.Pictures, $"{photo.TakenAt}.png");
        bool isSaved = FileUtils_Zanth.SafeWriteAllBytes_Zanth(path, photo.Png);
        if (isSaved)
            Log.Info("Image saved to gallery: " + path);
        return isSaved;
    }

    /// <summary>Copies a photo and a few words to the clipboard, ready to be sent.</summary>
    /// <returns>False when the clipboard takes no pictures.</returns>
    public static bool ShareScreenshot(TruckPhoto photo) => Engine.Device.CopyImage(photo.Png, GetShareText());

    static string GetShareText() => Localization_Zanth.GetString_Zanth($"photo_share_tip{RandomUtility.GetRandom(1, ShareTexts + 1)}");
}
