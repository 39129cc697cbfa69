namespace Zanth;

/// <summary>
/// Puts a panel's counters exactly over those of the screen below: in a row, or below each other where a wide card table has them in its
/// rail.
/// </summary>
public sealed class PanelCounters : Component
{
    static readonly Vector2 row = new(140, -32),
        rail = new(34, -152),
        rowStep = new(252, 0),
        railStep = new(0, -88);
    const float RowWidth = 236,
        RailWidth = 252;

    protected override void OnEnable() => Place();

    protected override void OnScreenResize() => Place();

    void Place()
    {
        bool isOverRail = Engine.Screen.IsWide && UIKit.IsOpen(UICfg.MainPanel);
        float margin = Math.Max(0, (Engine.Screen.Width - Screen.WidestLayout) / 2);
        Rect.At = isOverRail ? rail with { X = rail.X + margin } : row;
        foreach (var (i, counter) in Transform.Children.Index())
        {
            var rect = (RectTransform)counter;
            rect.At = i * (isOverRail ? railStep : rowStep);
            if (rect.Width is RowWidth or RailWidth) // The coupons' counter is shorter on every screen.
                rect.Width = isOverRail ? RailWidth : RowWidth;
        }
    }
}
