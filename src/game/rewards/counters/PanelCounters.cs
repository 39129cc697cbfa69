namespace Zanth;

/// <summary>
/// Puts a panel's counters exactly over those of the screen below: in a row, or below each other where a wide card table or block puzzle has
/// a rail. A hidden counter leaves no gap, except the wrenches, which every screen below has. The table has no coupons, so theirs lies where
/// nothing else stands.
/// </summary>
public sealed class PanelCounters : Component
{
    static readonly Vector2 row = new(140, -32),
        rail = new(34, -152),
        rowStep = new(252, 0),
        railStep = new(0, -88),
        besideHome = new(104, 111),
        besideGems = new(504, 0);
    const float RowWidth = 236,
        RailWidth = 252;

    /// <summary>The block puzzle's target stands at the top of its rail.</summary>
    const float BelowBlockTarget = -620;

    /// <summary>The place of the wrenches' counter among the children.</summary>
    const int Wrenches = 0;

    int shown;

    protected override void OnEnable() => Place();

    protected override void OnScreenResize() => Place();

    protected override void OnLateUpdate()
    {
        if (shown != ShownOnes())
            Place();
    }

    /// <summary>Returns a bit for each counter that is shown. They change when the player gets his first gem or coupon.</summary>
    int ShownOnes()
    {
        int bits = 0;
        for (int i = 0; i < Transform.ChildCount; i++)
            bits |= Transform.Child(i).Object.ActiveSelf ? 1 << i : 0;
        return bits;
    }

    void Place()
    {
        shown = ShownOnes();
        bool isBlock = UIKit.IsOpen(PrefabRes_Zanth.BLOCK_GAME_PANEL),
            isTable = UIKit.IsOpen(UICfg.MainPanel),
            isOverRail = Engine.Screen.IsWide && (isBlock || isTable);
        float margin = Math.Max(0, (Engine.Screen.Width - Screen.WidestLayout) / 2);
        Rect.At = !isOverRail ? row : new(rail.X + margin, isBlock ? BelowBlockTarget : rail.Y);
        foreach (var (i, counter) in Transform.Children.Where((counter, i) => i == Wrenches || counter.Object.ActiveSelf).Index())
        {
            var rect = (RectTransform)counter;
            bool isCoupons = counter.Object.Get<WidgetRewardCoupons>() != null;
            if (!isCoupons)
                rect.Width = isOverRail ? RailWidth : RowWidth;
            var corner = i * (isOverRail ? railStep : rowStep);
            if (isCoupons && isTable)
                corner = isOverRail ? besideHome : besideGems;
            rect.At = corner + rect.Size * new Vector2(.5f, -.5f);
        }
    }
}
