namespace Pelvane;

/// <summary>A slider with a draggable knob. When it is not interactable, it serves as a progress bar.</summary>
public class Slider : Control, IDrag, ISteppedByKeys
{
    /// <summary>The number of presses of a key from one end to the other, where the value has no steps of its own.</summary>
    const float KeySteps = 10;

    float value,
        grip;

    public float Min { get; set; }
    public float Max { get; set; } = 1;

    /// <summary>Whether the value is rounded to whole numbers.</summary>
    public bool Steps { get; set; }

    public float Value
    {
        get => value;
        set
        {
            if (!IsTemplate)
                value = Fit(value); // A template may not have set Min and Max yet.
            if (this.value == value)
                return;
            this.value = value;
            if (IsTemplate)
                return;
            Show();
            Changed.Raise(value);
        }
    }

    /// <summary>The bar that stretches from its parent's left edge to the value.</summary>
    public RectTransform? Fill { get; set; }

    /// <summary>The handle that is placed at the value within its parent.</summary>
    public RectTransform? Knob { get; set; }

    public Signal<float> Changed { get; } = new();

    /// <summary>The value as a fraction from 0 at <see cref="Min"/> to 1 at <see cref="Max"/>.</summary>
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
        if (Interactable)
            e.Claim(); // A row around the slider takes no click from it.
        // A press on the knob keeps its offset from the pointer. A press elsewhere moves the knob to the pointer.
        grip = Knob.IsAlive() && Knob.Contains(e.Position) ? Fraction - FractionAt(e) : 0;
        if (grip == 0)
            Follow(e);
    }

    public void OnDrag(PointerEvent e) => Follow(e);

    void ISteppedByKeys.Step(int way) => Value += way * MathF.Max(Steps ? 1 : 0, (Max - Min) / KeySteps);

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

    /// <summary>The part from which the fill, with its round ends, looks like the beginning of a bar.</summary>
    float ShortestPart => Fill?.Parent is RectTransform { Width: > 0 } way ? MathF.Min(.45f, 1.2f * Fill.Height / way.Width) : 0;

    /// <summary>A bar begins with the shortest part, and each further step is still seen. A knob shows the true place.</summary>
    float FilledPart(float part) =>
        part <= 0 ? 0
        : Knob.IsAlive() ? MathF.Max(part, ShortestPart)
        : MathF.Min(1, float.Hypot(part, ShortestPart));

    protected override void Show()
    {
        base.Show();
        float part = Math.Clamp(Fraction, 0, 1);
        if (Fill.IsAlive())
        {
            Fill.AnchorMin = Fill.AnchorMin with { X = 0 };
            Fill.AnchorMax = Fill.AnchorMax with { X = FilledPart(part) };
        }
        if (Knob.IsAlive())
        {
            Knob.AnchorMin = Knob.AnchorMin with { X = part };
            Knob.AnchorMax = Knob.AnchorMax with { X = part };
        }
    }
}
