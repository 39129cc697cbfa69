using Zanth.Game.Net;

namespace Zanth.Common;

/// <summary>The bridge to everything outside the game.</summary>
public sealed class Platform : MonoSingleton<Platform>
{
    public void OnUserOperationReportEvent(ReportEvent eventType, ReportKey parsemKey, string parsemValue, string extra1 = "", string extra2 = "", string extra3 = "") =>
        GameArchitecture.Interface.SendEvent(new WebPostReportOperationEvent(eventType.ToString(), parsemKey == ReportKey.unkown ? "" : parsemKey.ToString(), parsemValue, extra1, extra2, extra3));
}
