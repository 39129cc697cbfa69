namespace Zanth;

// This part animates the steps done since the list was last shown: each row flies into the progress bar, which then grows.

partial class TruckNewRefitPanel
{
    const float ShineSeconds = .7f,
        TickSeconds = .45f,
        FlySeconds = .15f,
        SlideSeconds = .5f,
        GrowSeconds = 1,
        GlowFadeSeconds = .3f,
        LightSeconds = 3.05f;
    const float NextGroupFrom = -500,
        ShakeAngle = 7,
        ShakeSeconds = .06f;

    /// <summary>
    /// On the first vehicle, the button for changing options lights up first after FirstLight steps and then every LightEvery steps.
    /// </summary>
    const int FirstLight = 4,
        LightEvery = 5;

    public SceneObject ctn_progress = null!,
        ctn_guideLight = null!;
    public Slider progressBar = null!;
    public Image img_progressGlow = null!;
    public Text text_progress = null!;
    public Transform gift_icon = null!;
    public SpeechBubble bubble_gift = null!;

    /// <summary>The flying copy of a row, and its destination.</summary>
    public RectTransform ctn_completeRefitAniObj = null!;
    public Transform itemFlyTarget = null!;
    public Image img_aniIcon = null!;
    public Text text_aniName = null!;

    /// <summary>The number of steps that the bar shows. It excludes those whose completion animation has not played.</summary>
    float shownSteps;

    static int TickedSteps => Trucks.GetDoneSteps(TruckId).Count(static step => step.isUiAnimFinished);

    IEnumerator InitDisplayAnim()
    {
        var block = UIRoot.Instance.BlockClicks(this, keepsClick: true);
        bool hasTicked = false;
        while (ShownRows.FirstOrDefault(static row => row.Step.Record != null) is { } done)
        {
            TruckDataController.InstanceZanth.SetStepIsUiAnimFinishedCommand(done.Step.Id, isFinished: true);
            done.PlayShowAnimation();
            hasTicked = true;
            yield return Wait.Seconds(ShineSeconds);
            done.PlayFinishAnimation();
            yield return Wait.Seconds(TickSeconds);
            FlyItem(done);
            yield return Wait.Seconds(FlySeconds);
            AddProgress();
            if (ShownRows.Any())
                continue;
            ShowNextGroup();
            yield return Wait.Seconds(SlideSeconds); // An early press is meant for the new rows.
        }
        block.Release();
        if (Trucks.IsCurTruckIsAllStepRefitCompletedQuery())
            yield return Complete();
        else if (hasTicked || _newRefitPanelData.OpenType == TruckOpenTAEvent.ByRefitButton)
            ChooseNextStep();
    }

    /// <summary>Whoever has opened the list or begun the last step with the keyboard goes on with the next step.</summary>
    void ChooseNextStep()
    {
        if (Engine.Input.Choice.IsInUse && ShownRows.FirstOrDefault(static row => row.CanRefit) is { } next)
            Engine.Input.Choice.GoTo(next.btn_refit.Object);
    }

    void FlyItem(TruckRefitPanelContentItem row)
    {
        img_aniIcon.Sprite = row.icon.Sprite;
        text_aniName.Value = row.text_name.Value;
        ctn_completeRefitAniObj.Position = row.Transform.Position;
        ani_refit.Play("truck_refit_complete");
        // The sheet's upper edge, from which the copy hangs, sinks meanwhile with the bar.
        var way = sheet.Transform.ToLocalPoint(itemFlyTarget.Position) - ctn_completeRefitAniObj.LocalPosition;
        ctn_completeRefitAniObj.AtTo(ctn_completeRefitAniObj.At + way.AsVector2(), FlySeconds);
        row.Object.SetActive(false);
        if (!ShownRows.Any())
            return;
        foreach (var below in ShownRows.Where(other => other.Transform.Index > row.Transform.Index))
        {
            below.ctn_content.At = new(0, -row.Rect.Height - scrollContent.Spacing);
            below.ctn_content.AtYTo(0, SlideSeconds);
        }
        FitSheet();
    }

    void ShowNextGroup()
    {
        float height = sheet.Preferred().Y;
        InitShow();
        // The sheet keeps its height now, so that FitSheet animates the whole change.
        ctn_scrollView.Height += height - sheet.Preferred().Y;
        scrollContent.Rect.At = new(0, NextGroupFrom);
        scrollContent.Rect.AtYTo(0, SlideSeconds);
        FitSheet();
    }

    void FitSheet() => ctn_scrollView.SizeTo(ctn_scrollView.SizeDelta with { Y = scrollContent.Preferred().Y }, SlideSeconds);

    // ---- the bar ----

    void RefreshProgress() => ShowProgress(TickedSteps);

    void ShowProgress(float steps)
    {
        int total = TruckFunc.Instance.GetTruckStepCountByTruckId(TruckId);
        shownSteps = steps;
        progressBar.Fraction = steps / total;
        text_progress.Value = LocalNumbers.Percent((int)(steps * 100 / total));
    }

    void AddProgress()
    {
        Engine.Tweens.Kill(progressBar);
        ValueTweens.Run(progressBar, () => shownSteps, ShowProgress, TickedSteps, GrowSeconds).OnComplete(CheckShowRestoreLight);
        img_progressGlow.FadeTo(1, GlowFadeSeconds);
        img_progressGlow.FadeTo(0, GlowFadeSeconds).Delay(GrowSeconds - GlowFadeSeconds);
    }

    void CheckShowRestoreLight()
    {
        bool isFirstTruck = Trucks.GetCompleteTruckCount() == 0 && Trucks.GetUnlockTruckCount() == 1;
        if (!isFirstTruck || TickedSteps % LightEvery != FirstLight)
            return;
        ctn_guideLight.SetActive(true);
        Engine.Tweens.Call(LightSeconds, () => ctn_guideLight.SetActive(false), this);
    }

    public void OnClickGift()
    {
        ShakeGift();
        bubble_gift.Show(Localization_Zanth.GetString_Zanth("refit_gift"));
    }

    void ShakeGift()
    {
        Engine.Tweens.Kill(gift_icon);
        gift_icon.LocalAngles = new(0, 0, ShakeAngle);
        gift_icon
            .LocalRotateTo(new(0, 0, -ShakeAngle), ShakeSeconds)
            .Ease(Ease.Linear)
            .Loop(6, Looping.Yoyo)
            .OnComplete(() => gift_icon.LocalRotateTo(Vector3.Zero, ShakeSeconds));
    }
}
