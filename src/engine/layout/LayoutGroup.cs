using System.Numerics;

namespace Pelvane;

/// <summary>Arranges its direct children. Inactive children take no room, and a disabled group leaves all of them where they are.</summary>
public abstract class LayoutGroup : Component, ILayout, ISized
{
    readonly List<RectTransform> items = [];

    public Border Padding { get; set; }
    public AlignX AlignX { get; set; }
    public AlignY AlignY { get; set; }

    /// <summary>The children that take part in the layout, in order.</summary>
    protected List<RectTransform> Items
    {
        get
        {
            items.Clear();
            var children = Transform.Children;
            for (int i = 0; i < children.Count; i++)
                if (
                    children[i] is RectTransform { Object: { ActiveSelf: true, Destroyed: false } } r
                    && SettingsOf(r) is not { IsLeftOut: true }
                )
                    items.Add(r);
            return items;
        }
    }

    protected static LayoutItem? SettingsOf(RectTransform item) => item.Object.Get<LayoutItem>() is { Enabled: true } wish ? wish : null;

    protected Vector2 Borders => new(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);

    public int HashInputs()
    {
        var sum = new HashCode();
        sum.Add(Rect.Size);
        sum.Add(Rect.Pivot);
        sum.Add(Padding);
        sum.Add((AlignX, AlignY));
        foreach (var item in Items)
        {
            sum.Add(System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(item));
            sum.Add(item.Size);
            if (SettingsOf(item) is { } wish)
                sum.Add((wish.Grow, wish.MinLength));
        }
        HashInputs(ref sum);
        return sum.ToHashCode();
    }

    /// <summary>Adds the subclass's own settings to the hash.</summary>
    protected abstract void HashInputs(ref HashCode sum);
    public abstract void Arrange();
    public abstract Vector2 Preferred(float width = float.MaxValue);

    /// <summary>The fraction of the spare width that lies left of the children.</summary>
    protected float AlignFractionX =>
        AlignX switch
        {
            AlignX.Left => 0,
            AlignX.Right => 1,
            _ => .5f,
        };
    protected float AlignFractionY =>
        AlignY switch
        {
            AlignY.Top => 0,
            AlignY.Bottom => 1,
            _ => .5f,
        };

    /// <param name="x">The distance from this rectangle's left edge to the item's.</param>
    /// <param name="y">The distance from this rectangle's top edge down to the item's.</param>
    protected void Place(RectTransform item, float x, float y)
    {
        var area = Rect.Area;
        var size = item.Size;
        var corner = new Vector2(area.Min.X + x, area.Max.Y - y - size.Y);
        item.LocalPosition = new(corner + size * item.Pivot, item.LocalPosition.Z);
    }
}
