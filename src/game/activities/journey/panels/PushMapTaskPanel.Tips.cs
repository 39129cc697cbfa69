using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth.Common;

// This part shows the banners: the task at the start of a deal, and the result at its end.

partial class PushMapTaskPanel
{
    /// <summary>The task card stays this long on purpose: it is a whole sentence, and the deal blocks input for a second anyway.</summary>
    const float ReadingSeconds = 1.4f;
    const float CountUpSeconds = .8f,
        ComeSeconds = .2f,
        FlySeconds = .1f,
        FlyHeight = 32,
        BannerFadeSeconds = .5f,
        MaxBannerSeconds = 10;
    static readonly Vector2 victoryPlace = new(0, -60),
        endPlace = new(0, 80);

    public RectTransform FlyTipObj = null!;
    public CanvasGroup FlyCanvasGroup = null!;
    public Text LevelTipText = null!,
        InfoTipText = null!;

    public RectTransform EndTipObj = null!;
    public CanvasGroup EndTipCanvasGroup = null!;

    /// <summary>The banners for success and for failure.</summary>
    public SceneObject victoryBanner = null!,
        endBanner = null!;
    public Text endText = null!,
        text_cleared = null!;
    public GlyphJump VictoryJumpZanth = null!,
        EndJumpZanth = null!;

    Vector3 flyTipPlace;
    bool mIsShowingEndTip;

    /// <summary>Runs until the player has had the time to read the task card.</summary>
    Routine? mIntroducing;

    /// <summary>Whether the task display waits for the task card to fly to it.</summary>
    bool isTaskToCome;

    /// <summary>Whether the task card is on the screen or still to come.</summary>
    public bool IsIntroducing => mIntroducing is { IsOver: false } || FlyTipObj.Object.ActiveInHierarchy;

    /// <summary>
    /// Shows the task card long enough to be read, then flies it to the task display. It comes after the advert between two deals, and again if
    /// a later one hides it.
    /// </summary>
    void ShowFlyTip()
    {
        isTaskToCome = true;
        mIntroducing = StartRoutine(Introduce());
    }

    IEnumerator Introduce()
    {
        yield return null; // A deal asks for its advert only after it has been dealt.
        IWait reading;
        do
        {
            yield return Wait.For(static () => !GameAdController.Instance.IsInterrupting);
            PlayFlyTip();
            reading = Wait.Seconds(ReadingSeconds);
            yield return Wait.For(() => reading.IsOver || GameAdController.Instance.IsCovering);
        } while (!reading.IsOver);
    }

    void PlayFlyTip()
    {
        LevelTipText.Value = Localization_Zanth.Format("push_map_level_title", Game.GetLevelProgress() + 1);
        InfoTipText.Value = GetTaskInfoStr();
        InfoTipText.Object.SetActive(PushMapDataQuery.instance.IsTaskShown());
        Engine.Tweens.Kill(FlyTipObj);
        FlyTipObj.LocalPosition = flyTipPlace;
        FlyCanvasGroup.Alpha = 0;
        FlyTipObj.Object.SetActive(true);
        Engine
            .Tweens.Sequence(FlyTipObj)
            .Append(FlyCanvasGroup.FadeTo(1, ComeSeconds))
            .AppendPause(ReadingSeconds - ComeSeconds)
            .OnComplete(FlyToTask);
    }

    /// <summary>The window may have changed since the card came, and the task display stands elsewhere in a wide one.</summary>
    void FlyToTask()
    {
        isTaskToCome = false;
        Engine
            .Tweens.Sequence(FlyTipObj)
            .Append(FlyTipObj.MoveTo(TaskObj.Transform.Position + Vector3.UnitY * FlyHeight, FlySeconds))
            .Join(FlyCanvasGroup.FadeTo(0, FlySeconds))
            .Join(TopCanvasGroup.FadeTo(1, FlySeconds))
            .OnComplete(() => FlyTipObj.Object.SetActive(false));
    }

    void HideFlyTip()
    {
        isTaskToCome = false;
        StopRoutine(mIntroducing);
        Engine.Tweens.Kill(FlyTipObj);
        FlyTipObj.Object.SetActive(false);
    }

    void ShowVictoryTip(ShowPushMapVictoryTipEvent e)
    {
        text_cleared.Value = Localization_Zanth.Format("common_level_cleared", Game.GetLevelProgress());
        ShowBanner(
            victoryBanner,
            VictoryJumpZanth,
            victoryPlace,
            () =>
            {
                // The advert is asked for first, so that the result knows that it has to wait.
                GameAdController.Instance.ShowInterstitialAd(ENUM_AD_LOCATION_Zanth.WinInterstitial);
                e.Callback?.Invoke();
            }
        );
    }

    void ShowEndTip(ShowPushMapEndTipEvent e)
    {
        if (mIsShowingEndTip)
            return;
        endText.Value = Localization_Zanth.GetString_Zanth(
            e.Type switch
            {
                PushMapTaskLimitType.StepLimit => "push_no_more_moves",
                PushMapTaskLimitType.TimeLimit => "common_times_up",
                _ => "common_failed",
            }
        );
        ShowBanner(endBanner, EndJumpZanth, endPlace, e.Callback);
    }

    /// <summary>Shows a result banner and blocks input meanwhile, because the deal is over or paused.</summary>
    void ShowBanner(SceneObject banner, GlyphJump words, Vector2 place, Action? then)
    {
        if (mIsShowingEndTip)
            return;
        mIsShowingEndTip = true;
        var block = UIRoot.Instance.BlockClicks(this, MaxBannerSeconds);
        victoryBanner.SetActive(banner == victoryBanner);
        endBanner.SetActive(banner == endBanner);
        EndTipObj.At = place;
        Engine.Tweens.Kill(EndTipCanvasGroup); // The last one may still be fading away.
        EndTipCanvasGroup.Alpha = 0;
        EndTipObj.Object.SetActive(true);
        EndTipCanvasGroup
            .FadeTo(1, BannerFadeSeconds)
            .OnComplete(() =>
                words.DoJump(() =>
                {
                    mIsShowingEndTip = false;
                    EndTipCanvasGroup.FadeTo(0, BannerFadeSeconds / 2).OnComplete(() => EndTipObj.Object.SetActive(false));
                    block.Release();
                    then?.Invoke();
                })
            );
    }
}
