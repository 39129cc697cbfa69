namespace Pelvane;

// This part works on the whole content instead of single cells.
public sealed partial class CustomList
{
    const float SmallestMove = .1f;

    Tween? contentMove;

    /// <summary>Moves the content at an even speed, even beyond its ends. <see cref="StopMovement"/> ends the move.</summary>
    [Unused]
    public void StartContentTweenMove(float x, float y, float time)
    {
        StopMovement();
        var target = new Vector2(x, y);
        var way = Vector2.Abs(target - _content.At);
        if (Math.Max(way.X, way.Y) <= SmallestMove)
            CompleteMove();
        else
            contentMove = _content.AtTo(target, time).Ease(Ease.Linear).OnStep(onScroll).OnComplete(CompleteMove);
    }

    /// <summary>Finds the cell, the column or the row at a point of the screen, counted from 1. Between cells it is 0.</summary>
    /// <param name="leftPosx">The screen position of the view's left edge.</param>
    /// <param name="topPosy">The screen position of the view's upper edge.</param>
    /// <param name="type">0 for the cell, 1 for the column, 2 for the row.</param>
    [Unused]
    public int JudgeClickItemIndex(
        Vector2 pointer,
        float leftSpacing,
        float topSpacing,
        float horSpacing,
        float verSpacing,
        float leftPosx,
        float topPosy,
        float itemWidth,
        float itemHeight,
        int type = 0
    )
    {
        int columns = (int)MathF.Ceiling((contentWidth - leftSpacing) / (horSpacing + itemWidth)),
            rows = (int)MathF.Ceiling((contentHeight - topSpacing) / (verSpacing + itemHeight)),
            column = LineAt(MathF.Abs(leftPosx - pointer.X) + MathF.Abs(_content.At.X), columns, horSpacing, itemWidth),
            row = LineAt(MathF.Abs(topPosy - pointer.Y) + MathF.Abs(_content.At.Y), rows, verSpacing, itemHeight);
        return type switch
        {
            0 => column == 0 || row == 0 ? 0 : column + columns * (row - 1),
            1 => column,
            _ => row,
        };
    }

    /// <summary>Each line of cells follows a gap.</summary>
    static int LineAt(float distance, int lines, float gap, float length)
    {
        int line = (int)(distance / (gap + length)) + 1;
        return line <= lines && distance >= line * gap + (line - 1) * length ? line : 0;
    }
}
