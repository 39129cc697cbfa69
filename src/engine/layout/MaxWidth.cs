namespace Pelvane;

/// <summary>Keeps a rectangle that is anchored to fill its parent's width from becoming wider than a limit.</summary>
public sealed class MaxWidth : Component
{
    public float Limit { get; set; } = Screen.WidestLayout;

    protected override void OnEnable() => Fit();

    protected internal override void OnScreenResize() => Fit();

    void Fit() => Rect.SizeDelta = Rect.SizeDelta with { X = Math.Min(0, Limit - ((RectTransform)Transform.Parent!).Width) };
}
