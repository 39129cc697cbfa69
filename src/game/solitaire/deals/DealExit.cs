namespace Zanth;

public static class DealExit
{
    /// <summary>
    /// Leaves the running deal for another one. If that would cost the player wins in a row, a warning asks first, whichever button leads
    /// here. Panels that belong to the deal close with it, and stay open when the player keeps it.
    /// </summary>
    /// <param name="prepare">Runs right before the next deal, once it is certain.</param>
    /// <returns>Whether the deal has been left already.</returns>
    public static bool Leave(DealType dealType, GameMode gameMode, DealEntrance dealEntrance, Action? prepare = null)
    {
        if (!ActivityQuery.Instance.HasStreakToLose())
            return GameDataDealController.instance.GiveUpDeal(dealType, gameMode, dealEntrance, prepare);
        UIKit.OpenPanel(
            UICfg.CommonLoseStreakPanel,
            uiData: new CommonLoseStreakPanelData
            {
                dealType = dealType,
                gameMode = gameMode,
                prepare = prepare,
            }
        );
        return false;
    }

    /// <summary>
    /// Leaves the running deal from a menu or a question. It makes room for the warning, so whoever keeps the deal there is not asked again.
    /// </summary>
    public static void LeaveFrom(UIPanel panel, DealType dealType, GameMode gameMode, DealEntrance dealEntrance)
    {
        Leave(dealType, gameMode, dealEntrance);
        if (UIKit.IsOpen(UICfg.CommonLoseStreakPanel))
            panel.CloseSelf();
    }
}
