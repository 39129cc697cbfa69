/*
 * Start sets the timers for the whole flight and launches the icons, each of which ends in Arrive
 * unless it is a caller's object that must be left alone. The flight as a whole ends by a timer,
 * not by counting landings. Land is the shortcut: it cancels what is pending and runs the
 * remaining callbacks. Both ways meet in End, and two flags keep the first-landing and final
 * callbacks from running twice.
 */
namespace Zanth.Common;

/// <summary>Animates one flight: icons pop up, fly along a curve and land one after the other.</summary>
sealed class PropFlight(PropFlyParam param, Transform layer, Action<PropFlight> over)
{
    const float DefaultFlySeconds = .5f,
        PopSeconds = .3f,
        AfterPopSeconds = .5f,
        StaggerSeconds = .1f,
        FirstLeadSeconds = .13f,
        PulseSeconds = .075f,
        EffectSeconds = .5f,
        ShortDelaySeconds = .35f;
    const int Scatter = 100;

    /// <summary>What the icons land in grows by this part, but by no more than these points, since a wide button fills the window.</summary>
    const float PulseGrowth = .2f,
        MostGrowth = 60;

    public PropFlyParam Param => param;

    readonly Vector3 start = param.Start with { Z = 0 },
        end = param.End with { Z = 0 };
    /// <summary>
    /// Icons that have not arrived yet, which Land must clear away.
    /// </summary>
    readonly List<Transform> flying = [];
    bool isAnnounced,
        isOver;

    int Count => param.FlyNum == 0 ? 1 : param.FlyNum;
    float FlySeconds => param.FlyTime == 0 ? DefaultFlySeconds : param.FlyTime;

    /// <summary>Returns the extra flight time of an icon in seconds, which staggers the landings.</summary>
    float LagOf(int index) => Count <= 1 ? 0 : StaggerSeconds * index - FirstLeadSeconds;

    public void Start()
    {
        float down = FlySeconds + (param.IsPop ? PopSeconds + AfterPopSeconds : 0);
        After(down, () => param.EndSoundCallback?.Invoke());
        // Five popping icons with default times and no delay: the flight ends at .5 + .8 + .27 =
        // 1.57 seconds, while the last icon lands at .3 + .77 = 1.07. The difference leaves time
        // for the landing effects.
        After(
            down + LagOf(Count - 1) + (param.flyDelay == 0 ? 0 : param.flyDelay - ShortDelaySeconds),
            () =>
            {
                if (param.showEndEffect)
                    ShowAtEnd(PrefabRes_Zanth.FLY_END_EFFECT_Zanth);
                End();
            }
        );
        if (param.IsHaveSound)
            AudioKit.PlaySound(AudioRes.PROP_OUT);
        for (int i = 0; i < Count; i++)
            LaunchIcon(i);
    }

    /// <summary>
    /// The name ties the timer to this flight, so that Land can cancel it together with the tweens.
    /// </summary>
    void After(float seconds, Action call) => Engine.Tweens.Call(seconds, call).Named(this);

    void LaunchIcon(int index)
    {
        var icon = param.Obj ?? MakeIcon();
        var place =
            Count > 1
                ? PropFly.InWindow(
                    start + new Vector3(RandomUtility.GetRandom(-Scatter, Scatter), RandomUtility.GetRandom(-Scatter, Scatter), 0)
                )
                : start;
        icon.SetParent(layer);
        icon.Position = place with { Z = param.Obj == null ? 0 : icon.Position.Z };
        flying.Add(icon);

        PlayEffectAction_Zanth(icon, index);
    }

