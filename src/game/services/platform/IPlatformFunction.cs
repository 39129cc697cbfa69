namespace Zanth.Common;

/// <summary>What the game needs of the operating system beyond the engine. <see cref="DesktopPlatformFunction"/> is the one that ships.</summary>
public interface IPlatformFunction : IDisposable
{
    int GetSystemVersion();
    void MoveTaskToBack();
    bool CheckNotificationPermission();
    void OpenNotificationSettings();

    /// <summary>Opens the place where the player lets programs read files.</summary>
    void OpenAppDetailSettings();

    /// <summary>Returns why the last run has ended, as a code of the exit report, or -1 when that is unknown.</summary>
    int GetApplicationExitReason();
}
