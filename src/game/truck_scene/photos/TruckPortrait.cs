using SkiaSharp;

/// <summary>Renders a vehicle's list picture: the vehicle on a transparent background, above its blurred reflection.</summary>
public sealed class TruckPortrait : IWait, IDisposable
{
    public const int Width = 895,
        Height = 572;
    const int Samples = 4;
    const float MirrorAlpha = .35f,
        MirrorBlur = 2.5f;

    /// <summary>The fraction of the height at which the reflection starts to fade, so that the lower edge does not cut it off.</summary>
    const float FadeFrom = .8f;

    /// <summary>The colour grading values that leave the picture as it looks in the hall.</summary>
    const float UsualExposure = 1,
        UsualContrast = 10,
        UsualSaturation = 10;

    readonly TruckCaptureVolumeData data;
    readonly int scale;
    readonly ISnapshot front,
        mirror;

    /// <summary>Starts rendering the vehicle in its current state on the GPU.</summary>
    /// <param name="scale">How many times the picture is wider and higher than in the list.</param>
    public TruckPortrait(IMeshPainter painter, Transform vehicle, TruckCaptureVolumeData data, int scale = 1)
    {
        this.data = data;
        this.scale = scale;
        // A slow renderer uses low quality to avoid a stall. Lists show the picture at half size, which hides the difference.
        bool isQuick = Engine.Quality.IsQuickInMotion;
        front = painter.TakeSnapshot(
            vehicle,
            new(Width * scale, Height * scale, isQuick ? 1 : Samples),
            data.cameraPos,
            data.cameraRotation,
            data.cameraSize,
            isQuick ? Detail.Quick : Detail.Fine
        );
        // A camera mirrored below the floor sees the reflection, upside down.
        var (below, upwards) = (data.cameraPos * new Vector3(1, -1, 1), data.cameraRotation * new Vector3(-1, 1, -1));
        try
        {
            mirror = painter.TakeSnapshot(
                vehicle,
                new(Width * scale / 2, Height * scale / 2),
                below,
                upwards,
                data.cameraSize,
                Detail.Quick
            );
        }
        catch
        {
            front.Dispose();
            throw;
        }
    }

    public bool IsOver => front.IsOver && mirror.IsOver;

    /// <summary>Reads both views back from the GPU and composites them on a worker thread.</summary>
    public Task<SKBitmap> ComposeAsync()
    {
        var (above, below) = (front.Read(), mirror.Read());
        return Engine.Background.StartNew(() => CombineTexture(above, below));
    }

    SKBitmap CombineTexture(SKBitmap above, SKBitmap below)
    {
        using (above)
        using (below)
        {
            var merged = new SKBitmap(above.Info);
            using var canvas = new SKCanvas(merged);
            canvas.Clear();
            canvas.Scale(scale);
            using var grading = Grading();
            BlurTexture(canvas, below, grading);
            FadeReflection(canvas);
            using var sharp = new SKPaint { ColorFilter = grading };
            using var vehicle = SKImage.FromBitmap(above);
            canvas.DrawImage(vehicle, SKRect.Create(Width, Height), SKSamplingOptions.Default, sharp);
            return merged;
        }
    }

    /// <summary>Draws the view from below the floor blurred and upside down, as a reflection.</summary>
    static void BlurTexture(SKCanvas canvas, SKBitmap below, SKColorFilter grading)
    {
        using var blur = SKImageFilter.CreateBlur(MirrorBlur, MirrorBlur);
        using var soft = new SKPaint { ColorFilter = grading, ImageFilter = blur };
        using var upright = new SKAutoCanvasRestore(canvas);
        using var reflection = SKImage.FromBitmap(below);
        canvas.Scale(1, -1, 0, Height / 2f);
        canvas.DrawImage(reflection, SKRect.Create(Width, Height), new SKSamplingOptions(SKFilterMode.Linear), soft);
    }

    static void FadeReflection(SKCanvas canvas)
    {
        SKColorF[] strengths = [new(0, 0, 0, MirrorAlpha), new(0, 0, 0, 0)];
        using var fading = SKShader.CreateLinearGradient(
            new(0, Height * FadeFrom),
            new(0, Height),
            strengths,
            null,
            SKShaderTileMode.Clamp
        );
        using var fade = new SKPaint { Shader = fading, BlendMode = SKBlendMode.DstIn };
        canvas.DrawPaint(fade);
    }

    /// <summary>
    /// Builds the colour grading filter. Exposure is in stops; contrast and saturation are changes in per cent, where -100 leaves none.
    /// </summary>
    SKColorFilter Grading()
    {
        float contrast = (100 + data.contrast) / (100 + UsualContrast),
            colour = (100 + data.saturation) / (100 + UsualSaturation);
        float gain = MathF.Pow(2, (data.postExposure - UsualExposure) / 2.2f) * contrast,
            own = colour * gain,
            lift = (1 - contrast) / 2;
        var grey = new Vector3(.2126f, .7152f, .0722f) * (1 - colour) * gain;
        return SKColorFilter.CreateColorMatrix([
            grey.X + own,
            grey.Y,
            grey.Z,
            0,
            lift,
            grey.X,
            grey.Y + own,
            grey.Z,
            0,
            lift,
            grey.X,
            grey.Y,
            grey.Z + own,
            0,
            lift,
            0,
            0,
            0,
            1,
            0,
        ]);
    }

    public void Dispose()
    {
        front.Dispose();
        mirror.Dispose();
    }
}
