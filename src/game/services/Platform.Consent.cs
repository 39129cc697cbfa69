using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Common;

partial class Platform
{
    /// <summary>Asks for consent when there is none yet, if it may open a panel. On a desktop no outside service waits for it.</summary>
    public void CheckPrivacy(bool isNeedPopPanel)
    {
        if (isNeedPopPanel && !GameArchitecture.Interface.SendQuery(new IsAgreePrivacyQuery()))
            UIKit.OpenPanel(UICfg.CommonAgreePrivacyPanel, UILevel.Privacy, uiData: new CommonAgreePrivacyPanelData());
    }
}
