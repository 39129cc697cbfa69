/*
 * Shows one gem type with the count still needed, or a tick once none is. CurCount decides which
 * of the two is visible. InitBlockItem must run first, as it creates the light that
 * PlayCollectEffect flashes. After that, RefreshCollectText lowers the count as gems arrive, while
 * the remaining methods only animate the parts.
 */
namespace Zanth.Block;

/// <summary>One gem type of the gem bar: its icon with the number still needed, or with a tick.</summary>
public sealed class BlockCollectItem : Component
{
    const float BounceSeconds = .05f,
        BounceScale = 1.2f,
        TickSeconds = .25f,
        LightSeconds = 2;

    public Image collectIcon = null!;
    public Text collectText = null!;
    public Transform tickTrans = null!;
    public CanvasGroup opacity = null!;

    /// <summary>The highlight with which the item appears at the start of a level.</summary>
    public SceneObject collectEffect = null!;

    /// <summary>The light of an arriving gem.</summary>
    SceneObject effect = null!;

    [Runtime]
    public int CurCount { get; private set; }

    /// <summary>
    /// Call this once per item, because each call adds another light under the icon. A count of 0
    /// shows the tick at once, without its animation.
    /// </summary>
    public void InitBlockItem(BlockCollectType collectType, int count)
    {
        CurCount = count;
        collectIcon.Sprite = BlockAssets.Gem(collectType);
        collectText.Value = $"{count}";
        ShowCollectText();
        tickTrans.Object.SetActive(count <= 0);
        effect = BlockAssets.GemLight(collectType).Instantiate(collectIcon.Transform);
        effect.SetActive(false);
    }

    /// <summary>Lowers the count by some arriving gems.</summary>
    public void RefreshCollectText(int addCount)
    {
        bool wasNeeded = CurCount > 0;
        // Surplus gems are dropped: a count of 2 with 3 arriving gives 0.
        CurCount = Math.Max(CurCount - addCount, 0);
        collectText.Value = $"{CurCount}";
        ShowCollectText();
        // Reaching 0 plays the tick. Gems that arrive later play it again, but not while it is
        // still growing, so a quick series does not restart it.
        if (CurCount == 0 && (wasNeeded || !Engine.Tweens.IsMoving(tickTrans)))
            PlayTickAni();
    }

    void PlayTickAni()
    {
        tickTrans.Object.SetActive(true);
        tickTrans.ScaleTo(1, TickSeconds).From(Vector3.Zero).Ease(Ease.OutBack);
    }

    public void HideCollectText() => collectText.Object.SetActive(false);

    public void ShowCollectText() => collectText.Object.SetActive(CurCount > 0);

    public void SetItemAlpha(float alpha) => opacity.Alpha = alpha;

    public void FadeIn(float seconds) => opacity.FadeTo(1, seconds).From(0);

    public void SetTextScale(float scale) => collectText.Transform.LocalScale = new(scale);

    public void PlayIconBounceScaleAni() => Bounce(collectIcon.Transform);

    /// <summary>
    /// This also brings the number back to full size after the start dialog has set its scale to 0.
    /// </summary>
    public void PlayTextBounceScaleAni() => Bounce(collectText.Transform);

    static void Bounce(Transform part)
    {
        // A bounce that is cut short may leave the part enlarged; the new sequence still ends at
        // scale 1.
        Engine.Tweens.Kill(part);
        Engine.Tweens.Sequence(part).Append(part.ScaleTo(BounceScale, BounceSeconds)).Append(part.ScaleTo(1, BounceSeconds));
    }

    public void PlayCollectItemStartEffect() => Flash(collectEffect);

    public void PlayCollectEffect() => Flash(effect);

    static void Flash(SceneObject light)
    {
        BlockUtils.Restart(light);
        Engine.Tweens.Call(LightSeconds, () => light.SetActive(false), light, id: light);
    }
}
