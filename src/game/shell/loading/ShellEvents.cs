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

/// <summary>Something outside takes the screen for a while.</summary>
public sealed record LeaveAppEvent(LevelAppType levelAppType);

/// <param name="time">Seconds away.</param>
public sealed record EnterGameFromBackgroundEvent(double time);

public sealed record EnterAppFrontOrLoginEvent_Zanth;

public sealed record TryReportNewUserLogInToAfEvent_Zanth;

/// <summary>Everything has to be read again.</summary>
public sealed record RestartLoadEvent;
