namespace HostGameFramework.Runtime;

/// <summary>Sent when the player unlocks the journey.</summary>
public sealed record PushMapUnlockEvent;

/// <summary>Sent when the task of the running deal has succeeded or failed.</summary>
public sealed record PushMapEndEvent;

/// <summary>Asks the table to show the victory banner and then invoke the callback.</summary>
public sealed record ShowPushMapVictoryTipEvent(Action? Callback);

/// <summary>Asks the table to show the failure banner and then invoke the callback.</summary>
/// <param name="Type">The limit that ran out. NoLimit means that the deal is lost for good.</param>
public sealed record ShowPushMapEndTipEvent(Action? Callback, PushMapTaskLimitType Type);

/// <summary>Asks the task display to refresh its text and numbers.</summary>
/// <param name="NeedFlyTip">Whether to also show the card that introduces the level's task.</param>
public sealed record RefreshTaskInfoEvent(bool NeedFlyTip);

/// <summary>
/// Sent when the player continues with extra moves or seconds. The counter keeps its old value while the icon flies to it.
/// </summary>
public sealed record PushMapResetTopMenuLimitNumEvent;

/// <summary>Sent when the icon of the extra moves or seconds has landed, so that the counter counts up.</summary>
public sealed record PushMapAddLimitNumEvent;

/// <summary>Sent when the journey has a level with a photo that the player has not seen yet.</summary>
public sealed record PushMapHaveNewPhotoLevelEvent;
