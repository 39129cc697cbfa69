using System.Numerics;

namespace Pelvane;

/// <summary>Arranges its children from left to right.</summary>
public sealed class RowLayout : LineLayout
{
    protected override bool Down => false;
}

/// <summary>Arranges its children from top to bottom.</summary>
public sealed class ColumnLayout : LineLayout
{
    /// <summary>The screen width from which the column becomes a row, because height is scarce in wide windows. 0 means never.</summary>
    public float RowFrom { get; set; }

    /// <summary>Whether the window is wide enough for the column to be a row.</summary>
    public bool IsRow => RowFrom > 0 && Engine.Screen.IsWide && Engine.Screen.WidthWithoutFooter >= RowFrom;

    protected override bool Down => !IsRow;
}

/// <summary>The base class of rows and columns. Children keep their size unless a <see cref="LayoutItem"/> says otherwise.</summary>
public abstract class LineLayout : LayoutGroup
{
    public float Spacing { get; set; }

    /// <summary>Whether the children are stretched across the line.</summary>
    public bool Fills { get; set; }

    protected abstract bool Down { get; }

    // "Along" is x in a row and y in a column, and "across" is the other axis.
    float Along(Vector2 v) => Down ? v.Y : v.X;

    float Across(Vector2 v) => Down ? v.X : v.Y;

    Vector2 Pair(float along, float across) => Down ? new(across, along) : new(along, across);

    protected override void HashInputs(ref HashCode sum)
    {
        sum.Add((Spacing, Fills, Down));
        foreach (var item in Items)
            if (SettingsOf(item) is { Fits: true })
                sum.Add(Length(item));
    }

    /// <summary>Returns the length that a child asks for, before spare room is shared out.</summary>
    float Length(RectTransform item) =>
        SettingsOf(item) switch
        {
            { Grow: > 0 } growing => growing.MinLength,
            { Fits: true } when item.Object.Get<ISized>() is { } content => Along(
                content.Preferred(Down ? (Rect.Size - Borders).X : float.MaxValue)
            ),
            _ => Along(item.Size),
        };

    /// <summary>Returns a child's size across the line. A stretched child asks for the size of its content.</summary>
    float Width(RectTransform item) =>
        Across(item.AnchorMax - item.AnchorMin) > 0 && item.Object.Get<ISized>() is { } content
            ? Across(content.Preferred(item.Width))
            : Across(item.Size);

    public override Vector2 Preferred(float width = float.MaxValue)
    {
        float along = 0,
            across = 0;
        foreach (var item in Items)
        {
            along += Length(item);
            if (!Fills)
                across = Math.Max(across, Width(item));
        }
        return Pair(along + Spacing * Math.Max(0, Items.Count - 1), Fills ? Across(Rect.Size - Borders) : across) + Borders;
    }

    public override void Arrange()
    {
        var items = Items;
        var room = Rect.Size - Borders;
        float spare = Along(room) - Spacing * (items.Count - 1),
            asked = 0,
            yielding = 0;
        foreach (var item in items)
        {
            float length = Length(item);
            spare -= length;
            if (SettingsOf(item) is not { } wish)
                continue;
            asked += wish.Grow;
            if (wish is { Fits: true, Grow: 0 })
                yielding += length;
        }
        float grown = asked > 0 ? Math.Max(0, spare) : 0;
        float given = Math.Clamp(-spare, 0, yielding);
        spare += given - grown;

        float at = Down ? Padding.Top + spare * AlignFractionY : Padding.Left + spare * AlignFractionX;
        foreach (var item in items)
        {
            float along = Length(item);
            if (SettingsOf(item) is { Grow: > 0 } growing)
                along += grown * growing.Grow / asked;
            else if (given > 0 && SettingsOf(item) is { Fits: true })
                along -= given * along / yielding;
            item.Size = Pair(along, Fills ? Across(room) : Across(item.Size));
            float side = Across(room - item.Size) * (Down ? AlignFractionX : AlignFractionY);
            if (Down)
                Place(item, Padding.Left + side, at);
            else
                Place(item, at, Padding.Top + side);
            at += along + Spacing;
        }
    }
}
