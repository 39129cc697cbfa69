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
}

/// <summary>A cloud save has ended, well or not, or a login has brought its verdict on the local progress.</summary>
/// <param name="cover">What the server has made of the progress, as in <see cref="SynchroniesConst"/>. It is 0 when the server has taken it.</param>
public sealed record SynchronieResultEvent(int cover);

/// <summary>Two computers were played apart, and the progress of one goes on. It gets the levels and earnings of the other.</summary>
/// <param name="Other">The progress that does not go on.</param>
public sealed record PlayedApartEvent(CloudCopy Other);

/// <summary>The local progress has changed by what was played on another computer.</summary>
/// <param name="Before">The progress that was here.</param>
public sealed record CloudCopyAppliedEvent(CloudCopy Before);
