namespace Zanth;

/// <summary>Beats the bee's wings, and lets her bob on her way.</summary>
public sealed class BeeWings : Component
{
    const float FrameSeconds = .04f,
        BobSeconds = 1.6f,
        BobHeight = .14f;

    /// <summary>The pictures of one wing beat, for each direction of flight.</summary>
    public Sprite[] leftwards = [],
        rightwards = [];
    public SpriteRenderer body = null!;

    Sprite[] frames = [];
    float seconds;

    public void Play(bool isLeftwards)
    {
        frames = isLeftwards ? leftwards : rightwards;
        seconds = 0;
        Object.SetActive(true);
    }

    protected override void OnUpdate()
    {
        seconds += Engine.Clock.Step;
        body.Sprite = frames[(int)(seconds / FrameSeconds) % frames.Length];
        Transform.LocalPosition = new(0, BobHeight * MathF.Sin(seconds / BobSeconds * MathF.Tau), 0);
    }
}
