namespace Zanth.Common;

partial class Platform
{
    /// <summary>Starts the sign-in that comes with a profile. It waits for the player's consent.</summary>
    public void InitFacebookSdk(Action<bool>? callback)
    {
        Log.Info("Platform.InitFacebookSdk");
        Sdk.Facebook.FacebookSDK.Instance.Init(callback);
    }

    /// <summary>Runs the sign-in that yields only a token, and delivers its result to an <see cref="IOSLoginObject"/>.</summary>
    public void AppleLogin() => StartRoutine(IdentitySignInPanel.Ask(AccountType.Apple, DeliverSignIn));

    static void DeliverSignIn(IdentityToken? token)
    {
        IOSLoginObject.appleLoginResult result =
            token == null
                ? new() { reason = "cancelled" }
                : new()
                {
                    code = "ok",
                    user = token.UserId,
                    token = token.TokenString,
                };
        var receiver = IOSLoginObject.Create();
        receiver.Login();
        receiver.OnLoginComplete(JsonUtils_Zanth.ToJson_Zanth(result));
        receiver.Object.Destroy();
    }
}
