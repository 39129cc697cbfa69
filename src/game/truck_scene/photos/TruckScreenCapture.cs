using SkiaSharp;
using Zanth;
using Zanth.Utils;

/// <summary>Photographs a camera's view and adds the game's logo and the player's avatar and name.</summary>
public static class TruckScreenCapture
{
    const string Logo = "common/UI/texture/photo/photo_logo.png",
        AvatarFrame = "common/UI/texture/photo/photo_icon_border.png";

    /// <summary>The margins of the overlays, in pixels from the nearest edges.</summary>
    const float Side = 60,
        LogoTop = 90,
        AvatarRight = 160,
        AvatarUp = 207,
        NameUp = 41;
    const float AvatarSize = 174,
        NameSize = 68;

    /// <summary>The file that holds the latest photo, whether or not the player saved it.</summary>
    public static string PhotoPath => Path.Combine(Engine.Folders.Persistent, "Pelvane.png");

    /// <param name="captureEndCall">Not called when no picture could be made.</param>
    public static IEnumerator PhotographCurScene(Camera? sceneCamera, Action<TruckPhoto> captureEndCall)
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
            shot = snapshot.Read();
        }
        using (var canvas = new SKCanvas(shot))
            canvas.DrawColor(SKColors.Black, SKBlendMode.DstOver); // The screen shows black behind transparent pixels too.
        var print = new Texture(AddBranding(shot.Copy()), "photo");
        string path = PhotoPath;
        var writing = Engine.Background.StartNew(() =>
        {
            byte[] png = print.Encode();
            FileUtils_Zanth.SafeWriteAllBytes_Zanth(path, png);
            return png;
        });
        yield return Wait.For(() => writing.IsCompleted);
        captureEndCall(new(print, new(shot, "clear photo"), writing.Result));
    }

    static SKBitmap AddBranding(SKBitmap print)
    {
        using var canvas = new SKCanvas(print);
        var logo = Engine.Assets.Load<Sprite>(Logo)!;
        var frame = Engine.Assets.Load<Sprite>(AvatarFrame)!;
        Draw(canvas, logo, new Vector2(Side, LogoTop) + logo.Size / 4, logo.Size / 2);
        var face = new Vector2(print.Width - AvatarRight, print.Height - AvatarUp);
        Draw(canvas, ProfileFunc.Instance.GetProfileImage(ProfileFunc.Instance.GetCurUserGameAvatarId()), face, new(AvatarSize));
        Draw(canvas, frame, face, frame.Size);

        var name = new TextBlock(ProfileFunc.Instance.GetCurUserNickName(), Text.DefaultLanguage, bold: true, tags: false).Fit(
            NameSize,
            print.Width - 2 * Side,
            float.MaxValue,
            wraps: false
        );
        // The floor may be as bright as the letters.
        using var shadow = SKImageFilter.CreateDropShadow(0, 2, 4, 4, SKColors.Black.WithAlpha(110));
        using var ink = new SKPaint
        {
            Color = SKColors.White,
            IsAntialias = true,
            ImageFilter = shadow,
        };
        // A short name is centred below the avatar, and a long one extends to the left.
        canvas.Translate(MathF.Min(face.X - name.Width / 2, print.Width - Side - name.Width), print.Height - NameUp);
        canvas.DrawLine(name, ink);
        return print;
    }

    static void Draw(SKCanvas canvas, Sprite sprite, Vector2 centre, Vector2 size)
    {
        using var picture = SKImage.FromBitmap(sprite.Texture.Pixels);
        canvas.DrawImage(
            picture,
            SKRect.Create(centre.X - size.X / 2, centre.Y - size.Y / 2, size.X, size.Y),
            new SKSamplingOptions(SKFilterMode.Linear)
        );
    }
}
