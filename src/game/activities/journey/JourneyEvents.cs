using Zanth.Common;

namespace HostGameFramework.Runtime;

/// <summary>The journey opens to the player.</summary>
public sealed record PushMapUnlockEvent;

/// <summary>The running deal's task has ended, well or not.</summary>
public sealed record PushMapEndEvent;

/// <summary>The task is done: the table says so, then calls back.</summary>
public sealed record ShowPushMapVictoryTipEvent(Action? Callback);

/// <summary>The task has failed: the table says so, then calls back.</summary>
/// <param name="Type">What has run out. No limit stands for a deal that is lost for good.</param>
public sealed record ShowPushMapEndTipEvent(Action? Callback, PushMapTaskLimitType Type);

/// <summary>The task's words and numbers are to be written anew.</summary>
/// <param name="NeedFlyTip">With the card that tells the level's task.</param>
public sealed record RefreshTaskInfoEvent(bool NeedFlyTip);

/// <summary>The player goes on with more moves or seconds. They are on their way: the figure still shows the old ones …</summary>
public sealed record PushMapResetTopMenuLimitNumEvent;

/// <summary>… and now counts up to the new ones.</summary>
public sealed record PushMapAddLimitNumEvent;

/// <summary>A level with a new photo waits to be seen.</summary>
public sealed record PushMapHaveNewPhotoLevelEvent;
