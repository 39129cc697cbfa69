namespace Pelvane;

/// <summary>
/// One sounding of a clip. The game says how it sounds and ends it, the sound device's thread moves it on; neither waits for the other.
/// Whatever the game changes glides to its new value over the next block, so that nothing clicks.
/// </summary>
sealed class Voice
{
    readonly SampleWindow window;
    readonly int start,
        length;
    double at;
    float left = -1,
        right = -1,
        speed; // as they were at the end of the last block; below 0: not begun

    public float Left = 1,
        Right = 1,
        Speed = 1;
    public bool Loops,
        Paused,
        Stopped;

    public Voice(SoundClip clip, int start)
    {
        (window, length, this.start, at) = (clip.Open(), clip.Frames, start, start);
        window.Seek(start); // here and not on the device's thread, which has no time for a decoder's first steps
    }

    public float Seconds => (float)(at / SoundClip.Rate);
    public bool IsOver { get; private set; }

    /// <summary>Time goes on without a listener.</summary>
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
            quiet = ends || Paused; // read once: the game may say so at any moment
        float toLeft = quiet ? 0 : Left,
            toRight = quiet ? 0 : Right;
        if (left < 0)
        {
            if (quiet)
            {
                Pass(frames);
                return;
            }
            (left, right, speed) = start == 0 ? (toLeft, toRight, Speed) : (0, 0, Speed); // a beginning keeps its edge
        }
        if (left == 0 && right == 0 && toLeft == 0 && toRight == 0)
            Pass(frames);
        else
            Add(into, (toLeft - left) / frames, (toRight - right) / frames, (Speed - speed) / frames);
        (left, right, speed) = (toLeft, toRight, Speed);
        IsOver |= ends;
    }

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
