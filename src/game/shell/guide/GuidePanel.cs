namespace Zanth;

/// <summary>
/// Shows one tutorial step: it dims the screen except for the elements to touch. It runs on unscaled time, since a race is paused
/// meanwhile. Escape puts most steps off without ending them.
/// </summary>
public sealed class GuidePanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    const float MinDelaySeconds = .01f,
        FadeSeconds = .2f,
        FaintDarkness = .1f;

    /// <summary>An arrow reaches this far into its target from above.</summary>
    const float ArrowDepth = 20;

    /// <summary>A text at the upper edge of the screen leaves this much room above it.</summary>
    const float TopMargin = 140;
    const int FewTargets = 6,
        ArrowsOfFew = 3;

    public Image img_mask = null!;
    public RectTransform img_guideDesBg = null!,
        ctn_bubble = null!;
    public Text text_guideDes = null!,
        text_bubbleGuideDes = null!;

    /// <summary>The two pointing hands, each with its own animation.</summary>
    public RectTransform ctn_hand = null!,
        ctn_hand_2 = null!;
    public SceneObject img_hand = null!;

    /// <summary>The parent of the highlighted elements. All positions are local to it.</summary>
    public RectTransform ctn_allArrow = null!;

    /// <summary>The template of the arrows that point at several targets.</summary>
    public RectTransform arrow = null!;
    public SceneObject ctn_clickAnywhere = null!;

    readonly List<LiftedElement> lifted = [];
    readonly List<RectTransform> mArrows = [];
    GuidePanelData? mGuidePanelData;
    Shortcut? enter;
    float darkness;
    bool isShown,
        isCovered;

    protected override void OnInit(IUIData? uiData) => darkness = img_mask.Alpha;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        Release();
        mGuidePanelData = uiData as GuidePanelData;
        foreach (
            var part in (ReadOnlySpan<SceneObject>)
                [img_guideDesBg.Object, ctn_bubble.Object, ctn_hand.Object, ctn_hand_2.Object, ctn_clickAnywhere, arrow.Object]
        )
            part.SetActive(false);
        img_mask.Alpha = 0;
        if (mGuidePanelData != null)
            StartRoutine(DelayRefresh(mGuidePanelData));
    }

    protected override void OnClose()
    {
        base.OnClose();
        Release();
    }

    IEnumerator DelayRefresh(GuidePanelData step)
    {
        float delay = step.needDelay ? step.delay / 1000f : MinDelaySeconds;
        var block = UIRoot.Instance.BlockClicks(this, delay + 1, keepsClick: true);
        yield return Wait.RealSeconds(delay);
        block.Release();
        if (step != mGuidePanelData)
            yield break;
        img_mask.FadeTo(step.isBright ? FaintDarkness : darkness, FadeSeconds).Unscaled();
        RefreshShow(step);
    }

    void RefreshShow(GuidePanelData step)
    {
        isShown = true;
        lifted.AddRange(step.allRect.Select(element => new LiftedElement(element, ctn_allArrow)));
        foreach (var button in step.allBtn)
            button.AddOnClickListener(OnClickTargetBtn);
        if (step.allBtn is [var first, ..] && first.Object.Get<Shortcut>() == null)
        {
            enter = first.Object.Add<Shortcut>(); // Enter presses what the hand points at.
            enter.Keys = [new(Key.Enter)];
        }
        RefreshDes(step);
        RefreshHandOrArrow(step);
        Place(step);
        ctn_clickAnywhere.SetActive(step.clickAnywhere);
    }

    void RefreshDes(GuidePanelData step)
    {
        if (string.IsNullOrEmpty(step.desKey))
            return;
        (step.bubble ? ctn_bubble : img_guideDesBg).Object.SetActive(true);
        (step.bubble ? text_bubbleGuideDes : text_guideDes).Value = Localization_Zanth.GetString_Zanth(step.desKey);
    }

    void RefreshHandOrArrow(GuidePanelData step)
    {
        if (step.allBtn.Count == 0 || step.handType == 2)
            return;
        if (step.allBtn.Count == 1)
        {
            var hand = HandOf(step);
            hand.Object.SetActive(true);
            hand.SetLast();
            img_hand.SetActive(!step.hideHand);
            if (!step.hideHand)
                return;
        }
        int count = step.allBtn.Count < FewTargets ? ArrowsOfFew : step.allBtn.Count / 2;
        while (mArrows.Count < count)
            mArrows.Add((RectTransform)arrow.Object.Instantiate(ctn_allArrow).Transform);
        for (int i = 0; i < Math.Min(count, step.allBtn.Count); i++)
        {
            mArrows[i].Object.SetActive(true);
            mArrows[i].SetLast();
        }
    }

    RectTransform HandOf(GuidePanelData step) => step.handType == 0 ? ctn_hand : ctn_hand_2;

    // ---- places ----

    protected override void OnResize()
    {
        foreach (var element in lifted)
            element.FollowGap();
    }

    /// <summary>Puts hand, arrows and text where the targets are now. A garage bubble moves with the camera.</summary>
    void Place(GuidePanelData step)
    {
        if (step.allBtn is not [var first, ..])
            return;
        var place = PlaceOf(first);
        var size = ((RectTransform)first.Transform).Size;
        ctn_hand.At = ctn_hand_2.At = ctn_allArrow.ToLocal2D(PointerPlace.TouchOn(first.Object));
        for (int i = 0; i < Math.Min(mArrows.Count, step.allBtn.Count); i++)
            mArrows[i].At = PlaceOf(step.allBtn[i]) + new Vector2(0, HeightOf(step.allBtn[i]) / 2 - ArrowDepth);

        var words = step.bubble ? ctn_bubble : img_guideDesBg;
        int side = step.down ? -1 : 1;
        var at = step.bubble
            ? place + new Vector2((size.X + words.Width) / 2, side * ((size.Y + words.Height) / 2 + step.offset))
            : new(0, place.Y + side * (size.Y / 2 + step.offset));
        var room = (ctn_allArrow.Size - words.Size) / 2;
        words.At = step.atTop ? new(0, room.Y - TopMargin) : Vector2.Clamp(at, -room, room);
    }

    static float HeightOf(Component target) => ((RectTransform)target.Transform).Height;

    Vector2 PlaceOf(Component target) => GetOtherUIInGuidePanelLocalPos(target.Object);

    /// <summary>Returns the middle of another UI element in the guide's local coordinates.</summary>
    public Vector2 GetOtherUIInGuidePanelLocalPos(SceneObject other) => ctn_allArrow.ToLocal2D(PointerPlace.MiddleOf(other));

    public string? GuideId => mGuidePanelData?.guideId;

    /// <summary>The point on the screen that the step asks the player to touch, or null while nothing is shown.</summary>
    public Vector2? Fingertip =>
        ((Transform[])[ctn_hand, ctn_hand_2, .. mArrows, ctn_clickAnywhere.Transform])
            .FirstOrDefault(static pointer => pointer.Object.ActiveInHierarchy)
            ?.Position.AsVector2();

    // ---- the end ----

    /// <summary>Whether a step is shown or about to be.</summary>
    public bool IsGuidePanelValid() => this.IsAlive() && Object.ActiveInHierarchy && mGuidePanelData != null;

    /// <summary>Ends the step if one of its elements is no longer shown, since the player could never finish it.</summary>
    /// <returns>Whether the step is over.</returns>
    public bool TryEndGuideWhenInvalid(Component? target, bool endAll)
    {
        if (IsGuidePanelValid() && target.IsAlive() && target.Object.ActiveInHierarchy)
            return false;
        if (this.IsAlive())
            OnEndGuide(endAll);
        return true;
    }

    protected override void OnUpdate()
    {
        if (mGuidePanelData is not { } step)
            return;
        HideBelowSheets();
        foreach (var target in step.allRect.Concat<Component>(step.allBtn))
            if (TryEndGuideWhenInvalid(target, endAll: true))
                return;
        if (lifted.Exists(static element => !element.HasHome))
            OnEndGuide(endAll: true);
        else if (lifted.Count > 0)
            Place(step);
    }

    /// <summary>The list below fades out under a question, and the row that is lifted out of it goes with it.</summary>
    void HideBelowSheets()
    {
        bool isNowCovered = UIRoot.Instance.HasSheetAbove(this);
        if (isCovered != isNowCovered)
            ctn_allArrow.Object.GetOrAdd<CanvasGroup>().FadeTo(isNowCovered ? 0 : 1, FadeSeconds).Unscaled();
        isCovered = isNowCovered;
    }

    public void OnClickTargetBtn() => OnEndGuide(endAll: false);

    /// <summary>Closes the step without ending it. The hall shows it again after the next start, garage and race at the next visit.</summary>
    public void OnClickClose()
    {
        if (GuideId is { } id)
            this.GetModel<GuideModel>().PutOff.Add(id);
        CloseSelf();
    }

    /// <summary>Who presses Escape before he sees the step has meant what was there until now, such as a story.</summary>
    public bool HandlesBackKey => isShown;

    public void OnBackKey()
    {
        if (mGuidePanelData is { onBackKey: { } act })
            act();
        else if (mGuidePanelData is { isOnlyPointer: true })
            OnEndGuide(endAll: false);
        else
            OnClickClose();
    }

    public void OnEndGuide(bool endAll)
    {
        var step = mGuidePanelData;
        CloseSelf();
        if (step != null)
            this.SendEvent(new GuideEndEvent(step.guideId, endAll));
    }

    /// <summary>Returns the highlighted elements to their panels and removes the click listeners, however this panel closes.</summary>
    void Release()
    {
        foreach (var button in mGuidePanelData?.allBtn ?? [])
            if (button.IsAlive())
                button.RemoveOnClickListener(OnClickTargetBtn);
        enter?.Destroy();
        enter = null;
        foreach (var element in lifted)
            element.Return();
        lifted.Clear();
        foreach (var one in mArrows)
            one.Object.SetActive(false);
        mGuidePanelData = null;
        isShown = false;
    }
}
