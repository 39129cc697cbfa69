namespace Zanth;

/// <summary>Comes in from the edge of the table while gems are collected, and says how many the deal has brought.</summary>
public sealed class MainPanelGem : Component
{
    const float Hidden = 310,
        Shown = 102,
        Slide = .2f,
        Stay = 2;

    public Text textGem = null!;
    public RectTransform gemIcon = null!,
        gemNode = null!,
        gemTarget = null!;

    bool isShown;

    protected override void OnStart() => gemNode.At = gemNode.At with { X = Hidden };

    public void Show(int gemCount)
    {
        Engine.Tweens.Kill(gemNode);
        if (!isShown)
            SetGemCount(gemCount);
        isShown = true;
        gemNode.AtXTo(Shown, Slide);
        gemNode.AtXTo(Hidden, Slide).Delay(Stay).OnComplete(() => isShown = false);
    }

    public void SetGemCount(int count) => textGem.Value = $"+{count}";
}
