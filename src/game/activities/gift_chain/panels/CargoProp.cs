/*
 * Shows a prop's picture and count in one of two looks, chosen by OnCargoPropInit, which also
 * closes a tip left open by an earlier use. PlayRewardScaleAni then pops a reward up and lets it
 * rise and fade. The multiplier's tip toggles on a tap, is shifted to fit the panel, and closes on
 * a press elsewhere or through HideTip.
 */
namespace Zanth.Cargo;

/// <summary>One prop of a node, either lying in its crate or rising out of it as a reward.</summary>
public sealed class CargoProp : Component
{
    const float RiseDistance = 200,
        RiseSeconds = 1,
        ScreenMargin = 16;

    public Image icon = null!,
        rewardIcon = null!;
    public SceneObject normalNode = null!,
        rewardNode = null!,
        rewardEffect = null!;
    public Text propCntText = null!,
        rewardPropCntText = null!;
    public CanvasGroup canvasGroup = null!;

    /// <summary>The tap target that opens the tip. Only the wrench multiplier needs explaining.</summary>
    public SceneObject scaleBtn = null!;
    public RectTransform tipTran = null!;

    public void OnCargoPropInit(CargoPropData data, bool isReward)
    {
        bool isMultiplier = data.propId == GamePropId.WrenchRewardMult;
        normalNode.SetActive(!isReward);
        rewardNode.SetActive(isReward);
        rewardEffect.SetActive(isReward);
        scaleBtn.SetActive(isMultiplier && !isReward);
        tipTran.Object.SetActive(false);
        // The multiplier's count is in seconds, and the division drops a part minute: 1800 gives
        // 30, 90 gives 1.
        propCntText.Value = isMultiplier ? LocalTimes.Minutes(data.propCnt / 60) : LocalNumbers.Times(data.propCnt);
        rewardPropCntText.Value = isMultiplier ? $"+{LocalTimes.Minutes(data.propCnt / 60)}" : $"+{data.propCnt}";
        if (isReward)
            rewardIcon.Sprite = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>($"cargo/texture/{(int)data.propId}.png");
        else
            icon.Sprite = PropPictures.Of(data.propId);
    }

    public void PlayRewardScaleAni(Action onComplete)
    {
        Transform.LocalScale = Vector3.Zero;
        // Appended steps follow one another, while the joined rise runs along with the fade: 0.5 s
        // of bouncing, 0.2 s of rest and 1 s of rising make 1.7 s.
        Engine
            .Tweens.Sequence(this)
            .Append(Transform.ScaleTo(1.2f, seconds: .2f))
            .Append(Transform.ScaleTo(.9f, seconds: .1f))
            .Append(Transform.ScaleTo(1.1f, seconds: .1f))
            .Append(Transform.ScaleTo(1, seconds: .1f))
            .AppendPause(seconds: .2f)
            .Append(canvasGroup.FadeTo(0, RiseSeconds).Ease(Ease.InQuad))
            .Join(Transform.LocalMoveYTo(Transform.LocalPosition.Y + RiseDistance, RiseSeconds))
            .OnComplete(onComplete);
    }

    // ---- the tip ----

    public void OnCargoBuffClick()
    {
        tipTran.Object.SetActive(!tipTran.Object.ActiveSelf);
        Object.GetInParents<CargoItem>()!.Transform.SetLast();
        // Drops the last sideways shift before measuring, so that shifts do not add up over
        // several openings.
        tipTran.At = tipTran.At with { X = 0 };
        tipTran.At += GetUIOffset(tipTran);
    }

    public void HideCargoBuffTip(PointerEvent press)
    {
        // A press on the prop itself is left to the tap's toggle, which would reopen a tip closed
        // here.
        if (tipTran.Object.ActiveSelf && !IsPressed(tipTran) && !IsPressed(Rect))
            tipTran.Object.SetActive(false);

        bool IsPressed(RectTransform part) => part.Area.Contains(press.In(part));
    }

    /// <returns>False when it was not open.</returns>
    public bool HideTip()
    {
        bool isOpen = tipTran.Object.ActiveSelf;
        tipTran.Object.SetActive(false);
        return isOpen;
    }

    /// <summary>Returns the shift that brings a rectangle back onto the screen.</summary>
    Vector2 GetUIOffset(RectTransform rect)
    {
        var screen = Object.GetInParents<CargoPackPanel>()!.Rect;
        var allowed = screen.Area.Shrink(new(ScreenMargin));
        // On each axis, a rectangle that fits gets at most one shift. With allowed edges at -484
        // and 484, one from -510 to -310 gets 26 + 0.
        return Vector2.Max(Vector2.Zero, allowed.Min - OnScreen(rect.Area.Min))
            + Vector2.Min(Vector2.Zero, allowed.Max - OnScreen(rect.Area.Max));

        // Goes through world space, because the rectangle's corners and the panel's area are in
        // different local coordinates.
        Vector2 OnScreen(Vector2 corner) => screen.ToLocalPoint(rect.ToWorldPoint(new(corner, 0))).AsVector2();
    }
}
