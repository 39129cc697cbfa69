using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Common;

partial class Platform
{
    /// <summary>
    /// Opens the privacy consent panel if that is allowed and the player has not agreed yet. No external SDK waits for it on desktops.
    /// </summary>
    public void CheckPrivacy(bool isNeedPopPanel)
    {
        if (isNeedPopPanel && !GameArchitecture.Interface.SendQuery(new IsAgreePrivacyQuery()))
            UIKit.OpenPanel(UICfg.CommonAgreePrivacyPanel, UILevel.Privacy, uiData: new CommonAgreePrivacyPanelData());
    }
}
