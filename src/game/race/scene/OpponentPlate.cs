using SkiaSharp;

namespace Race;

/// <summary>Gives an opponent's truck number plates of its own, since the letters on its model are those of the player's truck.</summary>
public sealed class OpponentPlate : Component
{
    /// <summary>Every plate of a vehicle's model has an object of this name: a blank face, which is hidden.</summary>
    const string Face = "Plate";
    const int Width = 496,
        Height = 120,
        Letters = 3;
    const float TextSize = 100,
        TextWidth = 440,
        Baseline = 95;

    static readonly SKColor ground = new(0xF2, 0xEA, 0xD8),
        ink = new(0x24, 0x22, 0x20);

    Texture? texture;

    /// <summary>Paints the plates of the current match's opponent on a truck that has been built.</summary>
    public static void PutOn(Truck truck) =>
        truck.Object.GetOrAdd<OpponentPlate>().Paint(TextFor(RankUserData.Of(RaceHallManager.Instance.OpponentDetailData ?? new())));

    /// <summary>Returns the first letters of the driver's name and a number, which stay the same from race to race.</summary>
    public static string TextFor(RankUserData driver)
    {
        string name = string.Concat(driver.Name.Where(char.IsLetterOrDigit).Take(Letters)).ToUpperInvariant();
        return $"{name}\u2002{1 + Math.Abs(driver.userid % 99):00}";
    }

    void Paint(string text)
    {
        texture?.Release();
        texture = Draw(text);
        foreach (var face in Object.GetAllInChildren<MeshRenderer>(inactive: true).Where(static part => part.Name == Face))
        {
            face.Materials = [new(face.Materials[0])]; // The player's truck may hold the same material.
            face.Materials[0].Set("_MainTex", texture);
            face.Object.SetActive(true);
        }
    }

    static Texture Draw(string text)
    {
        var pixels = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(pixels);
        using var paint = new SKPaint { Color = ink, IsAntialias = true };
        var line = new TextBlock(text, Text.DefaultLanguage, bold: false, tags: false).Fit(TextSize, TextWidth, Height, wraps: false);
        canvas.Clear(ground);
        canvas.Translate((Width - line.Width) / 2, Baseline);
        canvas.DrawLine(line, paint);
        return new(pixels, "number plate");
    }

    protected override void OnDestroy() => texture?.Release();
}
