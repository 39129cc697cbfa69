/*
 * InitShow draws one reward, and the letter panel calls it again after a claim to turn on the
 * mask.
 */
namespace Game.UI.common;

/// <summary>One prop of a letter's attachment.</summary>
public sealed class WidgetEmailRewardItem : Component
{
    public Image img_icon = null!;
    public Text text_count = null!;
    public SceneObject ctn_mask = null!;

    public void InitShow(AwardPropInfo reward, bool isClaimed)
    {
        ClaimedRewards.Draw(reward, img_icon, text_count);
        ctn_mask.SetActive(isClaimed);
    }
}
