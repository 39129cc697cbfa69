namespace Zanth;

/// <summary>Draws a card's shadow: tight and dark at rest, wide and soft while the card is lifted. It follows the card's alpha.</summary>
public sealed class CardShadow : WorldGraphic
{
    const float RisePerSecond = 12,
        SinkPerSecond = 8;

    public Sprite? resting,
        lifted;

    /// <summary>The card's two sides. The shadow takes its alpha from the active one.</summary>
    public SpriteRenderer face = null!,
        back = null!;

    [Runtime]
    public bool IsLifted { get; set; }

    /// <summary>Whether the next card flies right above and throws the same shadow.</summary>
    [Runtime]
    public bool IsCovered { get; set; }
    float height;

    protected override void OnUpdate() =>
        height = Math.Clamp(height + (IsLifted ? RisePerSecond : -SinkPerSecond) * Engine.Clock.Step, 0, 1);

    protected override void Draw(in Brush brush)
    {
        if (IsCovered)
            return;
        float alpha = face.Object.ActiveSelf ? face.Alpha : back.Alpha;
        Draw(brush, resting, alpha * (1 - height));
        Draw(brush, lifted, alpha * height);
    }

    static void Draw(in Brush brush, Sprite? sprite, float alpha)
    {
        if (sprite == null || alpha <= 0)
            return;
        var size = sprite.Size / 100;
        brush.Fill(new(-size / 2, size), Engine.Atlas.Place(sprite), Color.White with { A = alpha });
    }
}
