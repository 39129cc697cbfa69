using System.Numerics;

namespace Pelvane;

/// <summary>A moment of a clip that calls a method of a component beside the player.</summary>
public sealed record ClipEvent(float Time, string Method, string Argument);

/// <summary>Changes of named properties over time, as an asset.</summary>
public sealed class Clip : EngineObject
{
    public required float Length { get; init; }
    public bool Loops { get; init; }
    public required IReadOnlyList<ClipTrack> Tracks { get; init; }
    public IReadOnlyList<ClipEvent> Events { get; init; } = [];
}

/// <summary>One property of one object: up to four numbers at each key.</summary>
/// <param name="Path">Below the player's object; empty for that object itself.</param>
/// <param name="Eases">How each key is reached from the one before.</param>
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
