namespace Pelvane;

/// <summary>The integer coordinates of a grid cell.</summary>
public readonly record struct Vector2Int(int X, int Y)
{
    public override string ToString() => $"({X}, {Y})";
}
