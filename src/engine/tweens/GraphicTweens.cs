/*
 * Builds each tween by passing ValueTweens.Run the graphic or group, a getter and a setter for one
 * property, the end value and the seconds. ColorTo writes the whole colour, its A included.
 */
namespace Pelvane;

/// <summary>Alpha and colour tweens for canvas graphics.</summary>
public static class GraphicTweens
{
    public static ValueTween<float> FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        ValueTweens.Run(group, () => group.Alpha, v => group.Alpha = v, alpha, seconds);

    public static ValueTween<float> FadeTo(this Graphic graphic, float alpha, float seconds) =>
        ValueTweens.Run(graphic, () => graphic.Alpha, v => graphic.Alpha = v, alpha, seconds);

    public static ValueTween<Color> ColorTo(this Graphic graphic, Color color, float seconds) =>
        ValueTweens.Run(graphic, () => graphic.Color, v => graphic.Color = v, color, seconds);
}
