namespace Pelvane;

/// <summary>Resizes its rectangle to the preferred size of its text or layout group.</summary>
public sealed class FitSize : Component, ILayout
{
    System.Numerics.Vector2 first;

    public bool Width { get; set; } = true;
    public bool Height { get; set; } = true;
    public float MinWidth { get; set; }

    /// <summary>The width at which a text starts to wrap. 0 means no limit.</summary>
    public float MaxWidth { get; set; }

    /// <summary>The width that is added to what the content needs, as far as there is room for it.</summary>
    public float Air { get; set; }

    /// <summary>The width that stays free at each side of the parent. 0 means no limit.</summary>
    public float Aside { get; set; }

    /// <summary>Whether the initial size is the minimum, so that the rectangle only grows.</summary>
    public bool Grows { get; set; }

    protected override void OnCreate() => first = Rect.Size;

    public int HashInputs() => HashCode.Combine(Wanted(), Rect.Size, Width, Height);

    System.Numerics.Vector2 Wanted()
    {
        float most =
            !Width ? Rect.Width
            : MaxWidth > 0 ? MaxWidth
            : float.MaxValue;
        if (Width && Aside > 0 && Transform.Parent is RectTransform parent)
            most = Math.Min(most, parent.Width - 2 * Aside);
        var wanted = Object.Get<ISized>()?.Preferred(most) ?? Rect.Size;
        if (Grows)
            wanted = System.Numerics.Vector2.Max(wanted, first);
        return wanted with { X = Math.Clamp(wanted.X + Air, Math.Min(MinWidth, most), most) };
    }

    public void Arrange()
    {
        var wanted = Wanted();
        var now = Rect.Size;
        Rect.Size = new(Width ? wanted.X : now.X, Height ? wanted.Y : now.Y);
    }
}
