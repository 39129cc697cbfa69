namespace Pelvane;

/// <summary>Works out how long the main loop may sleep, so that the game needs no processor time while the player thinks.</summary>
sealed class IdleTime
{
    /// <summary>
    /// Components may wait in OnUpdate for what others do, so a frame follows after the first of these times when something has happened in the
    /// last one, and otherwise after the second.
    /// </summary>
    const float BusySeconds = .2f,
        QuietSeconds = 1;

    /// <summary>A slow animation does not change the picture in every frame, so the loop sleeps only after this time without a change.</summary>
    const float StillSeconds = .1f;

    double pictureChanged;
    int busyFrame;

    public void NotePictureChange()
    {
        pictureChanged = Engine.Clock.Real;
        NoteActivity();
    }

    /// <summary>Notes that this frame has done more than its updates: it had input or work from other threads, or a wait has ended.</summary>
    public void NoteActivity() => busyFrame = Engine.Clock.Frame;

    /// <summary>The seconds until something is due. They are 0 while anything runs that needs every frame.</summary>
    public float Seconds =>
        Engine.Clock.Real - pictureChanged < StillSeconds || Engine.MainThread.HasWork || Engine.Transfers.Count > 0
            ? 0
            : MathF.Min(
                MathF.Min(busyFrame == Engine.Clock.Frame ? BusySeconds : QuietSeconds, Engine.Objects.SecondsUntilDue),
                MathF.Min(Engine.Tweens.SecondsUntilDue, Engine.Routines.SecondsUntilDue)
            );
}
