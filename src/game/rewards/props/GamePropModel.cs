using Zanth.Common;

namespace Zanth;

/// <summary>What the player owns.</summary>
public sealed class GamePropModel : AbstractModel
{
    public int GetPropCount(GamePropId propId) => 0;
}
