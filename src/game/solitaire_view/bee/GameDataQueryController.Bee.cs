/*
 * Refuses clicks on the bee only while OnScreen exists and its TakesWand is false.
 */
namespace Zanth;

partial class GameDataQueryController
{
    public bool CanClickFlyBee() => KlondikeLogicalController.OnScreen is not { TakesWand: false };
}
