using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Zanth.Localization;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth.Common;

// What it says in large letters: the task when a deal begins, and how it has ended.

partial class PushMapTaskPanel
{
    const int SeenOfWaste = 3;
    const float CountUpTime = .8f,
        ReadingTime = 1.4f,
        FlyTime = .1f,
        FlyHeight = 32,
        BannerFade = .5f,
        LongestBanner = 10;
    static readonly Vector2 victoryPlace = new(0, 120),
        endPlace = new(0, 80);

    public RectTransform FlyTipObj = null!;
    public CanvasGroup FlyCanvasGroup = null!;
    public Text LevelTipText = null!,
        InfoTipText = null!;

    public RectTransform EndTipObj = null!;
    public CanvasGroup EndTipCanvasGroup = null!;

    /// <summary>Two banners: done, and not.</summary>
    public SceneObject victoryBanner = null!,
        endBanner = null!;
    public Text endText = null!;
    public GlyphJump VictoryJumpZanth = null!,
        EndJumpZanth = null!;

    Vector3 flyTipPlace;
    bool mIsShowingEndTip;

    /// <summary>Stays long enough to be read, then goes up to the task's place.</summary>
    void ShowFlyTip()
    {
        LevelTipText.Value = Localization_Zanth.Format("push_map_level_title", Game.GetLevelProgress() + 1);
        InfoTipText.Value = GetTaskInfoStr();
        InfoTipText.Object.SetActive(PushMapDataQuery.instance.IsTaskShown());
        Engine.Tweens.Kill(FlyTipObj);
        FlyTipObj.LocalPosition = flyTipPlace;
        FlyCanvasGroup.Alpha = 1;
        FlyTipObj.Object.SetActive(true);
        Engine
            .Tweens.Sequence(FlyTipObj)
            .AppendPause(ReadingTime)
            .Append(FlyTipObj.MoveTo(TaskObj.Transform.Position + Vector3.UnitY * FlyHeight, FlyTime))
            .Join(FlyCanvasGroup.FadeTo(0, FlyTime))
            .Join(TopCanvasGroup.FadeTo(1, FlyTime))
            .OnComplete(() => FlyTipObj.Object.SetActive(false));
    }

    void ShowVictoryTip(ShowPushMapVictoryTipEvent e) =>
        ShowBanner(
            victoryBanner,
            VictoryJumpZanth,
            victoryPlace,
            () =>
            {
                e.Callback?.Invoke();
                GameAdController.Instance.ShowInterstitialAd(ENUM_AD_LOCATION_Zanth.WinInterstitial);
            }
        );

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

    /// <summary>Nobody plays on while it is shown: the deal is over, or stands still.</summary>
    void ShowBanner(SceneObject banner, GlyphJump words, Vector2 place, Action? then)
    {
        if (mIsShowingEndTip)
            return;
        mIsShowingEndTip = true;
        var block = UIRoot.Instance.BlockClicks(this, LongestBanner);
        victoryBanner.SetActive(banner == victoryBanner);
        endBanner.SetActive(banner == endBanner);
        EndTipObj.At = place;
        EndTipCanvasGroup.Alpha = 0;
        EndTipObj.Object.SetActive(true);
        EndTipCanvasGroup
            .FadeTo(1, BannerFade)
            .OnComplete(() =>
                words.DoJump(() =>
                {
                    mIsShowingEndTip = false;
                    EndTipObj.Object.SetActive(false);
                    block.Release();
                    then?.Invoke();
                })
            );
    }
}
