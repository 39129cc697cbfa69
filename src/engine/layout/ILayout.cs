using System.Numerics;

namespace Pelvane;

/// <summary>Gives sizes and places to rectangles, by a rule.</summary>
public interface ILayout
{
    /// <summary>Whatever the rule looks at, as one number: as long as that stays, rectangles stay where others have put them.</summary>
    int HashInputs();
    void Arrange();
}

/// <summary>Knows how large it would like to be.</summary>
public interface ISized
{
    /// <param name="width">No wider than this.</param>
    Vector2 Preferred(float width = float.MaxValue);
}
