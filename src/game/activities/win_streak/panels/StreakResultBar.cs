namespace Zanth;

/// <summary>The result panel's bar, which pours the latest win into its tank and brings on the next tank when that is full.</summary>
public sealed class StreakResultBar : Component
{
    const float FullWidth = 633,
        FrameMargin = 40,
        DelaySeconds = 2,
        StepSeconds = .5f;

    public RectTransform bar_progress = null!,
        img_barFrameBg = null!;

    /// <summary>The tank that is being filled, and the one after it.</summary>
    public ActivityOilTankSplit oilTank = null!,
        oilTank2 = null!;

    public IEnumerator ShowWinStreakAni()
    {
        var query = ActivityQuery.Instance;
        var (threshold, now, before) = query.GetStreakAwardLevelInfo();
        oilTank2.Object.SetActive(false);
        oilTank.Init(ActivityOilTankSplit.FillingTank);
        RefreshWinStreakBarProgress(before, smooth: false);
        if (before >= 1)
            yield break;
        oilTank.ShowLockState();
        yield return Wait.Seconds(DelaySeconds);

        AudioKit.PlaySound(AudioRes.BUFF_PROGRESS_ADD);
        RefreshWinStreakBarProgress(now, smooth: true);
        yield return Wait.Seconds(StepSeconds);
        if (now < 1)
            yield break;

        oilTank.ShowOpenAnim();
        yield return Wait.Seconds(StepSeconds);
        oilTank.ShowUnlockState();
        if (threshold < query.GetAwardTime()[^1])
            yield return ShowNextTank(query.GetNowStreakLevel() + 1);
    }

    /// <summary>The full tank rides back to the middle of the bar, and the next one appears at its end.</summary>
    IEnumerator ShowNextTank(int level)
    {
        AudioKit.PlaySound(AudioRes.BUFF_GAIN_NEW);
        var frame = img_barFrameBg.SizeDelta;
        img_barFrameBg.SizeTo(frame with { X = frame.X / 2 + FrameMargin }, StepSeconds);
        RefreshWinStreakBarProgress(.5f, smooth: true, attached: (RectTransform)oilTank.Transform);
        yield return Wait.Seconds(StepSeconds);
        img_barFrameBg.SizeTo(frame, StepSeconds);
        yield return Wait.Seconds(StepSeconds);
        oilTank2.Object.SetActive(true);
        oilTank2.Init(level);
        oilTank2.ShowAppearAnim();
    }

    /// <param name="value">How much of the bar is full, from 0 to 1.</param>
    /// <param name="attached">An object that rides on the bar's end.</param>
    void RefreshWinStreakBarProgress(float value, bool smooth, RectTransform? attached = null)
    {
        var size = bar_progress.SizeDelta with { X = FullWidth * Math.Clamp(value, 0, 1) };
        if (!smooth)
        {
            bar_progress.SizeDelta = size;
            return;
        }
        bar_progress.SizeTo(size, StepSeconds);
        attached?.AtXTo(size.X - FullWidth, StepSeconds);
    }
}
