using System.Numerics;

namespace Zanth;

/// <summary>The ruler below the height slider. It has a mark for every centimetre, and long ones for the ends and the vehicle's own height.</summary>
public sealed class HeightScale : Component
{
    const float LongerBy = 10;

    /// <summary>A short mark, which is copied.</summary>
    public Image mark = null!;

    readonly List<Image> marks = [];

    /// <param name="lowest">The centimetres at the left end, below the vehicle's own height.</param>
    /// <param name="highest">The centimetres at the right end.</param>
    public void Show(int lowest, int highest)
    {
        foreach (var old in marks)
            old.Object.Destroy();
        marks.Clear();
        for (int height = lowest; height <= highest; height++)
        {
            var made = mark.Instantiate(Transform);
            if (height == 0 || height == lowest || height == highest)
                made.Rect.SizeDelta += new Vector2(0, LongerBy);
            made.Rect.At = new(Rect.Width * (height - lowest) / Math.Max(1, highest - lowest), 0);
            made.Object.SetActive(true);
            marks.Add(made);
        }
    }
}
