namespace Pelvane;

/// <summary>
/// Tells which presses of a quick key do nothing, because they belong to one that has already changed what the key would click. The player has not
/// seen yet what has come up.
/// </summary>
sealed class KeySeries
{
    const float DoubleSeconds = .4f,
        ImpatientSeconds = .25f;

    static readonly (KeyPress, float) never = (default, float.NegativeInfinity);

    /// <summary>The key that has clicked something last, and when.</summary>
    (KeyPress Key, float Time) click = never;

    /// <summary>The key that was pressed last, whether it clicked something or not.</summary>
    (KeyPress Key, float Time) press = never;

    /// <summary>The key that clicks nothing for now, and until when.</summary>
    (KeyPress Key, float Time) held = never;

    /// <summary>Whether the key was pressed quickly all along, as when the player hurries through a story.</summary>
    bool isHurrying;

    /// <summary>Whether the last click of a key was on what the player had chosen with the keyboard.</summary>
    bool hasPressedChoice;

    static float Now => Engine.Clock.UnscaledTime;

    /// <summary>Whether the same key was pressed a moment ago, so that another press now belongs to a series.</summary>
    public bool GoesOn(KeyPress key) => key == press.Key && Now < press.Time + DoubleSeconds;

    public void NotePress(KeyPress key) => press = (key, Now);

    public void NoteClick(KeyPress key, bool isOnChoice)
    {
        isHurrying = GoesOn(key);
        click = (key, Now);
        held = never;
        hasPressedChoice = isOnChoice;
    }

    /// <summary>Remembers a press that found nothing to click, as while a curtain is down. Those after it know of nothing behind that.</summary>
    public void NoteMiss(KeyPress key)
    {
        if (!GoesOn(key))
            return;
        isHurrying = true;
        Hold(key, Now + DoubleSeconds);
    }

    /// <summary>Lets the next press click in any case.</summary>
    public void TakeNext() => (press, held, hasPressedChoice) = (never, never, false);

    /// <summary>Drops the next press if it comes so quickly that it belongs to the last click.</summary>
    public void DropSecond() => Hold(click.Key, click.Time + DoubleSeconds);

    void Hold(KeyPress key, float until) => held = (key, held.Key == key ? Math.Max(held.Time, until) : until);

    /// <summary>Whether a press of the key does nothing now.</summary>
    /// <param name="isOnChoice">Whether it would click what the player has chosen with the keyboard.</param>
    public bool Drops(KeyPress key, bool isOnChoice)
    {
        if (hasPressedChoice && !isOnChoice && GoesOn(key))
            DropSecond(); // What was chosen is in use now, and the key would already go on from it.
        if (key != held.Key || Now >= held.Time)
            return false;
        Hold(key, Now + (isHurrying ? DoubleSeconds : ImpatientSeconds));
        return true;
    }
}
