using Zanth.Common;

namespace Zanth.Cargo;

public static class CargoErrors
{
    /// <summary>Shows a failure of the gift chain. Confirming one of its own two codes closes the panel, whose nodes are out of date.</summary>
    public static void HandleCargoError(this ErrorCodeHandleManager errors, int code, string? reason)
    {
        if (code == WebResultCode.NoIngCargo)
            errors.OpenCommonQuestionTipPanelWithCallback(reason ?? "", () => errors.SendEvent(new CargoShutDownCargoEventArgs()));
        else if (code == WebResultCode.NoMatchCargoIndex)
            errors.OpenCommonQuestionTipPanelWithCallback(reason ?? "", () => errors.SendEvent(new CargoNoMatchCargoIndexEventArgs()));
        else
            errors.HandleServerActiveError(code, reason);
    }
}
