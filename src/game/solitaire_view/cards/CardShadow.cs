namespace Zanth;

/// <summary>The shadow of a card: close and dark on the felt, wide and soft while the card is lifted. It is as clear as the card.</summary>
public sealed class CardShadow : WorldGraphic
{
    const float Rise = 12,
        Sink = 8; // a second

    public Sprite? resting,
        lifted;

    /// <summary>The sides of the card, of which one shows.</summary>
    public SpriteRenderer face = null!,
        back = null!;

    [Runtime]
    public bool IsLifted { get; set; }
    float height;

    protected override void OnUpdate() => height = Math.Clamp(height + (IsLifted ? Rise : -Sink) * Engine.Clock.Step, 0, 1);

    protected override void Draw(in Brush brush)
    {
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
