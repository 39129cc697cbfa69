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

    /// <summary>What the series is meant for, and whether that is pressed quickly. A press may have destroyed it.</summary>
    SceneObject? target;
    bool isQuick;

    /// <summary>Whether a press has hit something else than that, so that no further one counts before a pause.</summary>
    bool isOver;
    float last = float.NegativeInfinity;

    /// <summary>Notes a press.</summary>
    /// <param name="pressed">The key, or null for a pointer.</param>
    /// <param name="isFirst">Whether a pointer begins anew, because it was pressed in another place or after a pause.</param>
    /// <returns>Whether it counts.</returns>
    public bool Add(KeyPress? pressed, SceneObject? hit, bool isFirst = false)
    {
        bool isHitQuick = hit?.Get<PressedQuickly>() != null;
        float pause = isQuick && isHitQuick ? QuickSeconds : Input.ReactionSeconds;
        bool counts = isFirst || pressed != key || Engine.Clock.UnscaledTime - last >= pause || !isOver && hit != null && hit == target;
        if (counts)
            (target, isQuick) = (hit, isHitQuick);
        (key, isOver, last) = (pressed, !counts, Engine.Clock.UnscaledTime);
        return counts;
    }

    /// <summary>Lets no further press of the series count.</summary>
    public void End() => isOver = true;

    /// <summary>Lets the next press begin a series.</summary>
    public void Restart() => last = float.NegativeInfinity;
}
