namespace Pelvane;

/// <summary>The ways in which things on a canvas appear, vanish and change colour.</summary>
public static class GraphicTweens
{
    public static ValueTween<float> FadeTo(this CanvasGroup group, float alpha, float duration) =>
        Values.Run(group, () => group.Alpha, v => group.Alpha = v, alpha, duration);

    public static ValueTween<float> FadeTo(this Graphic graphic, float alpha, float duration) =>
        Values.Run(graphic, () => graphic.Alpha, v => graphic.Alpha = v, alpha, duration);

    public static ValueTween<Color> ColorTo(this Graphic graphic, Color color, float duration) =>
        Values.Run(graphic, () => graphic.Color, v => graphic.Color = v, color, duration);
}
