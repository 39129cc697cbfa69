namespace Pelvane;

/// <summary>Works out how long the main loop may sleep, so that the game needs no processor time while the player thinks.</summary>
sealed class IdleTime
{
    /// <summary>Components may wait for something in OnUpdate, so a frame always follows after this time.</summary>
    const float MaxSeconds = .2f;

    /// <summary>A slow animation does not change the picture in every frame, so the loop sleeps only after this time without a change.</summary>
    const float StillSeconds = .1f;

    double pictureChanged;

    public void NotePictureChange() => pictureChanged = Engine.Clock.Real;

    /// <summary>The seconds until something is due. They are 0 while anything runs that needs every frame.</summary>
    public float Seconds =>
        Engine.Clock.Real - pictureChanged < StillSeconds || Engine.MainThread.HasWork || Engine.Transfers.Count > 0
            ? 0
            : MathF.Min(MaxSeconds, MathF.Min(Engine.Tweens.SecondsUntilDue, Engine.Routines.SecondsUntilDue));
}
