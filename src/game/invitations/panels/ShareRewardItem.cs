/*
 * Draws one prop and sets its check and mask from the same flag, so that a reused cell shows the
 * right state again.
 */
namespace Zanth;

/// <summary>One prop of an invitation's reward.</summary>
public sealed class ShareRewardItem : Component
{
    public Image img_icon = null!;
    public Text text_count = null!;
    public SceneObject img_check = null!,
        img_mask = null!;

    public void Init(AwardPropInfo reward, bool received)
    {
        ClaimedRewards.Draw(reward, img_icon, text_count);
        img_check.SetActive(received);
        img_mask.SetActive(received);
    }
}
