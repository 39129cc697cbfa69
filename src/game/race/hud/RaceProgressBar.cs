namespace Race.UI;

/// <summary>Shows how far one car has come along the strip.</summary>
public sealed class RaceProgressBar : Component
{
    const float FillPaleness = .15f,
        LeastDifference = .28f;

    static readonly Color gold = new(1, .76f, .2f);

    /// <summary>The template gives the fill its width at the finish line.</summary>
    public Image fill = null!;
    public float minWidth;

    /// <summary>The small truck at the fill's end: what has the paint of the real one, and what lies on it.</summary>
    public Image paint = null!,
        parts = null!;

    float? mTotalWidth;

    /// <summary>A truck without a picture of its own has the template's.</summary>
    public void Init(int truckId)
    {
        Set(0);
        if (PictureOf(truckId, "paint") is not { } painted || PictureOf(truckId, "parts") is not { } unpainted)
            return;
        paint.Sprite = painted;
        parts.Sprite = unpainted;
    }

    static Sprite? PictureOf(int truckId, string layer) => RaceTruckPictures.Shipped($"race/textures/hud/mark_{layer}_{truckId}.png");

    /// <summary>
    /// The fill takes the paint's hue in a light tone, because dark ones are lost on the dark strip. Where that would be much like the bar beside
    /// it, the fill is white or golden instead.
    /// </summary>
    public void Paint(Color colour, RaceProgressBar? beside = null)
    {
        paint.Color = colour;
        float brightest = Math.Max(.01f, Math.Max(colour.R, Math.Max(colour.G, colour.B)));
        var light = Color.Mix(new(colour.R / brightest, colour.G / brightest, colour.B / brightest), Color.White, FillPaleness);
        fill.Color =
            beside == null
                ? light
                : new[] { light, Color.White, gold }.First(tone => Vector4.Distance(tone, beside.fill.Color) > LeastDifference);
    }

    public void Set(float ratio)
    {
        mTotalWidth ??= fill.Rect.Width;
        fill.Rect.Width = float.Lerp(minWidth, mTotalWidth.Value, Math.Clamp(ratio, 0, 1));
    }
}
