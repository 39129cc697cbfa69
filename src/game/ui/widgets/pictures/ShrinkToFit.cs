namespace Pelvane;

/// <summary>Scales its parent down when a sheet that grows with its contents would no longer fit the parent's height.</summary>
public sealed class ShrinkToFit : Component
{
    /// <summary>The room that the things above and below the sheet need together.</summary>
    public float margin;

    protected override void OnResize() => Fit();

    protected override void OnScreenResize() => Fit();

    void Fit()
    {
        var parent = (RectTransform)Transform.Parent!;
        parent.LocalScale = Vector3.One * Math.Min(1, parent.Height / (Rect.Height + margin));
    }
}
