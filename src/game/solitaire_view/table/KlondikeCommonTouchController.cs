/*
 * Turns a tap on its touch layer into events: a request to switch the menu, and two that
 * KlondikeLogicalController hears.
 */
namespace Zanth;

/// <summary>Toggles the menu when the player taps beside the cards.</summary>
public sealed class KlondikeCommonTouchController : ICanSendEvent
{
    readonly KlondikeLogicalController mKlondikeLogicalController;

    internal KlondikeCommonTouchController(KlondikeLogicalController logicalController)
    {
        mKlondikeLogicalController = logicalController;
        UIEventListener.Get(KlondikeTouchController.CreateTouchLayer("GameCommonTouchLayer", logicalController, .1f)).onClick =
            OnCommonClick;
    }

    void OnCommonClick()
    {
        if (
            !mKlondikeLogicalController.klondikeGuideController.HaveGameGuide() && !mKlondikeLogicalController.haveStartAutoCollecting.Value
        )
            this.SendEvent(new ChangeGameMenuShowStateEvent(showState: 0));
        // Both events go out even when a guide or auto-collect keeps the menu as it is, so the tap
        // still ends a hint.
        this.SendEvent(new KlondikeCommonLayerTouchEvent());
        this.SendEvent(new KlondikeCommonClickEvent());
    }
}
