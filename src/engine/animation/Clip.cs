using System.Numerics;

namespace Pelvane;

/// <summary>An animation event: at its time, the clip calls a method of a component on the player's object.</summary>
public sealed record ClipEvent(float Time, string Method, string Argument);

/// <summary>An animation asset: keyframes of named properties, and events.</summary>
public sealed class Clip : EngineObject
{
    public required float Length { get; init; }
    public bool Loops { get; init; }
    public required IReadOnlyList<ClipTrack> Tracks { get; init; }
    public IReadOnlyList<ClipEvent> Events { get; init; } = [];
}

/// <summary>The keyframes of one property of one object, with up to four numbers for each key.</summary>
/// <param name="Path">The object's path below the player's object. Empty means the player's object.</param>
/// <param name="Eases">The easing with which each key is reached from the one before.</param>
public sealed record ClipTrack(string Path, string Property, float[] Times, Vector4[] Values, Ease[] Eases)
{
    public Vector4 At(float time)
    {
        if (time <= Times[0])
            return Values[0];
        for (int i = 1; i < Times.Length; i++)
            if (time < Times[i])
                return Vector4.Lerp(Values[i - 1], Values[i], Eases[i].At((time - Times[i - 1]) / (Times[i] - Times[i - 1])));
        return Values[^1];
    }
}
