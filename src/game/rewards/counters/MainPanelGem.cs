namespace Zanth;

/// <summary>The gem counter of the card table. It slides in while gems are collected and shows how many the deal has brought.</summary>
public sealed class MainPanelGem : Component
{
    const float HiddenX = 310,
        ShownX = 102,
        SlideSeconds = .2f,
        StaySeconds = 2;

    public Text textGem = null!;
    public RectTransform gemIcon = null!,
        gemNode = null!,
        gemTarget = null!;

    bool isShown;

    protected override void OnStart() => gemNode.At = gemNode.At with { X = HiddenX };

    public void Show(int gemCount)
    {
        Engine.Tweens.Kill(gemNode);
        if (!isShown)
            SetGemCount(gemCount);
        isShown = true;
        gemNode.AtXTo(ShownX, SlideSeconds);
        gemNode.AtXTo(HiddenX, SlideSeconds).Delay(StaySeconds).OnComplete(() => isShown = false);
    }

    public void SetGemCount(int count) => textGem.Value = $"+{count}";
}
