namespace Pelvane;

/// <summary>The ways in which sprites in a world fade and change colour.</summary>
public static class SpriteTweens
{
    public static ValueTween<float> FadeTo(this SpriteRenderer sprite, float alpha, float duration) =>
        Values.Run(sprite, () => sprite.Alpha, v => sprite.Alpha = v, alpha, duration);

    public static ValueTween<Color> ColorTo(this SpriteRenderer sprite, Color color, float duration) =>
        Values.Run(sprite, () => sprite.Color, v => sprite.Color = v, color, duration);
}
