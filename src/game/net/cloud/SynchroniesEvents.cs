namespace Zanth;

/// <summary>Why a cloud save was asked for. It only shows in the log.</summary>
public enum SynchroniesTiming
{
    Unknown,
    Loading,
    RefitComplete,
    LevelEnd,
    PropChange,
    GuideEnd,
    SetDecoration,
    TATrack,
    ReLoading,
    PurchaseOneYearNoAds,
    AccountSignInSuccessConfirm,
    RaceSinUp,
    DealBegin,
}

/// <summary>A cloud save has ended, well or not, or a login has brought its verdict on the local progress.</summary>
/// <param name="cover">What the server has made of the progress, as in <see cref="SynchroniesConst"/>. It is 0 when the server has taken it.</param>
public sealed record SynchronieResultEvent(int cover);

/// <summary>A copy from the server has replaced the local progress.</summary>
public sealed record CloudCopyAppliedEvent;
