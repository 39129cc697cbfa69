/*
 * Forwards two player actions to the bonus time controller, a seen interstitial and an ended deal,
 * and ignores the others. Nothing is counted until StartWithTheGame has registered the handler.
 */
namespace Pelvane;

/// <summary>Counts interstitials and deals towards the bonus time.</summary>
sealed class BonusTimePlugin : IStartsWithTheGame, ICanRegisterEvent
{
    public void StartWithTheGame() =>
        this.RegisterEvent<PlayerActionEvent>(static e =>
        {
            if (e.Action == PlayerAction.SawInterstitial)
                BonusTimeController.instance.AddCurDayInterstitialADShowCountCommand();
            else if (e.Action == PlayerAction.EndedDeal)
                BonusTimeController.instance.CheckAddAfterEnterPlayGameEnterBonusTimeModePlayCountCommand();
        });
}
