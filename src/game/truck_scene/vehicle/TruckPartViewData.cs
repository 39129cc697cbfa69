namespace Zanth.Game;

/// <summary>Marks a part that flies into place because it has no install clip.</summary>
public sealed class TruckPartViewData : Component
{
    /// <summary>The local position from which the part flies to its parent's origin.</summary>
    public Vector3 installAniStartPos;
}
