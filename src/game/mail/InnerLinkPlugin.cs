/*
 * Queues a hall greeting that applies while the user model holds a push message link, and on
 * opening sends that link as an InnerLinkEvent.
 */
using Zanth;
using Zanth.Common;

namespace Pelvane;

/// <summary>Follows the link of the push message with which the player opened the game.</summary>
sealed class InnerLinkPlugin : IHallGreeter, ICanGetModel, ICanSendEvent
{
    UserModel User => this.GetModel<UserModel>();

    public PopPanelItemEntry CreateGreeting(TruckMainPanel hall) =>
        new()
        {
            Order = PriorityPopPanelController.PRIORITY_PUSH_MESSAGE_INNERLINK,
            Condition = () => User.GetPushMessageInnerLink() != null,
            OpenFunc = () => Follow(hall),
        };

    void Follow(TruckMainPanel hall)
    {
        // Read before the reset, so that the event below still has the link to carry.
        var link = User.GetPushMessageInnerLink();
        User.ResetPushMessageInnerLink();
        this.SendEvent(new InnerLinkEvent(link));
        hall.CheckOpenRefitPanel();
    }
}
