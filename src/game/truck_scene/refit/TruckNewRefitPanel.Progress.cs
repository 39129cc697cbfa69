using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

// What was done since the list was last seen is ticked off: the row flies into the bar, and the bar grows.

partial class TruckNewRefitPanel
{
    const float ShineTime = .7f,
        TickTime = .45f,
        FlyTime = .15f,
        SlideTime = .5f,
        GrowTime = 1,
        GlowFade = .3f,
        LightTime = 3.05f;
    const float NextGroupFrom = -500,
        ShakeAngle = 7,
        ShakeTime = .06f;

    /// <summary>On the first vehicle, the way to choose again lights up after so many steps, and after every so many more.</summary>
    const int FirstLight = 4,
        LightEvery = 5;

    public SceneObject ctn_progress = null!,
        ctn_guideLight = null!;
    public Slider progressBar = null!;
    public Image img_progressGlow = null!;
    public Text text_progress = null!;
    public Transform gift_icon = null!;

    /// <summary>The copy of a row that flies, and where to.</summary>
    public Transform ctn_completeRefitAniObj = null!,
        itemFlyTarget = null!;
    public Image img_aniIcon = null!;
    public Text text_aniName = null!;

    /// <summary>Steps on the bar, which has none that is not ticked off yet.</summary>
    float shownSteps;

    static int TickedSteps => Trucks.GetDoneSteps(TruckId).Count(static step => step.isUiAnimFinished);

    IEnumerator InitDisplayAnim()
    {
        var block = UIRoot.Instance.BlockClicks(this);
        while (ShownRows.FirstOrDefault(static row => row.Step.Record != null) is { } done)
        {
            TruckDataController.InstanceZanth.SetStepIsUiAnimFinishedCommand(done.Step.Id, true);
            done.PlayShowAnimation();
            yield return Wait.Seconds(ShineTime);
            done.PlayFinishAnimation();
            yield return Wait.Seconds(TickTime);
            FlyItem(done);
            yield return Wait.Seconds(FlyTime);
            AddProgress();
            if (!ShownRows.Any())
                ShowNextGroup();
        }
        block.Release();
        if (Trucks.IsCurTruckIsAllStepRefitCompletedQuery())
            yield return Complete();
    }

    void FlyItem(TruckRefitPanelContentItem row)
    {
        (img_aniIcon.Sprite, text_aniName.Value) = (row.icon.Sprite, row.text_name.Value);
        ctn_completeRefitAniObj.Position = row.Transform.Position;
        ani_refit.Play("truck_refit_complete");
        ctn_completeRefitAniObj.MoveTo(itemFlyTarget.Position with { Z = 0 }, FlyTime);
        row.Object.SetActive(false);
        if (!ShownRows.Any())
            return;
        foreach (var below in ShownRows.Where(other => other.Transform.Index > row.Transform.Index))
        {
            below.ctn_content.At = new(0, -row.Rect.Height - scrollContent.Spacing);
            below.ctn_content.AtYTo(0, SlideTime);
        }
        FitSheet();
    }

    void ShowNextGroup()
    {
        float height = sheet.Preferred().Y;
        InitShow();
        ctn_scrollView.Height += height - sheet.Preferred().Y; // what has gone below the rows closes up as slowly as they do
        scrollContent.Rect.At = new(0, NextGroupFrom);
        scrollContent.Rect.AtYTo(0, SlideTime);
        FitSheet();
    }

    void FitSheet() => ctn_scrollView.SizeTo(ctn_scrollView.SizeDelta with { Y = scrollContent.Preferred().Y }, SlideTime);

    // ---- the bar ----

    void RefreshProgress() => ShowProgress(TickedSteps);

    void ShowProgress(float steps)
    {
        int total = TruckFunc.Instance.GetTruckStepCountByTruckId(TruckId);
        shownSteps = steps;
        progressBar.Part = steps / total;
        text_progress.Value = $"{(int)(steps * 100 / total)}%";
    }

    void AddProgress()
    {
        Engine.Tweens.Kill(progressBar);
        Values.Run(progressBar, () => shownSteps, ShowProgress, TickedSteps, GrowTime).OnComplete(CheckShowRestoreLight);
        img_progressGlow.FadeTo(1, GlowFade);
        img_progressGlow.FadeTo(0, GlowFade).Delay(GrowTime - GlowFade);
    }

    void CheckShowRestoreLight()
    {
        bool isFirstTruck = Trucks.GetCompleteTruckCount() == 0 && Trucks.GetUnlockTruckCount() == 1;
        if (!isFirstTruck || TickedSteps % LightEvery != FirstLight)
            return;
        ctn_guideLight.SetActive(true);
        Engine.Tweens.Call(LightTime, () => ctn_guideLight.SetActive(false), this);
    }

    public void OnClickGift()
    {
        Engine.Tweens.Kill(gift_icon);
        gift_icon.LocalAngles = new(0, 0, ShakeAngle);
        gift_icon
            .LocalRotateTo(new(0, 0, -ShakeAngle), ShakeTime)
            .Ease(Ease.Linear)
            .Loop(6, Looping.Yoyo)
            .OnComplete(() => gift_icon.LocalRotateTo(Vector3.Zero, ShakeTime));
    }
}
