using GameFramework.Runtime.Kits.FileKit;
using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;

namespace Game.Common;

/// <summary>Checks for a newer version of the game at startup and tells the player. The loading screen waits for the check.</summary>
public sealed class TruckAppUpdateManager : MonoSingleton<TruckAppUpdateManager>
{
    /// <summary>The timeout of the request, in seconds.</summary>
    const float TimeoutDuration = 1;

    sealed record ServerUpdateResponse(int status, int version_code);

    public bool IsCheckAppUpdateCompleted { get; private set; } = true;

    public IEnumerator CheckForUpdate()
    {
        IsCheckAppUpdateCompleted = false;
        var request = new Transfer(
            $"{ServerDef_Zanth.GetServerHost()}/oversea/get_update?game_id={AppConfig_Zanth.GameID}&channel={AppConfig_Zanth.Channel}"
        )
        {
            TimeoutSeconds = TimeoutDuration,
        };
        yield return request.Send();
        IsCheckAppUpdateCompleted = true;
        if (!JsonUtils.FormJson<ServerUpdateResponse>(request.Text, out var response) || response is not { status: 1, version_code: > 0 })
            yield break;
        Version present = Version.Parse(AppConfig_Zanth.ClientVersion),
            latest = VersionOf(response.version_code);
        if (latest <= present)
            yield break;
        // The loading screen waits for this panel, and covers all the ordinary levels.
        UIKit.OpenPanel(
            UICfg.CommonUpdatePanel,
            UILevel.Privacy,
            uiData: new CommonUpdatePanelData
            {
                curVersion = $"{present}",
                latestVersion = $"{latest}",
                closeCallback = () => IsCheckAppUpdateCompleted = true,
            }
        );
        IsCheckAppUpdateCompleted = false;
    }

    /// <summary>Decodes a version code: 2000500 is 2.0.5.</summary>
    static Version VersionOf(int code) => new(code / 1_000_000, code / 10_000 % 100, code / 100 % 100);
}
