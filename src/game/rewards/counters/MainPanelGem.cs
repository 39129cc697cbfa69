namespace Zanth;

/// <summary>The gem counter of the card table. It slides in while gems are collected and shows how many the deal has brought.</summary>
public sealed class MainPanelGem : Component
{
    const float ShownX = 102,
        SlideSeconds = .2f,
        StaySeconds = 2;

    public Text textGem = null!;
    public RectTransform gemIcon = null!,
        gemNode = null!,
        gemTarget = null!;

    bool isShown;

    float HiddenX => Rect.Width + 100;

    protected override void OnStart()
    {
        gemNode.At = gemNode.At with { X = HiddenX };
        gemNode.Object.SetActive(isShown); // Beside its hidden place, a very wide window shows more of the rail.
    }

    public void Show(int gemCount)
    {
        Engine.Tweens.Kill(gemNode);
        if (!isShown)
            SetGemCount(gemCount);
        isShown = true;
        gemNode.Object.SetActive(true);
        gemNode.AtXTo(ShownX, SlideSeconds);
        gemNode.AtXTo(HiddenX, SlideSeconds).Delay(StaySeconds).OnComplete(() => gemNode.Object.SetActive(isShown = false));
    }

    /// <summary>The first gem is still on its way. Beside it, "+0" would look as if it did not count.</summary>
    public void SetGemCount(int count) => textGem.Value = count > 0 ? $"+{count}" : "";
}
