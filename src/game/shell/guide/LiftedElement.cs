namespace Zanth;

/// <summary>
/// Temporarily moves an element of another panel above the tutorial's mask. A placeholder keeps its slot, so that the layout does not
/// shift.
/// </summary>
sealed class LiftedElement
{
    readonly RectTransform element;
    readonly RectTransform gap;
    readonly UIPanel? panel;
    readonly (Vector2 Min, Vector2 Max, Vector2 At, Vector2 Size) home;

    public LiftedElement(RectTransform element, Transform above)
    {
        this.element = element;
        panel = element.Object.GetInParents<UIPanel>();
        home = (element.AnchorMin, element.AnchorMax, element.At, element.SizeDelta);
        gap = (RectTransform)new SceneObject(element.Object.Name + " (gap)", element.Parent).Transform;
        gap.AnchorMin = home.Min;
        gap.AnchorMax = home.Max;
        gap.Pivot = element.Pivot;
        gap.At = home.At;
        gap.SizeDelta = home.Size;
        gap.SetIndex(element.Index);

        var size = element.Size;
        var place = element.Position;
        element.SetParent(above);
        element.SetAnchors(new(.5f));
        element.Size = size;
        element.Position = place;
    }

    /// <summary>Whether the element's own panel still shows the place where it belongs.</summary>
    public bool HasHome => gap.IsAlive() && gap.Object.ActiveInHierarchy && panel is not { State: PanelState.Closed };

    /// <summary>Moves the element to its gap, which has followed the anchors of its panel.</summary>
    public void FollowGap()
    {
        if (element.IsAlive() && gap.IsAlive())
            (element.Size, element.Position) = (gap.Size, gap.Position);
    }

    /// <summary>Moves the element back, or destroys it if its panel no longer exists.</summary>
    public void Return()
    {
        if (element.IsAlive() && gap.IsAlive())
        {
            element.SetParent(gap.Parent);
            element.SetIndex(gap.Index);
            element.AnchorMin = home.Min;
            element.AnchorMax = home.Max;
            element.At = home.At;
            element.SizeDelta = home.Size;
        }
        else if (element.IsAlive())
            element.Object.Destroy();
        if (gap.IsAlive())
            gap.Object.Destroy();
    }
}
