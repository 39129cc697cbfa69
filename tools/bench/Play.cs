namespace Pelvane.Bench;

/// <summary>Steps frames while a benchmark scene is set up.</summary>
/// <param name="unused">What the game's main loop does between frames, when the frames are measured.</param>
sealed class Play(ManualTime time, UnusedMemory? unused = null)
{
    /// <summary>Longer frames bring a slow renderer through a long set-up sooner.</summary>
    public double FrameSeconds { get; set; } = 1 / 60.0;

    public void Frame()
    {
        time.Pass(FrameSeconds);
        Engine.Frame();
        unused?.Step();
    }

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
            Frame();
    }

    public void Until(Func<bool> done)
    {
        for (int i = 0; i < 10_000; i++, Frame())
            if (done())
                return;
        throw new TimeoutException("the scene does not come to stand");
    }
}
