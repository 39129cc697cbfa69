/*
 * Gives the children one common size and places them row by row from the top left. InLine finds
 * how many columns fit and Room how much space a block of cells takes; Preferred measures with
 * both and Arrange positions with both. Spare room goes to wider cells or to the alignment.
 */
using System.Numerics;

namespace Pelvane;

/// <summary>Arranges its children in rows of equally sized cells.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 Cell { get; set; } = new(100);
    public Vector2 Spacing { get; set; }

    /// <summary>Whether the cells are widened to fill the rows.</summary>
    public bool Fills { get; set; }

    /// <summary>The number of columns. 0 means as many as fit.</summary>
    public int Columns { get; set; }

    /// <summary>
    /// The last column needs no spacing after it, so one is added before dividing: width 320
    /// without borders, cells of 100 and spacing 10 give 330.01 / 110, thus 3. The .01 absorbs
    /// rounding errors.
    /// </summary>
    int InLine(float width) => Columns > 0 ? Columns : Math.Max(1, (int)((width - Borders.X + Spacing.X + .01f) / (Cell.X + Spacing.X)));

    protected override void HashInputs(ref HashCode sum) => sum.Add((Cell, Spacing, Columns, Fills));

    public override Vector2 Preferred(float width = float.MaxValue)
    {
        int count = Items.Count,
            columns = Math.Min(count, InLine(Math.Min(width, Rect.Width)));
        // Without items, columns is 0 and would be a divisor. Otherwise the line count rounds up:
        // 7 items in 3 columns take 3 lines.
        return columns == 0 ? Borders : Room(columns, (count + columns - 1) / columns) + Borders;
    }

    Vector2 Room(int columns, int lines) => new Vector2(columns, lines) * (Cell + Spacing) - Spacing;

    public override void Arrange()
    {
        var items = Items;
        int columns = InLine(Rect.Width),
            lines = (items.Count + columns - 1) / columns;
        var spare = Rect.Size - Borders - Room(columns, lines);
        var cell = Cell;
        if (Fills)
        {
            cell.X += spare.X / columns;
            spare.X = 0;
        }
        for (int i = 0; i < items.Count; i++)
        {
            // Place reads the item's size, so this comes first.
            items[i].Size = cell;
            // An incomplete last row follows the horizontal alignment.
            int missing = i / columns == lines - 1 ? lines * columns - items.Count : 0;
            // With 7 items in 3 columns, 2 cells are missing, so centring shifts the last item by
            // 1 column.
            var at =
                new Vector2(i % columns + missing * AlignFractionX, i / columns) * (cell + Spacing)
                + spare * new Vector2(AlignFractionX, AlignFractionY);
            Place(items[i], Padding.Left + at.X, Padding.Top + at.Y);
        }
    }
}
