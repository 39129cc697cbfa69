using SkiaSharp;

namespace Race;

/// <summary>
/// The face of a vehicle's number plate, which hides the letters of the model. In a race it is painted, since those letters flicker from afar,
/// and the opponent has others.
/// </summary>
public sealed class NumberPlate : Component
{
    const int Width = 496,
        Height = 120,
        Letters = 3;
    const float TextSize = 100,
        TextWidth = 440,
        Baseline = 95;

    static readonly SKColor ground = new(0xF2, 0xEA, 0xD8),
        ink = new(0x24, 0x22, 0x20);

    /// <summary>The letters of the model.</summary>
    public string text = "";

    /// <summary>The letters that are painted on the face.</summary>
    [Runtime]
    public string Painted { get; private set; } = "";

    Texture? texture;

    /// <summary>Paints the plates of a truck that has been built, with its own letters.</summary>
    public static void PaintAll(Truck truck) => PaintAll(truck, static plate => plate.text);

    /// <summary>Paints the plates of the current match's opponent on a truck that has been built.</summary>
    public static void PaintOpponents(Truck truck)
    {
        string text = TextFor(RankUserData.Of(RaceHallManager.Instance.OpponentDetailData ?? new()));
        PaintAll(truck, _ => text);
    }

    /// <summary>Returns the first letters of the driver's name and a number, which stay the same from race to race.</summary>
    static string TextFor(RankUserData driver)
    {
        string name = string.Concat(driver.Name.Where(char.IsLetterOrDigit).Take(Letters)).ToUpperInvariant();
        return $"{name} {1 + Math.Abs(driver.userid % 99):00}";
    }

    static void PaintAll(Truck truck, Func<NumberPlate, string> textOf)
    {
        foreach (var plate in truck.Object.GetAllInChildren<NumberPlate>(inactive: true))
            plate.Paint(textOf(plate));
    }

    void Paint(string words)
    {
        texture?.Release();
        Painted = words;
        texture = Draw(words.Replace(' ', '\u2002'));
        var face = Object.Get<MeshRenderer>()!;
        face.Materials = [new(face.Materials[0])]; // The other truck may hold the same material.
        face.Materials[0].Set("_MainTex", texture);
        Object.SetActive(true);
    }

    static Texture Draw(string words)
    {
        var pixels = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(pixels);
        using var paint = new SKPaint { Color = ink, IsAntialias = true };
        var line = new TextBlock(words, Text.DefaultLanguage, bold: true, tags: false).Fit(TextSize, TextWidth, Height, wraps: false);
        canvas.Clear(ground);
        canvas.Translate((Width - line.Width) / 2, Baseline);
        canvas.DrawLine(line, paint);
        return new(pixels, "number plate");
    }

    protected override void OnDestroy() => texture?.Release();
}
