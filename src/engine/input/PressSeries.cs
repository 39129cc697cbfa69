namespace Pelvane;

/// <summary>
/// Tells which presses count. Those that follow each other quickly, in one place or with one key, are all meant for what the first one has hit. If
/// something else has come there, they do nothing until the player pauses, since he cannot have seen it.
/// </summary>
sealed class PressSeries
{
    const float QuickSeconds = .25f;

    /// <summary>The key that was pressed last, or null for a pointer.</summary>
    KeyPress? key;

    /// <summary>What the series is meant for.</summary>
    SceneObject? target;
    float last = float.NegativeInfinity;

    /// <summary>Notes a press.</summary>
    /// <param name="pressed">The key, or null for a pointer.</param>
    /// <param name="isFirst">Whether a pointer begins anew, because it was pressed in another place or after a pause.</param>
    /// <returns>Whether it counts.</returns>
    public bool Add(KeyPress? pressed, SceneObject? hit, bool isFirst = false)
    {
        float pause = Engine.Clock.UnscaledTime - last;
        bool counts =
            isFirst
            || pressed != key
            || pause >= (hit?.Get<PressedQuickly>() == null ? Input.ReactionSeconds : QuickSeconds)
            || hit != null && hit == target;
        (key, target, last) = (pressed, counts ? hit : null, Engine.Clock.UnscaledTime);
        return counts;
    }

    /// <summary>Lets no further press of the series count.</summary>
    public void End() => target = null;

    /// <summary>Lets the next press begin a series.</summary>
    public void Restart() => last = float.NegativeInfinity;
}
