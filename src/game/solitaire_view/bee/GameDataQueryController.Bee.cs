namespace Zanth;

partial class GameDataQueryController
{
    public bool CanClickFlyBee() =>
        KlondikeLogicalController.OnScreen is not { } table
        || !table.haveStartAutoCollecting.Value && !table.klondikeRevealController.HoldsTable;
}
