namespace Zanth.Game.UI;

/// <summary>Moves a top-anchored element below the safe-area inset at the top of the screen.</summary>
public sealed class MenuSafeArea : Component
{
    protected override void OnCreate() => InitView();

    void InitView()
    {
        float margin = Platform.Instance.GetSafeAreaMaxY();
        if (IsApprox(margin, 0) || Transform is not RectTransform r)
            return;
        switch (GetAnchorType(r))
        {
            case 0 or 1 or 2 or 9:
                r.At -= new Vector2(0, margin);
                break;
            case 14:
                r.OffsetMax -= new Vector2(0, margin);
                break;
            case 15:
                r.OffsetMin -= new Vector2(0, margin / 2);
                break;
        }
    }

    static bool IsApprox(float a, float b) => MathF.Abs(a - b) < .001f;

    /// <summary>
    /// Classifies the anchors. 0 to 8: a point, row by row from the upper left; 9 to 11: a full-width row; 12 and 13: the left and right
    /// side; 14: full stretch; 15: the upper half; 16: any other.
    /// </summary>
    public static int GetAnchorType(RectTransform? rect)
    {
        if (rect == null)
            return 16;
        var (min, max) = (rect.AnchorMin, rect.AnchorMax);
        bool isPoint = IsApprox(min.X, max.X) && IsApprox(min.Y, max.Y);
        float[] rows = [1, .5f, 0],
            columns = [0, .5f, 1];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
                if (isPoint && IsApprox(min.X, columns[column]) && IsApprox(min.Y, rows[row]))
                    return row * 3 + column;
            if (IsApprox(min.X, 0) && IsApprox(max.X, 1) && IsApprox(min.Y, rows[row]) && IsApprox(max.Y, rows[row]))
                return 9 + row;
        }
        bool isTall = IsApprox(min.Y, 0) && IsApprox(max.Y, 1);
        if (isTall && IsApprox(min.X, 0) && IsApprox(max.X, 0))
            return 12;
        if (isTall && IsApprox(min.X, 1) && IsApprox(max.X, 1))
            return 13;
        if (isTall && IsApprox(min.X, 0) && IsApprox(max.X, 1))
            return 14;
        return IsApprox(min.Y, .5f) && IsApprox(max.Y, 1) ? 15 : 16;
    }
}

/// <summary>Makes an element taller by the safe-area inset at the top of the screen.</summary>
public sealed class TopSafeExpandArea : Component
{
    protected override void OnStart()
    {
        var r = (RectTransform)Transform;
        r.SizeDelta += new Vector2(0, Platform.Instance.GetSafeAreaMaxY());
    }
}
