using System.Numerics;

namespace Pelvane;

/// <summary>One beside the other.</summary>
public sealed class RowLayout : LineLayout { protected override bool Down => false; }

/// <summary>One below the other.</summary>
public sealed class ColumnLayout : LineLayout { protected override bool Down => true; }

/// <summary>All in one line, each as large as it is.</summary>
public abstract class LineLayout : LayoutGroup
{
    public float Spacing { get; set; }
    /// <summary>All reach over the whole width of the line.</summary>
    public bool Fills { get; set; }

    protected abstract bool Down { get; }

    // "Along" is x in a row and y in a column, "across" the other.
    float Along(Vector2 v) => Down ? v.Y : v.X;
    float Across(Vector2 v) => Down ? v.X : v.Y;
    Vector2 Pair(float along, float across) => Down ? new(across, along) : new(along, across);

    protected override void Sign(ref HashCode sum) => sum.Add((Spacing, Fills));

    public override Vector2 Preferred(float width = float.MaxValue)
    {
        float along = 0, across = 0;
        foreach (var item in Items)
        {
            along += Wish(item) is { Grow: > 0 } wish ? wish.Least : Along(item.Size);
            if (!Fills) across = Math.Max(across, Across(item.Size));
        }
        return Pair(along + Spacing * Math.Max(0, Items.Count - 1), Fills ? Across(Rect.Size - Borders) : across) + Borders;
    }

    public override void Arrange()
    {
        var items = Items;
        var room = Rect.Size - Borders;
        float spare = Along(room) - Spacing * (items.Count - 1), asked = 0;
        foreach (var item in items)
        {
            var wish = Wish(item);
            spare -= wish is { Grow: > 0 } ? wish.Least : Along(item.Size);
            asked += wish?.Grow ?? 0;
        }
        float grown = Math.Max(0, spare);
        if (asked > 0) spare -= grown;

        float at = (Down ? Padding.Top + spare * Above : Padding.Left + spare * Before);
        foreach (var item in items)
        {
            var wish = Wish(item);
            float along = wish is { Grow: > 0 } ? wish.Least + grown * wish.Grow / asked : Along(item.Size);
            item.Size = Pair(along, Fills ? Across(room) : Across(item.Size));
            float side = Across(room - item.Size) * (Down ? Before : Above);
            if (Down) Place(item, Padding.Left + side, at);
            else Place(item, at, Padding.Top + side);
            at += along + Spacing;
        }
    }
}
