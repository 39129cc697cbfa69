namespace Zanth.Game;

// Parts come off and go on.
public sealed partial class Truck
{
    /// <summary>The name of routines that end when the vehicle is built anew.</summary>
    const string Motion = nameof(Motion);

    /// <summary>Clips that a vehicle may lack.</summary>
    const string ShakeClip = "TruckShake",
        SpringsClip = "springs",
        StowClip = "stow";
    const float FlyTime = .8f,
        SnapTime = .2f,
        DarkFade = .5f;

    /// <param name="removed">They leave by their clips.</param>
    /// <param name="hidden">They are simply gone when the new ones come.</param>
    void Exchange(TruckStepConfigData step, List<string> removed, List<string> hidden, List<string> fitted, Action? done)
    {
        (removed, hidden, fitted) = (WithChildren(removed), WithChildren(hidden), WithChildren(fitted));
        if (done != null)
        {
            Move(Exchanging(step, removed, hidden, fitted), done);
            return;
        }
        Parts.Show([.. removed, .. hidden], false);
        Parts.Show(fitted, true);
    }

    List<string> WithChildren(IEnumerable<string> ids) => [.. ids.SelectMany(id => PartRow(id).childModel.Prepend(id))];

    TruckPartConfigData PartRow(string id) => Content.GetTruckPartConfigData(TruckId, id);

    IEnumerator Exchanging(TruckStepConfigData step, List<string> removed, List<string> hidden, List<string> fitted)
    {
        float leaving = removed.Max(id => (float?)Play(PartRow(id).uninstallAni)) ?? 0;
        if (step.needDark && step.type != TruckStepType.ModelInstallationMultiple)
        {
            // What cannot leave or come in a way that looks right does so while the screen is black.
            float before = Math.Max(.01f, leaving - DarkFade);
            Darken(DarkFade, leaving > 0 ? .3f : .01f, before);
            leaving = before + DarkFade;
        }
        if (leaving > 0)
            yield return Wait.Seconds(leaving);
        Parts.Show([.. removed, .. hidden], false);
        if (fitted.Count == 0)
            yield break;

        Parts.Show(fitted, true);
        yield return Wait.Seconds(fitted.Max(Fit));
        if (!step.blockShake)
            TruckShake();
    }

    /// <returns>Seconds until it sits.</returns>
    float Fit(string id)
    {
        if (PartRow(id).installAni is { Length: > 0 } clip)
            return Play(clip);
        if (Parts.Find(id)?.Get<TruckPartView>() is not { } part || part.installAniStartPos == Vector3.Zero)
            return 0;
        part.Transform.LocalPosition = part.installAniStartPos;
        Engine
            .Tweens.Sequence(part.Transform)
            .Append(part.Transform.LocalMoveTo(part.installAniStartPos / 4, FlyTime))
            .Append(part.Transform.LocalMoveTo(Vector3.Zero, SnapTime).Ease(Ease.InCubic));
        return FlyTime + SnapTime;
    }

    /// <summary>The body gives on its springs.</summary>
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

    // ---- what takes time ----

    /// <returns>Its length in seconds; 0 when there is no such clip.</returns>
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
