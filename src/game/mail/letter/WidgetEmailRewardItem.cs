using Zanth.Common;
using Zanth.ResLoad;

namespace Game.UI.common;

/// <summary>One prop of a letter's attachment.</summary>
public sealed class WidgetEmailRewardItem : Component
{
    const string UnknownIcon = "common/UI/texture/prop/unknownProp.png";

    public Image img_icon = null!;
    public Text text_count = null!;
    public SceneObject ctn_mask = null!;

    public void InitShow(AwardPropInfo reward, bool isClaimed)
    {
        bool isKnown = ClaimedRewards.IsKnownProp(reward.GamePropId);
        img_icon.Sprite = isKnown
            ? PropPictures.Of(reward.GamePropId)
            : ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>(UnknownIcon);
        text_count.Value = isKnown ? ClaimedRewards.AmountText(reward) : "";
        ctn_mask.SetActive(isClaimed);
    }
}
