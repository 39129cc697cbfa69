namespace Zanth;

/// <summary>Slowly pulses the brightness of the background, so that an idle table does not look frozen.</summary>
public sealed class LampLight : Component
{
    const float PeriodSeconds = 6,
        Amplitude = .03f;

    public Image ground = null!;

    protected override void OnUpdate()
    {
        float light = 1 - Amplitude * (1 - MathF.Cos(Engine.Clock.Time % PeriodSeconds / PeriodSeconds * MathF.Tau)) / 2;
        ground.ColorOverride = new(light, light, light);
    }
}
