namespace Zanth.Game;

// This part removes and fits the vehicle's parts.
public sealed partial class Truck
{
    /// <summary>The name of the coroutines that are stopped when the vehicle is rebuilt.</summary>
    const string Motion = nameof(Motion);

    /// <summary>The names of optional clips.</summary>
    const string ShakeClip = "TruckShake",
        SpringsClip = "springs",
        StowClip = "stow";
    const float FlySeconds = .8f,
        SnapSeconds = .2f,
        DarkFadeSeconds = .5f;

    /// <param name="removed">The parts that leave with their uninstall clips.</param>
    /// <param name="hidden">The parts that vanish without an animation when the new ones appear.</param>
    /// <param name="done">With a callback, the exchange is animated. Without one, it is instant.</param>
    public void InstallOrRemoveModel(TruckStepConfigData step, List<string> removed, List<string> hidden, List<string> fitted, Action? done)
    {
        if (done != null)
        {
            Move(Exchanging(step, WithChildren(removed), WithChildren(hidden), WithChildren(fitted)), done);
            return;
        }
        ChangeModelShowStateByIds([.. removed, .. hidden], show: false);
        ChangeModelShowStateByIds(fitted, show: true);
    }

    public void ChangeModelShowStateById(string modelId, bool show) => ChangeModelShowStateByIds([modelId], show);

    /// <summary>Shows or hides parts, and the parts that go with them.</summary>
    public void ChangeModelShowStateByIds(IEnumerable<string> changeModelIds, bool show) => Parts.Show(WithChildren(changeModelIds), show);

    List<string> WithChildren(IEnumerable<string> ids) => [.. ids.SelectMany(id => PartRow(id).childModel.Prepend(id))];

    TruckPartConfigData PartRow(string id) => Content.GetTruckPartConfigData(TruckId, id);

    IEnumerator Exchanging(TruckStepConfigData step, List<string> removed, List<string> hidden, List<string> fitted)
    {
        float leaving = removed.Max(id => (float?)Play(PartRow(id).uninstallAni)) ?? 0;
        if (step.needDark && step.type != TruckStepType.ModelInstallationMultiple)
        {
            // Parts that cannot be animated convincingly are swapped while the screen is black.
            float before = Math.Max(.01f, leaving - DarkFadeSeconds);
            Darken(DarkFadeSeconds, leaving > 0 ? .3f : .01f, before);
            leaving = before + DarkFadeSeconds;
        }
        if (leaving > 0)
            yield return Wait.Seconds(leaving);
        Parts.Show([.. removed, .. hidden], show: false);
        if (fitted.Count == 0)
            yield break;

        Parts.Show(fitted, show: true);
        yield return Wait.Seconds(fitted.Max(Fit));
        if (!step.blockShake)
            TruckShake();
    }

    /// <returns>The seconds until the part is in place.</returns>
    float Fit(string id)
    {
        if (PartRow(id).installAni is { Length: > 0 } clip)
            return Play(clip);
        if (Parts.Find(id)?.Get<TruckPartViewData>() is not { } part || part.installAniStartPos == Vector3.Zero)
            return 0;
        part.Transform.LocalPosition = part.installAniStartPos;
        Engine
            .Tweens.Sequence(part.Transform)
            .Append(part.Transform.LocalMoveTo(part.installAniStartPos / 4, FlySeconds))
            .Append(part.Transform.LocalMoveTo(Vector3.Zero, SnapSeconds).Ease(Ease.InCubic));
        return FlySeconds + SnapSeconds;
    }

    /// <summary>Rocks the body on its springs.</summary>
    public void TruckShake(float duration = .3f, float strength = .15f)
    {
        if (Clips.Has(ShakeClip))
            Play(ShakeClip);
        else if (carBodyRoot is { } body)
        {
            Engine.Tweens.Kill(body);
            body.LocalRotation = Quaternion.Identity;
            Engine
                .Tweens.Sequence(body)
                .Append(Roll(strength, duration / 4))
                .Append(Roll(-strength, duration / 2))
                .Append(Roll(0, duration / 4))
                .Loop(2);

            Tween Roll(float degrees, float seconds) => body.LocalRotateTo(new(0, 0, degrees), seconds).Ease(Ease.InOutSine);
        }
    }

    // ---- animation helpers ----

    /// <returns>The clip's length in seconds, or 0 when there is no such clip.</returns>
    float Play(string? clip) => !string.IsNullOrEmpty(clip) && Clips.Play(clip) ? Clips.LengthOf(clip) : 0;

    IEnumerator Played(string clip)
    {
        yield return Wait.Seconds(Play(clip));
    }

    void Move(IEnumerator motion, Action done)
    {
        StartRoutine(Moving(), Motion);

        IEnumerator Moving()
        {
            SetShadowMoving(true);
            try
            {
                yield return motion;
            }
            finally
            {
                SetShadowMoving(false);
            }
            done();
        }
    }
}
