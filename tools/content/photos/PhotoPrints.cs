using SkiaSharp;

namespace Pelvane.Content.Photos;

/// <summary>Makes the four pictures that each photo comes with out of its scene.</summary>
static class PhotoPrints
{
    /// <summary>The colours of a photo that is still to be won: they keep a tenth of the contrast.</summary>
    static readonly float[] faded = [.1f, .12f, .04f, 0, .62f, .1f, .12f, .04f, 0, .55f, .1f, .12f, .04f, 0, .42f, 0, 0, 0, 1, 0];

    /// <summary>Draws the photo on paper.</summary>
    public static SKBitmap OnPaper(Action<Sketch> scene) => OnPaper(scene, "#D9C7A4", "#FFFDF7", null);

    public static SKBitmap Shadow(Action<Sketch> scene)
    {
        using var filter = SKColorFilter.CreateColorMatrix(faded);
        return OnPaper(scene, "#D3BF99", "#EFE2C8", filter);
    }

    static SKBitmap OnPaper(Action<Sketch> scene, string edge, string paper, SKColorFilter? filter) =>
        Draw(
            800,
            620,
            canvas =>
            {
                RoundBox(canvas, edge, new(0, 0, 800, 620), 10);
                RoundBox(canvas, paper, new(0, 0, 800, 616), 10);
                Frame(canvas, new(24, 24, 776, 588), 3, scale: .752f, x: 0, y: 148, scene, filter);
            }
        );

    public static SKBitmap CardBack(Action<Sketch> scene) =>
        Draw(
            292,
            446,
            canvas =>
            {
                RoundBox(canvas, "#D8C8AC", new(0, 0, 292, 446), 24);
                RoundBox(canvas, "#FFFDF7", new(2, 2, 290, 444), 22);
                Frame(canvas, new(16, 16, 276, 430), 12, scale: .414f, x: 186, y: 0, scene);
                using var rim = SKPath.ParseSvgPathData(
                    "M42 27H250A15 15 0 0 0 265 42V404A15 15 0 0 0 250 419H42A15 15 0 0 0 27 404V42A15 15 0 0 0 42 27Z"
                );
                using var gold = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 3,
                    Color = SKColor.Parse("#EDB548"),
                };
                canvas.DrawPath(rim, gold);
            }
        );

    /// <summary>Draws the scene dimly, so that cards stand out from it.</summary>
    public static SKBitmap Table(Action<Sketch> scene) =>
        Draw(
            1920,
            1920,
            canvas =>
            {
                Frame(canvas, new(0, 0, 1920, 1920), 0, scale: 1.92f, x: 0, y: 0, scene);
                using var dusk = new SKPaint
                {
                    Shader = SKShader.CreateLinearGradient(
                        new(0, 0),
                        new(0, 1920),
                        [SKColor.Parse("#9E0B2B33"), SKColor.Parse("#A80E2E36"), SKColor.Parse("#C7071B20")],
                        null,
                        SKShaderTileMode.Clamp
                    ),
                };
                canvas.DrawPaint(dusk);
            }
        );

    static SKBitmap Draw(int width, int height, Action<SKCanvas> draw)
    {
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        draw(canvas);
        return picture;
    }

    /// <param name="x">The left edge of what the frame shows of the scene.</param>
    static void Frame(
        SKCanvas canvas,
        SKRect frame,
        float radius,
        float scale,
        float x,
        float y,
        Action<Sketch> scene,
        SKColorFilter? filter = null
    )
    {
        canvas.Save();
        canvas.ClipRoundRect(new SKRoundRect(frame, radius), SKClipOperation.Intersect, antialias: true);
        using var layer = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(layer);
        canvas.Translate(frame.Left, frame.Top);
        canvas.Scale(scale);
        canvas.Translate(-x, -y);
        scene(new Sketch(canvas));
        canvas.Restore();
        canvas.Restore();
    }

    static void RoundBox(SKCanvas canvas, string colour, SKRect box, float radius)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse(colour) };
        canvas.DrawRoundRect(box, radius, radius, paint);
    }
}
