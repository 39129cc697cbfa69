namespace Pelvane;

/// <summary>The place of one cell of a list, and its object while it is in view.</summary>
public sealed class CellPos(SceneObject? cell, Vector2 pos)
{
    public SceneObject? cell = cell;
    public Vector2 pos = pos;

    /// <summary>Puts the object back after something has moved it.</summary>
    public void ResetPosition()
    {
        if (cell.IsAlive())
            ((RectTransform)cell.Transform).At = pos;
    }
}
