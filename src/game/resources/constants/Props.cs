namespace Zanth.Common;

/// <summary>What players own. The numbers are stored, sent and part of asset paths.</summary>
public enum GamePropId
{
    Unknown = -1,
    WrenchToken = 1001,
    RewardCoupons,
    Gem,
    Magic,
    NoAds,
    WrenchRewardMult = 2001,
}

/// <param name="Res">The icon's path.</param>
public sealed record PropDetail(GamePropId Id, string? Res);

public static class AppGameConfig_Zanth
{
    public static IReadOnlyList<PropDetail> PropResDic_Zanth { get; } =
    [.. from id in Enum.GetValues<GamePropId>() where id > 0 select new PropDetail(id, $"common/UI/texture/prop/{(int)id}.png")];

    static readonly PropDetail unknown = new(GamePropId.Unknown, null);

    public static PropDetail GetPropDetail_Zanth(GamePropId id) => PropResDic_Zanth.FirstOrDefault(p => p.Id == id) ?? unknown;
}

/// <summary>One flight of icons to their counter.</summary>
public sealed class PropFlyParam
{
    public Vector3 Start,
        End;

    /// <summary>Where the way bends. Chosen by the flight unless both are set.</summary>
    public Vector3 Pos1,
        Pos2;

    /// <summary>0 leaves it to the flight.</summary>
    public float FlyTime;
    public int FlyNum = 1;
    public GamePropId Id;

    /// <summary>Above the panels and not below them.</summary>
    public bool IsOn;
    public Action? Callback;

    /// <summary>Flies in place of new icons.</summary>
    public Transform? Obj;

    /// <summary>Pulses when an icon lands.</summary>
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
