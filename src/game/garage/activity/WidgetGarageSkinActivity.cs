/// <summary>The gift on the garage's screen, with a bar for the decorations that are still to be bought for it.</summary>
public sealed class WidgetGarageSkinActivity : Component, ICanRegisterEvent
{
    const float FillSeconds = .3f;

    public Slider progress = null!;
    public Text progressText = null!;

    /// <summary>The dot that shows while a gift can be claimed.</summary>
    public SceneObject redDot = null!;

    /// <summary>
    /// Null while the widget is closed, which lets OnSkinActivityWidgetInit tell whether it is
    /// already registered.
    /// </summary>
    IUnRegister? listening;

    static GarageFunc Tables => GarageFunc.Instance;

    public void OnSkinActivityWidgetInit()
    {
        // A repeated call keeps the existing registration, so one reward does not refresh the bar
        // twice.
        listening ??= this.RegisterEvent<GarageSkinRewardedEvent>(_ => OnRewarded());
        ShowCurrentGear(needAni: false);
        if (Tables.CanClaimGear())
            OnActivityBtnClick();
    }

    public void OnSkinActivityWidgetClose()
    {
        listening?.UnRegister();
        listening = null;
        UIKit.ClosePanel(UICfg.GarageSkinActivityPanel);
    }

    /// <summary>
    /// Covers a widget that is destroyed without having been closed.
    /// </summary>
    protected override void OnDestroy() => listening?.UnRegister();

    void OnRewarded()
    {
        // Starts the next gear from an empty bar; otherwise it would slide back from the old
        // gear's fraction.
        progress.Fraction = 0;
        ShowCurrentGear(needAni: true);
    }

    void ShowCurrentGear(bool needAni)
    {
        var (done, needed, _) = Tables.GetCurSkinGearProgress();
        RefreshProgress(done, needed, needAni);
    }

    public void RefreshProgress(int curCnt, int maxCnt, bool needAni, Action? callBack = null)
    {
        // 2 of 5 gives .4; a maximum of 0 counts as 1 here, while the text still shows the real
        // number.
        float target = (float)curCnt / Math.Max(1, maxCnt);
        progressText.Value = $"{curCnt}/{maxCnt}";
        redDot.SetActive(Tables.CanClaimGear());
        // Finishes an earlier fill first, so that two tweens do not write to the same bar.
        Engine.Tweens.Kill(progress, complete: true);
        var filling = ValueTweens
            .Run(progress, () => progress.Fraction, part => progress.Fraction = part, target, FillSeconds)
            .OnComplete(() => callBack?.Invoke());
        // Without animation the same tween is completed at once, which puts the bar straight at
        // its target.
        if (!needAni)
            filling.Complete();
    }

    public void OnActivityBtnClick() => UIKit.OpenPanel(UICfg.GarageSkinActivityPanel, UILevel.TruckHallMenu);
}
