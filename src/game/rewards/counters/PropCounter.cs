namespace Zanth.Game;

/// <summary>
/// Shows how many of a prop the player has, without the rewards that are still <see cref="RewardsUnderway"/>. It looks only when a change is
/// announced, because a payment may still be in flight.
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

    /// <summary>The number that is displayed once the counter has come to rest.</summary>
    int target;

    protected int Held => GamePropQuery.instance.GetGamePropCountQuery(Prop);

    /// <summary>What the player holds, without the rewards that have yet to land.</summary>
    public int Landed => Math.Max(0, Held - RewardsUnderway.instance.CountOf(Prop));

    protected override void OnCreate()
    {
        this.Hear<GamePropChangeEvent>(OnGamePropChangeEvent);
        this.Hear<RewardsLandedEvent>(e =>
        {
            if (e.Rewards.Any(reward => reward.GamePropId == Prop))
                CatchUp(isSmooth: true);
        });
        this.Hear<LocalizationSwitchLanguageEvent>(_ => Write(Shown)); // Each language groups the digits in its own way.
        InitShow();
    }

    public virtual void InitShow() => ShowLanded();

    public void ShowLanded() => CountTo(Landed, isSmooth: false);

    public virtual void OnGamePropChangeEvent(GamePropChangeEvent e)
    {
        if (e.GamePropId == Prop)
            CatchUp(e.isSmooth);
    }

    protected virtual void CatchUp(bool isSmooth)
    {
        if (Landed != target)
            CountTo(Landed, isSmooth);
    }

    /// <summary>Opens the shop, unless that is open or would cover goods that are still being shown.</summary>
    public void OnShopBtnClick()
    {
        if (!UIKit.IsOpen(UICfg.CommonShopPanel) && !UIKit.IsOpen(UICfg.CommonGainRewardPanel))
            UIKit.OpenPanel(UICfg.CommonShopPanel);
    }

    /// <summary>Displays another number, which may leave out a price before it is paid.</summary>
    public void CountTo(int count, bool isSmooth, float seconds = CountSeconds)
    {
        Engine.Tweens.Kill(text_count);
        target = count;
        if (isSmooth && IsActive) // A hidden one would begin to count when it is shown again, long after the payment.
            ValueTweens.Run(text_count, () => Shown, Write, count, seconds);
        else
            Write(count);
    }

    void Write(int count) => text_count.Value = LocalNumbers.Count(Shown = count);
}
