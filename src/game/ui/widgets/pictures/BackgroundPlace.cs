namespace Pelvane;

/// <summary>
/// Keeps its object at one point of a background with <see cref="BGUniformToFill"/>, which grows with the height of windows narrower than 9:16.
/// The object is anchored to the middle.
/// </summary>
public sealed class BackgroundPlace : Component
{
    /// <summary>The place from the background's middle, in a window of 9:16.</summary>
    public Vector2 At { get; set; }

    /// <summary>Whether the object grows with the background. What fills the window's width already must not.</summary>
    public bool Grows { get; set; }

    protected override void OnEnable() => Follow();

    protected override void OnScreenResize() => Follow();

    void Follow()
    {
        float growth = Engine.Screen.Height / Screen.Reference.Y;
        Rect.At = At * growth;
        Transform.LocalScale = new(Grows ? growth : 1);
    }
}