    /// <summary>Pops up the icon, unless it is the caller's own, and sends it to the target.</summary>
    void PlayEffectAction_Zanth(Transform icon, int index)
    {
        var (first, second) = ControlPoints();
        // Of five icons with the default time, the first flies .5 - .13 = .37 seconds and the last
        // .5 + .27 = .77.
        var time = FlySeconds + LagOf(index);
        if (param.Obj != null && param.doNotDealObj)
        {
            // Such an object starts at once, without a pop or delay, and skips Arrive, so it is
            // neither destroyed nor followed by a pulse.
            icon.LocalScale = new(param.StartScale);
            Go(icon, delay: 0);
            return;
        }
        // The picture scales while its parent moves. Without a child of that name, the icon does
        // both.
        var picture = icon.Find("icon") ?? icon;
        picture.LocalScale = new(param.IsPop && !param.UseStartScalePop ? 0 : param.StartScale);
        if (param.IsPop)
            picture.ScaleTo(param.StartScale, PopSeconds).Delay(param.flyDelay).Ease(param.tweenEase).Named(this);
        // Flying waits for the pop to finish, since both scale the same picture.
        Go(picture, param.flyDelay + (param.IsPop ? PopSeconds : 0)).OnComplete(() => Arrive(icon, index));

        Tween Go(Transform picture, float delay)
        {
            picture.ScaleTo(param.EndScale, time).Delay(delay).Ease(param.tweenEase).Named(this);
            return icon.MoveAlongBezier(end, PropFly.InWindow(first), PropFly.InWindow(second), time)
                .Delay(delay)
                .Ease(param.tweenEase)
                .Named(this);
        }
    }

    Transform MakeIcon()
    {
        var icon = ResLoad_Zanth
            .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(PrefabRes_Zanth.FLY_ICON_Zanth)!
            .Instantiate(layer)
            .Transform;
        icon.Find("icon")!.Object.Get<Image>()!.Sprite = PropPictures.Of(param.Id);
        return icon;
    }

    (Vector3 first, Vector3 second) ControlPoints()
    {
        // A zero vector means unset, and one unset point discards both.
        if (param.Pos1 != Vector3.Zero && param.Pos2 != Vector3.Zero)
            return (param.Pos1, param.Pos2);
        // From (0, 0) to (300, 400) the distance is 400, which gives the control points (0, -200)
        // and (340, 200).
        float distance = MathF.Max(MathF.Abs(end.X - start.X), MathF.Abs(end.Y - start.Y));
        return (start - Vector3.UnitY * distance / 2, end + new Vector3(end.X > 0 ? distance / 10 : -distance / 10, -distance / 2, 0));
    }

    void Arrive(Transform icon, int index)
    {
        flying.Remove(icon);
        icon.Object.Destroy();
        if (!param.IsPop)
            return;
        Pulse(param.endObjTrans);
        // Index 0 has the shortest flight, so it lands first.
        if (index == 0)
            NotifyFirstLanding();
        ShowAtEnd(PrefabRes_Zanth.FLY_ICON_Fx_Destination);
        AudioKit.PlaySound(AudioRes.WRENCH_DROP);
    }

    static void Pulse(Transform? target)
    {
        if (!target.IsAlive())
            return;
        // A width of 100 grows by the full .2, a width of 600 only by 60 / 600 = .1. A target
        // without a width also gets .2.
        float width = (target as RectTransform)?.Width ?? 0,
            scale = 1 + Math.Min(PulseGrowth, MostGrowth / Math.Max(1, width));
        target.ScaleTo(new Vector3(scale, scale, 1), PulseSeconds).OnComplete(() => target.ScaleTo(1, PulseSeconds));
    }

    void ShowAtEnd(string effect)
    {
        if (
            !layer.IsAlive()
            || ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(effect)?.Instantiate(layer) is not { } shown
        )
            return;
        shown.Transform.Position = end;
        // Not named after the flight, so an effect already on display still gets removed after
        // Land.
        Engine.Tweens.Call(EffectSeconds, shown.Destroy, shown);
    }

    // ---- callbacks ----

    void NotifyFirstLanding()
    {
        if (isAnnounced)
            return;
        isAnnounced = true;
        if (param.FirstPropToTargetCallback is { } announce)
            Guard.Run(nameof(param.FirstPropToTargetCallback), announce);
    }

    void End()
    {
        if (isOver)
            return;
        // Set before the callbacks, so that one which calls Land does not end the flight again.
        isOver = true;
        over(this);
        if (param.Callback is { } callback)
            Guard.Run(nameof(param.Callback), callback);
    }

    /// <summary>Ends the flight at once and runs its callbacks, without effects or sound.</summary>
    public void Land()
    {
        // Comes first, so that no timer or landing of this flight fires afterwards.
        Engine.Tweens.Kill(this);
        foreach (var icon in flying)
            if (icon.IsAlive() && !param.doNotDealObj)
                icon.Object.Destroy();
        // Keeps the usual order: the first landing is announced before the final callback, unless
        // an icon has already done so.
        if (param.IsPop)
            NotifyFirstLanding();
        End();
    }
}
