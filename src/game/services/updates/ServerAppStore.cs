namespace Game.Common;

/// <summary>A desktop has no store, so the game server says which version can be downloaded.</summary>
public sealed class ServerAppStore : IAppStore
{
    sealed record Listing(int version_code);

    public IEnumerator GetAppUpdateInfo(Action<AppUpdateInfo?> answer)
    {
        var request = new Transfer($"{ServerDef_Zanth.GetServerHost()}/app/listing");
        yield return request.Send();
        int running = TruckAppUpdateManager.VersionCodeStrToInt(AppConfig_Zanth.ClientVersion);
        bool isRead = JsonUtils.FormJson<Listing>(request.Text, out var listing);
        answer(isRead && listing != null ? new(listing.version_code > running, listing.version_code) : null);
    }
}
