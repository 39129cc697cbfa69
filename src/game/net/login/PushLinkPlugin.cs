namespace Pelvane;

/// <summary>Follows the link of the message by which the player has opened the game.</summary>
sealed class PushLinkPlugin : IHallGreeter, ICanGetModel, ICanSendEvent
{
    UserModel User => this.GetModel<UserModel>();

    public PopPanelItemEntry CreateGreeting(TruckMainPanel hall) =>
        new()
        {
            Order = PriorityPopPanelController.PRIORITY_PUSH_MESSAGE_INNERLINK,
            Condition = () => User.GetPushMessageInnerLink() != null,
            OpenFunc = () =>
            {
                var link = User.GetPushMessageInnerLink()!;
                User.ResetPushMessageInnerLink();
                this.SendEvent(new InnerLinkEvent(link));
                hall.CheckOpenRefitPanel();
            },
        };
}
