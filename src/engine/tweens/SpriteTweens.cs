/*
 * Builds fades and colour changes by passing ValueTweens.Run a getter and a setter for one sprite
 * property, with the end value and the seconds.
 */
namespace Pelvane;

/// <summary>Alpha and colour tweens for sprite renderers.</summary>
public static class SpriteTweens
{
    public static ValueTween<float> FadeTo(this SpriteRenderer sprite, float alpha, float seconds) =>
        ValueTweens.Run(sprite, () => sprite.Alpha, v => sprite.Alpha = v, alpha, seconds);

    public static ValueTween<Color> ColorTo(this SpriteRenderer sprite, Color color, float seconds) =>
        ValueTweens.Run(sprite, () => sprite.Color, v => sprite.Color = v, color, seconds);
}
