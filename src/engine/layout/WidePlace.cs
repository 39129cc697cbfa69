using System.Numerics;

namespace Pelvane;

/// <summary>
/// Gives its object another place in wide windows. The settings are written like the object's own; what is not set stays as it is in upright
/// windows.
/// </summary>
public sealed class WidePlace : Component
{
    /// <summary>The object's place in upright windows, or null before it was first shown.</summary>
    [Field]
    Place? upright;

    [Field]
    bool isWide;

    public string? Anchor { get; set; }
    public string? Pivot { get; set; }
    public string? Size { get; set; }
    public string? Inset { get; set; }
    public string? At { get; set; }
    public string? Scale { get; set; }

    /// <summary>The screen width from which the place holds, if it needs more room than other wide layouts.</summary>
    public float From { get; set; }

    /// <summary>Whether the window is wide enough for the place.</summary>
    public bool Holds => Engine.Screen.IsWide && Engine.Screen.WidthWithoutFooter >= From;

    protected override void OnEnable() => Follow();

    protected internal override void OnScreenResize() => Follow();

    /// <summary>Changes the place only when the window changes its layout, so that tweens can move the object meanwhile.</summary>
    void Follow()
    {
        upright ??= new(Rect);
        if (isWide == Holds)
            return;
        isWide = !isWide;
        if (isWide)
            Apply();
        else
            upright.Restore(Rect);
    }

    /// <summary>Returns what is wrong with the settings, for the template check.</summary>
    internal string? FindMistake()
    {
        var place = new Place(Rect);
        try
        {
            Apply();
            return null;
        }
        catch (FormatException e)
        {
            return e.Message;
        }
        finally
        {
            place.Restore(Rect);
        }
    }

    void Apply()
    {
        Apply("anchor", Anchor);
        Apply("pivot", Pivot);
        Apply("size", Size);
        Apply("inset", Inset);
        Apply("at", At);
        Apply("scale", Scale);
    }

    void Apply(string attribute, string? value)
    {
        if (value != null)
            ObjectAttributes.Apply(Object, attribute, value);
    }

    /// <summary>A copy of everything that <see cref="Apply()"/> can change.</summary>
    sealed class Place : IFieldGroup
    {
        public Vector2 AnchorMin,
            AnchorMax,
            Pivot,
            Size,
            At;
        public Vector3 Scale;

        Place() { }

        public Place(RectTransform r) =>
            (AnchorMin, AnchorMax, Pivot, Size, At, Scale) = (r.AnchorMin, r.AnchorMax, r.Pivot, r.SizeDelta, r.At, r.LocalScale);

        public void Restore(RectTransform r) =>
            (r.AnchorMin, r.AnchorMax, r.Pivot, r.SizeDelta, r.At, r.LocalScale) = (AnchorMin, AnchorMax, Pivot, Size, At, Scale);
    }
}
