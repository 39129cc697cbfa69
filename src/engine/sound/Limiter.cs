namespace Pelvane;

/// <summary>
/// Keeps many sounds at once below full scale. It hears two milliseconds ahead, so the volume is already down when a peak comes and
/// the peak keeps its shape.
/// </summary>
sealed class Limiter
{
    const int LookAheadFrames = 96;
    const float Ceiling = .9f,
        Rise = 1 / 2900f; // back to full volume in about a fifth of a second

    readonly float[] delayed = new float[LookAheadFrames * 2],
        gains = new float[LookAheadFrames];
    float held = 1;
    double sum = LookAheadFrames;
    int place,
        holds;

    public Limiter() => Array.Fill(gains, 1);

    public void Run(Span<float> sound)
    {
        for (int i = 0; i < sound.Length; i += 2)
        {
            float peak = MathF.Max(MathF.Abs(sound[i]), MathF.Abs(sound[i + 1])),
                allowed = peak > Ceiling ? Ceiling / peak : 1;
            if (allowed <= held)
                (held, holds) = (allowed, LookAheadFrames);
            else if (holds > 0)
                holds--;
            else
                held += (1 - held) * Rise;

            // The mean of what was allowed since the peak came in: a smooth way down that arrives with it.
            sum += held - gains[place];
            gains[place] = held;
            float gain = (float)(sum / LookAheadFrames);
            (delayed[place * 2], sound[i]) = (sound[i], Math.Clamp(delayed[place * 2] * gain, -1, 1));
            (delayed[place * 2 + 1], sound[i + 1]) = (sound[i + 1], Math.Clamp(delayed[place * 2 + 1] * gain, -1, 1));
            place = (place + 1) % LookAheadFrames;
        }
    }
}
