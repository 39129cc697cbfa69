using HostGameFramework.Runtime;

namespace Zanth;

/// <summary>Ties the card table to the target of a journey level.</summary>
public sealed class KlondikeTaskController(KlondikeLogicalController logicalController)
{
    readonly KlondikeLogicalController mKlondikeLogicalController = logicalController;

    public void MoveCardTaskCheck() { }
    public bool IsTaskRelatedCardNeedJump(GameCard card, PilesType pile) => false;
    public bool CheckTaskSuccessAndRelatedCardJump(GameCard card, PilesType pile) => false;
    public void CheckTaskRelatedCardJump(GameCard card, PilesType pile) { }
}
