using System.Numerics;

namespace Pelvane;

/// <summary>A component that positions or resizes rectangles.</summary>
public interface ILayout
{
    /// <summary>
    /// Returns a hash of the layout's inputs. The layout runs again only when it changes, so tweens can move rectangles meanwhile.
    /// </summary>
    int HashInputs();
    void Arrange();
}

/// <summary>A component that has a preferred size.</summary>
public interface ISized
{
    /// <param name="width">The maximum width.</param>
    Vector2 Preferred(float width = float.MaxValue);
}
