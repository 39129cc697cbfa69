using System.Numerics;

namespace Pelvane;

/// <summary>A bar at the edge of a <see cref="ScrollView"/> that shows which part of it is visible. It can be dragged, and it hides while nothing needs scrolling.</summary>
public sealed class ScrollBar : Control, IDrag
{
    const float MinThumbShare = .08f;

    ScrollView view = null!;
    Vector2 pressed;
    float begun;

    /// <summary>The image in the track whose height is the visible share of the list.</summary>
    public RectTransform Thumb = null!;

    float ThumbShare => MathF.Max(MinThumbShare, view.VisibleShare);

    protected override void OnStart() =>
        view = Object.GetInParents<ScrollView>() ?? throw new InvalidOperationException($"{Object.Path} is in no list");

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        view.Stop();
        pressed = e.In(Rect);
        begun = view.ScrollFraction.Y;
    }

    public void OnDrag(PointerEvent e)
    {
        float way = Rect.Area.Height * (1 - ThumbShare);
        if (way > 0)
            view.ScrollFraction = view.ScrollFraction with { Y = Math.Clamp(begun + (e.In(Rect).Y - pressed.Y) / way, 0, 1) };
    }

    protected internal override void OnLateUpdate()
    {
        float start = Math.Clamp(view.ScrollFraction.Y, 0, 1) * (1 - ThumbShare);
        Thumb.Object.SetActive(view.VisibleShare < 1);
        Thumb.AnchorMin = Thumb.AnchorMin with { Y = start };
        Thumb.AnchorMax = Thumb.AnchorMax with { Y = start + ThumbShare };
    }
}
