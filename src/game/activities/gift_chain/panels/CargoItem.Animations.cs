/*
 * Moves a crate through a claim, driven by the panel's advance routine. The front crate raises its
 * rewards and shrinks, and the panel then returns it to the pool. Each remaining crate gets its
 * new Index before it slides, and the one reaching slot 0 unlocks itself. A node entering at the
 * back grows in last.
 */
namespace Zanth.Cargo;

partial class CargoItem
{
    const string UnlockClip = "LockNewUnlock";
    const float RewardGapSeconds = .1f,
        DisappearSeconds = .1f,
        AppearSeconds = .5f,
        MoveSeconds = .7f,
        UnlockDelaySeconds = .25f;

    /// <summary>The parent of the rising rewards, and its layout.</summary>
    public Transform rewardAniNode = null!;
    public LayoutGroup gridLayoutGroup = null!;
    public SceneObject doneMark = null!;

    readonly List<CargoBaseObjectProp> _rewardProps = [];

    public IEnumerator PlayRewardAni(Dictionary<GamePropId, CargoPropData> propDict)
    {
        Transform.SetLast();
        ShowAsTaken();
        gridLayoutGroup.Enabled = true;
        foreach (var data in propDict.Values)
        {
            var prop = CargoBaseObjectProp.Take(rewardAniNode);
            prop.cargoProp.OnCargoPropInit(data, isReward: true);
            // Invisible until its own turn in the loop below, though the layout already places it.
            prop.cargoProp.Transform.LocalScale = Vector3.Zero;
            _rewardProps.Add(prop);
        }
        rewardAniNode.Object.SetActive(true);
        yield return null;

        // The props have their places now, and the layout would hold them there.
        gridLayoutGroup.Enabled = false;
        // Counted before any prop starts, so an early finisher cannot end the wait. Three props
        // start at 0, .1 and .2 seconds, and the third callback brings 0; without props the wait
        // passes at once.
        int rising = _rewardProps.Count;
        foreach (var prop in _rewardProps)
        {
            AudioKit.PlaySound(AudioRes.CARGO_REWARD, AssetBundleRes.CargoAb);
            prop.cargoProp.PlayRewardScaleAni(() => rising--);
            yield return Wait.Seconds(RewardGapSeconds);
        }
        yield return Wait.For(() => rising == 0);
        _rewardProps.ForEach(static prop => prop.UnSpawn());
        _rewardProps.Clear();
    }

    void ShowAsTaken()
    {
        // Also kills the advert retry, which would set canClick again on a taken crate.
        OnRecycle();
        foreach (var part in (ReadOnlySpan<SceneObject>)[buyBtn, adBtn, freeBtn, lockObj])
            part.SetActive(false);
        doneMark.SetActive(true);
    }

    public IEnumerator PlayDisAppearAni()
    {
        yield return Transform.ScaleTo(.1f, DisappearSeconds);
    }

    public IEnumerator PlayAppearAni()
    {
        Transform.LocalScale = new(.01f);
        yield return Transform.ScaleTo(1, AppearSeconds);
    }

    /// <param name="position">The slot's local position. A world position would go stale when the window is resized.</param>
    public void PlayMoveAni(Vector3 position)
    {
        var move = Transform.LocalMoveTo(position, MoveSeconds).Ease(Ease.OutBackBy(overshoot: .6f));
        if (Index != 0)
            return;
        // Refuses taps until Unlock, .7 + .25 = .95 seconds later; IsAdvancing reads this too.
        canClick = false;
        move.OnComplete(PlayUnlockAni);
    }

    public void PlayUnlockAni() => Engine.Tweens.Call(UnlockDelaySeconds, Unlock, this);

    void Unlock()
    {
        AudioKit.PlaySound(AudioRes.CARGO_OPEN, AssetBundleRes.CargoAb);
        lockAnim.Play(UnlockClip);
        canClick = true;
    }
}
