namespace Zanth.Game;

/// <summary>Beside a part that has no clip of its own for being fitted.</summary>
public sealed class TruckPartView : Component
{
    /// <summary>From here it flies to its place, which is its parent's origin.</summary>
    public Vector3 installAniStartPos;
}
