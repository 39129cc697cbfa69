/// <summary>The adapter for the sign-in that yields only a token. It receives one result as JSON and turns it into account events.</summary>
public sealed class IOSLoginObject : Component, ICanSendEvent, ICanGetModel
{
    /// <summary>A result without a code is a failure.</summary>
    public sealed class appleLoginResult
    {
        public string? code,
            user,
            token,
            reason;
    }

    public static IOSLoginObject Create() => new SceneObject(nameof(IOSLoginObject)).Add<IOSLoginObject>();

    public void Login() => Log.Info("IOSLoginObject.Login");

    public void OnLoginComplete(string json)
    {
        JsonUtils_Zanth.FormJson_Zanth<appleLoginResult>(json, out var result);
        if (string.IsNullOrEmpty(result?.code))
        {
            this.SendEvent(new AccountSignInEndEvent(AccountType.Apple, AccountSignResult.Fail, IsChangeAccount: false));
            new SDKLoginAuthorizationResult { loginaccounttype = WebCommonController.GetThLoginType(AccountType.Apple) }.Track();
        }
        else if (!string.IsNullOrEmpty(result.token))
        {
            this.GetModel<UserModel>().AppleLoginToken.Value = result.token;
            this.SendEvent(new WebAccountBindEvent(AccountType.Apple, result.token));
        }
        Object.SetActive(false);
    }
}
