/*
 * Ties one list entry to an avatar id: a click only reports the id to the panel, which then marks
 * this item and unmarks the one selected before.
 */
namespace Zanth;

/// <summary>One avatar in the profile panel's list.</summary>
public sealed class HeadPicItem : Component
{
    public SceneObject img_select = null!,
        img_unSelect = null!;
    public Image img_headPic = null!;

    int mImgId;
    CommonUserProfilePanel? mCommonUserProfilePanel;

    public void InitItem(int imgId, CommonUserProfilePanel panel)
    {
        mImgId = imgId;
        mCommonUserProfilePanel = panel;
        ProfileFunc.Instance.SetProfileImage(imgId, img_headPic);
    }

    public void SelectSelf() => Mark(isSelected: true);

    public void UnSelectSelf() => Mark(isSelected: false);

    /// <summary>
    /// Until InitItem has set the panel, a click does nothing.
    /// </summary>
    public void OnBtnSelectClick() => mCommonUserProfilePanel?.SelectHeadPic(mImgId);

    void Mark(bool isSelected)
    {
        img_select.SetActive(isSelected);
        img_unSelect.SetActive(!isSelected);
    }
}
