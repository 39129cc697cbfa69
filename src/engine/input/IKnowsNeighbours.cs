using System.Numerics;

namespace Pelvane;

/// <summary>An object that knows what an arrow key leads to from it, such as a card in one of several columns of different length.</summary>
public interface IKnowsNeighbours
{
    /// <summary>Returns the neighbour in a direction, or null to go to whatever lies there.</summary>
    SceneObject? Beside(Vector2 way);
}
