namespace Zanth;

/// <summary>The places on the screen at which hands and arrows point at a UI element.</summary>
public static class PointerPlace
{
    /// <summary>A hand touches an element at this part of its height from below, so that label and price can be read.</summary>
    const float Touch = .06f;

    public static Vector2 MiddleOf(SceneObject element) => At(element, .5f);

    public static Vector2 TouchOn(SceneObject element) => At(element, Touch);

    static Vector2 At(SceneObject element, float height)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        ((RectTransform)element.Transform).GetWorldCorners(corners);
        return new((corners[0].X + corners[2].X) / 2, float.Lerp(corners[0].Y, corners[2].Y, height));
    }
}
