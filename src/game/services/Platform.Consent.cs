using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;

namespace Zanth.Common;

partial class Platform
{
    bool mIsExecutedAcceptPrivacyCallback;

    /// <summary>Starts the services that need consent if the player has given it, and otherwise asks for it if that is allowed.</summary>
    public void CheckPrivacy(bool isNeedPopPanel)
    {
        if (GameArchitecture.Interface.SendQuery(new IsAgreePrivacyQuery()))
            AcceptPrivacyCallback();
        else if (isNeedPopPanel)
            UIKit.OpenPanel(
                UICfg.CommonAgreePrivacyPanel,
                UILevel.Privacy,
                uiData: new CommonAgreePrivacyPanelData { acceptCallback = AcceptPrivacyCallback }
            );
    }

    /// <summary>Starts what must wait for the player's consent, once in a run.</summary>
    public void AcceptPrivacyCallback()
    {
        if (mIsExecutedAcceptPrivacyCallback)
            return;
        mIsExecutedAcceptPrivacyCallback = true;
        GameArchitecture.Interface.SendEvent(new TryReportNewUserLogInToAfEvent_Zanth());
        InitAds();
        PayUtilSDK.InstanceZanth.InitializeHostServices();
    }
}
