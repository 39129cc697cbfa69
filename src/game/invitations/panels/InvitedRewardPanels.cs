namespace Zanth;

public abstract record ShareGiftData(List<ShareAward> rewards) : IUIData;

public sealed record ShareVerifyCodePanelData(List<ShareAward> rewards) : ShareGiftData(rewards);

public sealed record ShareInvitedRewardData(List<ShareAward> rewards) : ShareGiftData(rewards);

public sealed record ShareClaimedPanelData(List<ShareAward> rewards) : ShareGiftData(rewards);

/// <summary>The base of the three panels that show the invited player's reward. They close when it is granted.</summary>
public abstract class ShareGiftPanel : UIPanel, ICanSendEvent
{
    public Transform ctn_reward = null!;

    /// <summary>The template of one prop, with the children "img_prop" and "text_count".</summary>
    public SceneObject reward_item = null!;

    protected override void OnInit(IUIData? uiData)
    {
        Hear<ShareGainInvitedRewardEvent>(_ => CloseSelf());
        foreach (var award in (uiData as ShareGiftData)?.rewards ?? [])
        {
            var item = reward_item.Instantiate(ctn_reward);
            item.SetActive(true);
            var icon = item.Transform.Find("img_prop")!.Object.Get<Image>()!;
            ClaimedRewards.Draw(award.ToReward(), icon, item.Transform.Find("text_count")!.Object.Get<Text>()!);
        }
    }

    public void OnBtnCloseClick() => CloseSelf();
}

/// <summary>Takes a friend's code. The server alone judges it.</summary>
public sealed class ShareVerifyCodePanel : ShareGiftPanel
{
    public InputField input_verifyCode = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        input_verifyCode.Select();
        new OpenInvitationCodePanelTAEvent().Track();
    }

    public void OnBtnConfirmClick()
    {
        input_verifyCode.Select(); // If the server refuses the code, the player can correct it at once.
        this.SendEvent(new WebInputShareCodeEvent(WebShareController.ShareType, input_verifyCode.Value));
    }
}

/// <summary>Offers the reward to a player who came by an invitation link.</summary>
public sealed class ShareInvitedRewardPanel : ShareGiftPanel
{
    public void OnBtnClaimClick() => this.SendEvent(new WebShareClaimInvitedRewardEvent(WebShareController.ShareType));
}

/// <summary>Shows the reward that the player has already taken.</summary>
public sealed class ShareClaimedPanel : ShareGiftPanel;
