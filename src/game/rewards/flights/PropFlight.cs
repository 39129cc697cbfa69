using Tovak.Framework.Audio;
using Zanth.ResLoad;

namespace Zanth.Common;

/// <summary>One flight: icons pop up, fly in a bow and land one after the other.</summary>
sealed class PropFlight(PropFlyParam param, Transform layer, Action<PropFlight> over)
{
    const float UsualTime = .5f,
        PopTime = .3f,
        AfterPop = .5f,
        Apart = .1f,
        FirstLead = .13f,
        PulseTime = .075f,
        EffectTime = .5f,
        ShortDelay = .35f;
    const int Scatter = 100;

    readonly Vector3 start = param.Start with { Z = 0 },
        end = param.End with { Z = 0 };
    readonly List<Transform> flying = [];
    bool isAnnounced,
        isOver;

    int Count => param.FlyNum == 0 ? 1 : param.FlyNum;
    float Time => param.FlyTime == 0 ? UsualTime : param.FlyTime;

    /// <summary>Several icons land apart.</summary>
    float LagOf(int index) => Count <= 1 ? 0 : Apart * index - FirstLead;

    public void Start()
    {
        float down = Time + (param.IsPop ? PopTime + AfterPop : 0);
        After(down, () => param.EndSoundCallback?.Invoke());
        After(
            down + LagOf(Count - 1) + (param.flyDelay == 0 ? 0 : param.flyDelay - ShortDelay),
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
            Send(i);
    }

    void After(float seconds, Action call) => Engine.Tweens.Call(seconds, call).Named(this);

    void Send(int index)
    {
        var icon = param.Obj ?? MakeIcon();
        var offset =
            Count > 1
                ? new Vector3(RandomUtility.GetRandom(-Scatter, Scatter), RandomUtility.GetRandom(-Scatter, Scatter), 0)
                : Vector3.Zero;
        icon.SetParent(layer);
        icon.Position = (start + offset) with { Z = param.Obj == null ? 0 : icon.Position.Z };
        flying.Add(icon);

        var (way, time) = (Bend(), Time + LagOf(index));
        if (param.Obj != null && param.doNotDealObj)
        {
            icon.LocalScale = new(param.StartScale);
            Go(icon, delay: 0);
            return;
        }
        var picture = icon.Find("icon") ?? icon;
        picture.LocalScale = new(param.IsPop && !param.UseStartScalePop ? 0 : param.StartScale);
        if (param.IsPop)
            picture.ScaleTo(param.StartScale, PopTime).Delay(param.flyDelay).Ease(param.tweenEase).Named(this);
        Go(picture, param.flyDelay + (param.IsPop ? PopTime : 0)).OnComplete(() => Arrive(icon, index));

        Tween Go(Transform picture, float delay)
        {
            picture.ScaleTo(param.EndScale, time).Delay(delay).Ease(param.tweenEase).Named(this);
            return icon.MoveBent(end, way.first, way.second, time).Delay(delay).Ease(param.tweenEase).Named(this);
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

    (Vector3 first, Vector3 second) Bend()
    {
        if (param.Pos1 != Vector3.Zero && param.Pos2 != Vector3.Zero)
            return (param.Pos1, param.Pos2);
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
        if (index == 0)
            Announce();
        ShowAtEnd(PrefabRes_Zanth.FLY_ICON_Fx_Destination);
        AudioKit.PlaySound(AudioRes.WRENCH_DROP);
    }

    static void Pulse(Transform? target)
    {
        if (target.IsAlive())
            target.ScaleTo(new Vector3(1.2f, 1.2f, 1), PulseTime).OnComplete(() => target.ScaleTo(1, PulseTime));
    }

    void ShowAtEnd(string effect)
    {
        if (
            !layer.IsAlive()
            || ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(effect)?.Instantiate(layer) is not { } shown
        )
            return;
        shown.Transform.Position = end;
        Engine.Tweens.Call(EffectTime, shown.Destroy, shown);
    }

    // ---- what somebody waits for ----

    void Announce()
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
        isOver = true;
        over(this);
        if (param.Callback is { } callback)
            Guard.Run(nameof(param.Callback), callback);
    }

    /// <summary>At once, without a sight or a sound.</summary>
    public void Land()
    {
        Engine.Tweens.Kill(this);
        foreach (var icon in flying)
            if (icon.IsAlive() && !param.doNotDealObj)
                icon.Object.Destroy();
        if (param.IsPop)
            Announce();
        End();
    }
}
