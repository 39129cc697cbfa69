namespace Zanth.Game;

/// <summary>
/// Shows how many of a prop the player has. It follows change events rather than the saved count, because icons may still be in flight.
/// </summary>
public abstract class PropCounter : Component
{
    const float CountSeconds = .5f;

    public Text text_count = null!;

    /// <summary>The icon where flights start and end.</summary>
    public RectTransform img_icon = null!;

    public abstract GamePropId Prop { get; }

    /// <summary>The number that is currently displayed.</summary>
    [Runtime]
    public int Shown { get; private set; }

    protected override void OnCreate()
    {
        this.Hear<GamePropChangeEvent>(OnGamePropChangeEvent);
        this.Hear<LocalizationSwitchLanguageEvent>(_ => Write(Shown)); // Each language groups the digits in its own way.
        InitShow();
    }

    public virtual void InitShow() => Show(GamePropQuery.instance.GetGamePropCountQuery(Prop));

    /// <summary>Displays the count from before the given gains, which may have been granted in an earlier run.</summary>
    public void SetBeforeValue(IEnumerable<AwardPropInfo> gains) =>
        Show(
            Math.Max(
                0,
                GamePropQuery.instance.GetGamePropCountQuery(Prop)
                    - gains.Where(gain => gain.GamePropId == Prop).Sum(static gain => gain.Count)
            )
        );

    /// <summary>Displays what another counter does, which may leave out winnings that are held already but not celebrated yet.</summary>
    public void ShowSameAs(PropCounter other) => Show(other.Shown);

    /// <summary>Displays what the uppermost other counter of this prop does, so that a panel over it brings no other number.</summary>
    public void ShowSameAsBelow()
    {
        var others = UIRoot.Instance.Object.GetAllInChildren<PropCounter>().Where(other => other != this && other.Prop == Prop);
        if (others.LastOrDefault() is { } below)
            ShowSameAs(below);
    }

    public virtual void OnGamePropChangeEvent(GamePropChangeEvent e)
    {
        if (e.GamePropId == Prop && e.AfterPropNum != Shown)
            CoinCrossFade(e.BeforePropNum, e.AfterPropNum, e.isSmooth, CountSeconds);
    }

    /// <summary>Opens the shop, unless that is open or would cover goods that are still being shown.</summary>
    public void OnShopBtnClick()
    {
        if (!UIKit.IsOpen(UICfg.CommonShopPanel) && !UIKit.IsOpen(UICfg.CommonGainRewardPanel))
            UIKit.OpenPanel(UICfg.CommonShopPanel);
    }

    public void CoinCrossFade(int before, int target, bool isSmooth, float duraTime)
    {
        if (isSmooth)
            ValueTweens.Run(StopCounting(), () => before, Write, target, duraTime).From(before);
        else
            Show(target);
    }

    void Show(int count)
    {
        StopCounting();
        Write(count);
    }

    Text StopCounting()
    {
        Engine.Tweens.Kill(text_count);
        return text_count;
    }

    void Write(int count) => text_count.Value = LocalNumbers.Count(Shown = count);
}
