using GameFramework.Runtime.Kits.UIKit;
using Zanth.Localization;

namespace Zanth;

/// <summary>
/// Shows one tutorial step: it dims the screen except for the elements to touch. It runs on unscaled time, since a race is paused
/// meanwhile.
/// </summary>
public sealed class GuidePanel : UIPanel, ICanSendEvent
{
    const float MinDelaySeconds = .01f,
        FadeSeconds = .2f;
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
    float darkness;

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
        var block = UIRoot.Instance.BlockClicks(this, delay + 1);
        yield return Wait.RealSeconds(delay);
        block.Release();
        if (step != mGuidePanelData)
            yield break;
        img_mask.FadeTo(darkness, FadeSeconds).Unscaled();
        RefreshShow(step);
    }

    void RefreshShow(GuidePanelData step)
    {
        if (!step.IsValid)
        {
            OnEndGuide(endAll: true);
            return;
        }
        RefreshDes(step);
        lifted.AddRange(step.allRect.Select(element => new LiftedElement(element, ctn_allArrow)));
        foreach (var button in step.allBtn)
            button.AddOnClickListener(OnClickTargetBtn);
        RefreshHandOrArrow(step);
        ctn_clickAnywhere.SetActive(step.clickAnywhere);
    }

    protected override void OnResize()
    {
        if (lifted.Count == 0 || mGuidePanelData is not { IsValid: true } step)
            return;
        foreach (var element in lifted)
            element.FollowGap();
        RefreshDes(step);
        RefreshHandOrArrow(step);
    }

    void RefreshDes(GuidePanelData step)
    {
        if (string.IsNullOrEmpty(step.desKey))
            return;
        var (words, text) = step.bubble ? (ctn_bubble, text_bubbleGuideDes) : (img_guideDesBg, text_guideDes);
        words.Object.SetActive(true);
        text.Value = Localization_Zanth.GetString_Zanth(step.desKey);
        if (step.allBtn is not [var first, ..])
            return;
        var place = PlaceOf(first);
        var size = ((RectTransform)first.Transform).Size;
        var side = step.down ? -1 : 1;
        words.At = step.bubble
            ? place + new Vector2((size.X + words.Width) / 2, side * ((size.Y + words.Height) / 2 + step.offset))
            : new(0, place.Y + side * (size.Y / 2 + step.offset));
    }

    void RefreshHandOrArrow(GuidePanelData step)
    {
        if (step.allBtn.Count == 1 && step.handType != 2)
        {
            var hand = step.handType == 0 ? ctn_hand : ctn_hand_2;
            hand.Object.SetActive(true);
            hand.At = PlaceOf(step.allBtn[0]);
            hand.SetLast();
            img_hand.SetActive(!step.hideHand);
        }
        else if (step.allBtn.Count > 1 && step.handType != 2)
        {
            int count = step.allBtn.Count < FewTargets ? ArrowsOfFew : step.allBtn.Count / 2;
            while (mArrows.Count < count)
                mArrows.Add((RectTransform)arrow.Object.Instantiate(ctn_allArrow).Transform);
            for (int i = 0; i < Math.Min(count, step.allBtn.Count); i++)
            {
                mArrows[i].Object.SetActive(true);
                mArrows[i].At = PlaceOf(step.allBtn[i]);
                mArrows[i].SetLast();
            }
        }
    }

    Vector2 PlaceOf(Component target) => GetOtherUIInGuidePanelLocalPos(target.Object);

    /// <summary>Returns another UI element's position in the guide's local coordinates.</summary>
    public Vector2 GetOtherUIInGuidePanelLocalPos(SceneObject other) =>
        ctn_allArrow.ToLocal2D(new(other.Transform.Position.X, other.Transform.Position.Y));

    protected override void OnUpdate()
    {
        // If the target's panel has closed, the player could never finish the step, so it ends here.
        if (mGuidePanelData is { IsValid: false })
            OnEndGuide(endAll: true);
    }

    public void OnClickTargetBtn() => OnEndGuide(endAll: false);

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
        foreach (var element in lifted)
            element.Return();
        lifted.Clear();
        foreach (var one in mArrows)
            one.Object.SetActive(false);
        mGuidePanelData = null;
    }
}
