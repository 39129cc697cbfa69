/*
 * Fills the explanation with the level a friend must reach, taken from the invitation list panel
 * if UIKit has one, otherwise from the default of 10.
 */
namespace Zanth;

/// <summary>Explains invitations.</summary>
public sealed class ShareFaqPanel : ExplanationPanel
{
    public Text text_level = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        int level = (UIKit.GetPanel(UICfg.ShareListPanel) as ShareListPanel)?.FriendTarget ?? GetShareTaskResult.DefaultTargetLevel;
        text_level.Value = Localization_Zanth.Format("share_faq_2", level);
    }
}
