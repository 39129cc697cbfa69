namespace Game.Common;

/// <summary>
/// Invites the player to update at the start, when the update service and the store name the same newer version. The loading screen waits
/// for the check, so every failure ends it.
/// </summary>
public sealed class TruckAppUpdateManager : MonoSingleton<TruckAppUpdateManager>
{
    /// <summary>How long the store is waited for, in seconds.</summary>
    const float TimeoutDuration = 6;

    /// <summary>Every start waits for the update service, so it gets less time than the store.</summary>
    const float ServiceTimeoutSeconds = 1;

    const int PlanToUpdate = 1;

    sealed record ServerUpdateResponse(int status, int version_code);

    readonly IAppStore appUpdateManager = new ServerAppStore();
    int updatePlan,
        versionCodeFromServer = 1020000,
        localVersionCodeInt;

    public bool IsCheckAppUpdateCompleted { get; private set; } = true;

    /// <summary>Encodes a version: 2.0.5 is 2000500. Anything but three numbers gives 0.</summary>
    public static int VersionCodeStrToInt(string text) =>
        Version.TryParse(text, out var version) && version is { Build: >= 0, Revision: < 0 }
            ? version.Major * 1_000_000 + version.Minor * 10_000 + version.Build * 100
            : 0;

    public static string VersionCodeIntToStrStr(int code) => $"{code / 1_000_000}.{code / 10_000 % 100}.{code / 100 % 100}";

    public IEnumerator CheckForUpdate()
    {
        IsCheckAppUpdateCompleted = false;
        // The server inside the game came with it, so its store has no newer version.
        if (!ServerDef_Zanth.IsOwnServer && Platform.Instance.GetNetState() != 0)
            yield return GetAppUpdateInfoFromServer();
        localVersionCodeInt = Platform.Instance.GetVersionCode();
        if (updatePlan == PlanToUpdate && localVersionCodeInt != versionCodeFromServer)
            yield return CheckForUpdateGoogle();
        else
            IsCheckAppUpdateCompleted = true;
    }

    IEnumerator GetAppUpdateInfoFromServer()
    {
        string url = $"{ServerDef_Zanth.GetAppUpdateServerHost()}?game_id={AppConfig_Zanth.GameID}&channel={AppConfig_Zanth.Channel}";
        var request = new Transfer(url) { TimeoutSeconds = ServiceTimeoutSeconds };
        yield return request.Send();
        if (!JsonUtils.FormJson<ServerUpdateResponse>(request.Text, out var response) || response == null)
        {
            Log.Warning($"The update check has got no answer that can be read: {request.Error}");
            yield break;
        }
        Log.Info($"The update check has got {response}");
        updatePlan = response.status;
        versionCodeFromServer = response.version_code;
    }

    IEnumerator CheckForUpdateGoogle()
    {
        AppUpdateInfo? offer = null;
        bool isAnswered = false;
        StartRoutine(
            appUpdateManager.GetAppUpdateInfo(answer =>
            {
                offer = answer;
                isAnswered = true;
            })
        );
        for (float waited = 0; !isAnswered && waited < TimeoutDuration; waited += Engine.Clock.UnscaledStep)
            yield return null;
        if (offer is { IsUpdateAvailable: true } && offer.AvailableVersionCode == versionCodeFromServer)
            OpenUpdateTipPanel();
        else
            IsCheckAppUpdateCompleted = true;
    }

    /// <summary>The loading screen waits for this panel, and covers all the ordinary levels.</summary>
    void OpenUpdateTipPanel() =>
        UIKit.OpenPanel(
            UICfg.CommonUpdatePanel,
            UILevel.Privacy,
            uiData: new CommonUpdatePanelData
            {
                curVersion = VersionCodeIntToStrStr(localVersionCodeInt),
                latestVersion = VersionCodeIntToStrStr(versionCodeFromServer),
                closeCallback = () => IsCheckAppUpdateCompleted = true,
            }
        );
}
