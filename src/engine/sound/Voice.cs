namespace Pelvane;

/// <summary>
/// One playback of a clip. The main thread sets its parameters and the audio thread advances it, without locks. Every change is ramped over
/// the next block to avoid clicks.
/// </summary>
sealed class Voice
{
    readonly SampleWindow window;
    readonly int start,
        length;
    readonly float fadeFrames;
    float presence = 1; // It falls to 0 while the voice is stopped or paused.
    double at;
    float left = -1,
        right = -1,
        speed; // These are the last block's final values. The gains are negative before the first block.

    public float Left = 1,
        Right = 1,
        Speed = 1;
    public bool Loops,
        Paused,
        Stopped,
        Cut; // A voice that is cut stops without its fade.

    public Voice(SoundClip clip, int start)
    {
        window = clip.Open();
        length = clip.Frames;
        fadeFrames = clip.FadeSeconds * SoundClip.Rate;
        this.start = start;
        at = start;
        window.Seek(start); // The decoder warms up here, because the audio thread has no time for it.
    }

    public float Seconds => (float)(at / SoundClip.Rate);
    public bool IsOver { get; private set; }

    /// <summary>Advances the playback position without mixing.</summary>
    public void Pass(double frames)
    {
        if (Stopped)
            IsOver = true;
        else if (!Paused)
            Move(at + frames * Speed);
    }

    void Move(double to)
    {
        if (to >= length && !Loops)
            IsOver = true;
        at = IsOver ? length : to % length;
    }

    public void Mix(Span<float> into)
    {
        int frames = into.Length / 2;
        bool ends = Stopped,
            quiet = ends || Paused; // The flags are read once, because the main thread may change them.
        presence = quiet ? MathF.Max(0, presence - Fade(frames)) : MathF.Min(1, presence + Fade(frames));
        float toLeft = Left * presence,
            toRight = Right * presence;
        if (left < 0)
        {
            if (quiet)
            {
                Pass(frames);
                return;
            }
            // A sound that plays from its start is not faded in, to keep its attack.
            (left, right, speed) = start == 0 ? (toLeft, toRight, Speed) : (0, 0, Speed);
        }
        if (left == 0 && right == 0 && toLeft == 0 && toRight == 0)
            Pass(frames);
        else
            Add(into, (toLeft - left) / frames, (toRight - right) / frames, (Speed - speed) / frames);
        left = toLeft;
        right = toRight;
        speed = Speed;
        IsOver |= ends && presence == 0;
    }

    /// <summary>Returns the share of the whole fade that a number of frames makes.</summary>
    float Fade(int frames) => Cut || fadeFrames <= frames ? 1 : frames / fadeFrames;

    void Add(Span<float> into, float leftStep, float rightStep, double speedStep)
    {
        const float scale = 1 / 32768f;
        var samples = window.Samples;
        double now = speed;
        for (int i = 0; i < into.Length; i += 2)
        {
            if (at >= length)
            {
                Move(at);
                if (IsOver)
                    return;
            }
            int frame = (int)at,
                from = frame - window.First;
            if ((uint)from >= (uint)window.Count)
            {
                window.Seek(frame);
                from = frame - window.First;
            }
            float share = (float)(at - frame);
            into[i] += (samples[from * 2] + (samples[from * 2 + 2] - samples[from * 2]) * share) * left * scale;
            into[i + 1] += (samples[from * 2 + 1] + (samples[from * 2 + 3] - samples[from * 2 + 1]) * share) * right * scale;
            left += leftStep;
            right += rightStep;
            at += now += speedStep;
        }
    }
}
