namespace Pelvane;

/// <summary>A value between two ends, by dragging a knob. Without anybody's hand it is a progress bar.</summary>
public class Slider : Control, IDrag
{
    float value,
        grip;

    public float Min { get; set; }
    public float Max { get; set; } = 1;

    /// <summary>Whole numbers only.</summary>
    public bool Steps { get; set; }

    public float Value
    {
        get => value;
        set
        {
            if (!IsTemplate)
                value = Fit(value); // a template may not know the ends yet
            if (this.value == value)
                return;
            this.value = value;
            if (IsTemplate)
                return;
            Show();
            Changed.Raise(value);
        }
    }

    /// <summary>Reaches from the left end of its parent to the value.</summary>
    public RectTransform? Fill { get; set; }

    /// <summary>Stands at the value in its parent.</summary>
    public RectTransform? Knob { get; set; }

    public Signal<float> Changed { get; } = new();

    /// <summary>From 0 at the left end to 1.</summary>
    public float Fraction
    {
        get => Max == Min ? 0 : (value - Min) / (Max - Min);
        set => Value = Min + (Max - Min) * value;
    }

    float Fit(float wanted)
    {
        wanted = Math.Clamp(wanted, Math.Min(Min, Max), Math.Max(Min, Max));
        return Steps ? MathF.Round(wanted) : wanted;
    }

    protected override void OnEnable()
    {
        value = Fit(value);
        base.OnEnable();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        // A knob that is taken at its edge stays where it is; elsewhere it comes to the pointer.
        grip = Knob.IsAlive() && Knob.Contains(e.Position) ? Fraction - FractionAt(e) : 0;
        if (grip == 0)
            Follow(e);
    }

    public void OnDrag(PointerEvent e) => Follow(e);

    void Follow(PointerEvent e)
    {
        if (Interactable)
            Fraction = FractionAt(e) + grip;
    }

    float FractionAt(PointerEvent e)
    {
        var way = (Knob ?? Fill)?.Parent as RectTransform ?? Rect;
        var area = way.Area;
        return area.Width <= 0 ? 0 : (e.In(way).X - area.Min.X) / area.Width;
    }

    protected override void Show()
    {
        base.Show();
        float part = Math.Clamp(Fraction, 0, 1);
        if (Fill.IsAlive())
            (Fill.AnchorMin, Fill.AnchorMax) = (Fill.AnchorMin with { X = 0 }, Fill.AnchorMax with { X = part });
        if (Knob.IsAlive())
            (Knob.AnchorMin, Knob.AnchorMax) = (Knob.AnchorMin with { X = part }, Knob.AnchorMax with { X = part });
    }
}
