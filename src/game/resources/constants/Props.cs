namespace Zanth.Common;

public static class GameProps
{
    /// <summary>Whether the prop works for a time. Its amounts are seconds.</summary>
    public static bool IsTimed(this GamePropId id) => id is GamePropId.NoAds or GamePropId.WrenchRewardMult;
}

/// <param name="Res">The icon's path.</param>
public sealed record PropDetail(GamePropId Id, string? Res);

/// <summary>The parameters of an animation in which icons fly to their counter.</summary>
public sealed class PropFlyParam
{
    public Vector3 Start,
        End;

    /// <summary>The control points of the flight's curve. Unless both are set, the animation chooses them.</summary>
    public Vector3 Pos1,
        Pos2;

    /// <summary>The flight's duration in seconds; 0 lets the animation choose.</summary>
    public float FlyTime;
    public int FlyNum = 1;
    public GamePropId Id;

    /// <summary>Whether the icons are drawn above the panels.</summary>
    public bool IsOn;
    public Action? Callback;

    /// <summary>An existing object that flies instead of new icons.</summary>
    public Transform? Obj;

    /// <summary>The object that pulses when an icon lands.</summary>
    public Transform? endObjTrans;
    public bool doNotDealObj;
    public float StartScale = 1,
        EndScale = .4f;
    public bool IsPop = true,
        UseStartScalePop;
    public bool IsHaveSound = true;
    public bool needCtrPoint = true;
    public Action? EndSoundCallback;
    public Ease tweenEase = Ease.InQuad;
    public bool showEndEffect;
    public Action? FirstPropToTargetCallback;
    public float flyDelay;
}
