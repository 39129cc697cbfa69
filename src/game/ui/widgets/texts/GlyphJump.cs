namespace Tovak.Common;

/// <summary>Lets the letters of a text jump into place and fade in, one after the other.</summary>
public sealed class GlyphJump : Component
{
    const float StaggerSeconds = .8f,
        PauseSeconds = 1;

    [Optional]
    public Text? _textGlyph;
    public bool isLoop;

    /// <summary>Whether the letters fade to <see cref="endColor"/> entirely or only to its alpha.</summary>
    public bool changeColor;
    public Vector3 endPos;
    public float duration = .2f,
        fadeInTime = .5f;
    public Color endColor = Color.White;

    /// <summary>Whether the animation uses the curves instead of the eases.</summary>
    public bool animationCurveEase;
    public Curve easeCurve = Curve.Line(0, 1),
        fadeCurve = Curve.Line(0, 1);
    public Ease ease = Ease.OutElastic,
        fadeEase = Ease.Linear;

    float waitTime = .2f;

    public void DoJump(Action? endCb = null)
    {
        _textGlyph ??= Object.Get<Text>();
        var letters = _textGlyph?.Letters ?? [];
        for (int i = 0; i < letters.Count; i++)
        {
            if (!letters[i].IsVisible)
                continue;
            waitTime = StaggerSeconds / letters.Count;
            Jump(letters[i], waitTime * i);
        }
        Engine.Tweens.Call(
            waitTime * letters.Count + duration + PauseSeconds,
            () =>
            {
                endCb?.Invoke();
                if (isLoop)
                    DoJump();
            },
            this
        );
    }

    /// <summary>Resets the letters, so that the next animation starts from the beginning.</summary>
    protected override void OnDisable()
    {
        foreach (var letter in _textGlyph?.Letters ?? [])
        {
            letter.Shift = default;
            letter.Color = null;
        }
    }

    void Jump(Letter letter, float start)
    {
        var way = Vector3.Zero;
        var colour = letter.BaseColor;
        Engine
            .Tweens.Sequence(this)
            .Insert(
                start,
                ValueTweens.Run(this, () => way, v => way = v, endPos, duration).Ease(animationCurveEase ? Ease.Along(easeCurve) : ease)
            )
            .Insert(
                start,
                ValueTweens
                    .Run(this, () => colour, c => colour = c, endColor, fadeInTime)
                    .Ease(animationCurveEase ? Ease.Along(fadeCurve) : fadeEase)
            )
            .OnStep(() =>
            {
                letter.Shift = new(way.X, way.Y);
                letter.Color = changeColor ? colour : letter.BaseColor with { A = colour.A };
            });
    }
}
