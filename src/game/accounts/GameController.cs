namespace Zanth;

/// <summary>Reacts to events that concern the whole game rather than one screen.</summary>
public sealed partial class GameController : ServerController
{
    public GameController()
    {
        RegisterAccountHandlers();
        Handle<Sdk.Ad.TryReportTaiChiTroasReportEvent_Zanth>(ReportTaiChiEvent);
    }
}
