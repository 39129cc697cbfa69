namespace Game.Common;

/// <summary>What the game needs of the store that it is installed from. <see cref="ServerAppStore"/> is the one that ships.</summary>
public interface IAppStore
{
    /// <summary>Asks whether the store offers a newer version. It answers on the main thread, with null when the question fails.</summary>
    IEnumerator GetAppUpdateInfo(Action<AppUpdateInfo?> answer);
}

public sealed record AppUpdateInfo(bool IsUpdateAvailable, int AvailableVersionCode);
