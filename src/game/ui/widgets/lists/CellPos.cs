namespace Pelvane;

/// <summary>The position of one list cell, and its object while the cell is visible.</summary>
public sealed class CellPos(SceneObject? cell, Vector2 pos)
{
    public SceneObject? cell = cell;
    public Vector2 pos = pos;

    /// <summary>Moves the cell's object back to its position in the list.</summary>
    public void ResetPosition()
    {
        if (cell.IsAlive())
            ((RectTransform)cell.Transform).At = pos;
    }
}
