using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class RestartTests
{
    /// <summary>The answer to the first login can bring another account's progress while the loading screen fades, or the consent is open.</summary>
    [Theory, InlineData(1), InlineData(8), InlineData(14), InlineData(120)]
    public void A_restart_soon_after_the_start_leads_to_the_hall_and_asks_for_consent(int framesLater)
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        Model<HallStorageModel>().privacyCheck.Value = false;
        game.Frame();
        game.KillAndStartLoading();
        game.RunUntil(static () => PlayerPlace.Now == ProcedureState.TruckEnter);
        game.Frame(framesLater);
        Send(new RestartLoadEvent());
        game.RunThroughRestart();
        game.Tap("CommonAgreePrivacyPanel/btn_accept");
        game.RunUntilHallIsBack();
    }
}
