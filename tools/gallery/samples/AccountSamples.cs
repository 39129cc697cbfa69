/*
 * Registers the sign-in, account switch and nickname panels on the default level, with factories
 * that build their data when a panel is opened.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class AccountSamples : SampleSet
{
    public AccountSamples()
    {
        Add<IdentitySignInPanel>(UILevel.Default, static () => new IdentitySignInPanelData(AccountType.Facebook));
        Add<AccountSignInSuccessPanel>(UILevel.Default, static () => new AccountSignInSuccessPanelData(AccountType.Facebook));
        Add<AccountSignInFailedPanel>(UILevel.Default, static () => new AccountSignInFailedPanelData(AccountType.Apple));
        // These factories set up no model, so the constructor arguments alone choose the case,
        // here an account that is not new.
        Add<AccountSwitchPanel>(
            UILevel.Default,
            static () => new AccountSwitchPanelData(AccountType.Facebook, isNew: false, level: 1, refits: 30)
        );
        Add<AccountSignInExpiredPanel>(UILevel.Default, static () => new AccountSignInExpiredPanelData(AccountType.Apple));
        Add<CommonUserEditNicknamePanel>(UILevel.Default, static () => new CommonUserEditNickNamePanelData());
    }
}
