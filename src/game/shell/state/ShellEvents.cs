namespace HostGameFramework.Runtime;

/// <summary>Why the player leaves the window.</summary>
public enum LevelAppType
{
    InterstitialAd,
    RewardAd,
    Normal,
    Pay,
    FaceBookLogin,
    Share,
}

/// <summary>An advert, a payment or another external screen is about to cover the game.</summary>
public sealed record LeaveAppEvent(LevelAppType levelAppType);

/// <param name="time">The seconds that the game spent in the background.</param>
public sealed record EnterGameFromBackgroundEvent(double time);

public sealed record EnterAppFrontOrLoginEvent_Zanth;

public sealed record TryReportNewUserLogInToAfEvent_Zanth;

/// <summary>Requests that the loading sequence runs again, with all configs reloaded.</summary>
public sealed record RestartLoadEvent;
