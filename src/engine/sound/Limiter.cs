namespace Pelvane;

/// <summary>
/// A peak limiter that keeps the mix below full scale. It looks two milliseconds ahead, so the gain is already down when a peak arrives.
/// </summary>
sealed class Limiter
{
    const int LookAheadFrames = 96;
    const float Ceiling = .9f,
        Rise = 1 / 2900f; // The gain recovers in about a fifth of a second.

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
            {
                held = allowed;
                holds = LookAheadFrames;
            }
            else if (holds > 0)
                holds--;
            else
                held += (1 - held) * Rise;

            // A moving average over the look-ahead smooths the gain, which reaches its lowest value together with the peak.
            sum += held - gains[place];
            gains[place] = held;
            float gain = (float)(sum / LookAheadFrames);
            (delayed[place * 2], sound[i]) = (sound[i], Math.Clamp(delayed[place * 2] * gain, -1, 1));
            (delayed[place * 2 + 1], sound[i + 1]) = (sound[i + 1], Math.Clamp(delayed[place * 2 + 1] * gain, -1, 1));
            place = (place + 1) % LookAheadFrames;
        }
    }
}
