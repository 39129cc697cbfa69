namespace Race.UI;

/// <summary>Shows how far one car has come along the strip.</summary>
public sealed class RaceProgressBar : Component
{
    /// <summary>The template gives the fill its width at the finish line.</summary>
    public RectTransform fill = null!;
    public float minWidth;

    /// <summary>The pictures that take the paint of the real truck: the fill and the small truck at its end.</summary>
    public List<Image> painted = [];

    float? mTotalWidth;

    public void Init() => Set(0);

    public void Paint(Color colour)
    {
        foreach (var picture in painted)
            picture.Color = colour;
    }

    public void Set(float ratio)
    {
        mTotalWidth ??= fill.Size.X;
        fill.Size = fill.Size with { X = float.Lerp(minWidth, mTotalWidth.Value, Math.Clamp(ratio, 0, 1)) };
    }
}
