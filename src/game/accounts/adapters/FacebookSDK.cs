using System.Text;

namespace Sdk.Facebook;

/// <summary>
/// The adapter for the sign-in that comes with a profile and proves itself with a receipt. The game's own identity service stands behind
/// it.
/// </summary>
public sealed class FacebookSDK : MonoSingleton_Zanth<FacebookSDK>
{
    const string logTag = "FacebookSDK";

    public delegate void OnLoginSuccess(bool isCancel, IdentityToken token);

    public delegate void OnLoginFailed(bool isCancel, string? errorInfo);

    IdentityToken? token;
    bool isInitialized;

    public static FacebookSDK Instance => InstanceZanth;

    /// <summary>Whether the service may be asked. It waits for the player's consent, or for a sign-in that the player starts.</summary>
    public bool IsInitialized() => isInitialized;

    /// <param name="callback">Gets whether the service has started. The game's own always does.</param>
    public void Init(Action<bool>? callback = null)
    {
        isInitialized = true;
        callback?.Invoke(true);
    }

    public bool IsLoggedIn() => token is { IsExpired: false };

    /// <summary>Calls exactly one of the two callbacks.</summary>
    public void Login(OnLoginSuccess success, OnLoginFailed failed)
    {
        LoginOut();
        Init();
        FbLogin(success, failed);
    }

    void FbLogin(OnLoginSuccess success, OnLoginFailed failed)
    {
        StartRoutine(IdentitySignInPanel.Ask(AccountType.Facebook, OnResult));

        void OnResult(IdentityToken? granted)
        {
            token = granted;
            Log.Info($"{logTag}: {(granted == null ? "cancelled" : $"signed in as {granted.UserId}")}");
            if (granted == null)
                failed(isCancel: true, errorInfo: null);
            else
                success(isCancel: false, granted);
        }
    }

    public void LoginOut() => token = null;

    /// <param name="callback">Is called once: with the profile and "", or with null and an error text.</param>
    public void GetMyInfo(Action<UserInfo?, string> callback)
    {
        if (!IsInitialized() || !IsLoggedIn())
        {
            callback(null, IsInitialized() ? "get facebook info not login" : "get facebook info sdk not init");
            return;
        }
        IdentityClient.GetProfile(
            token!,
            (json, error) =>
            {
                if (error != "")
                    callback(null, "get facebook info error = " + error);
                else if (json == "" || !JsonUtils_Zanth.FormJson_Zanth<FacebookUserInfo>(json, out var profile) || profile == null)
                    callback(null, "get facebook info the rawResult is null");
                else
                    callback(ToUserInfo(profile, json), "");
            }
        );
    }

    static UserInfo ToUserInfo(FacebookUserInfo profile, string json) =>
        new()
        {
            UserId = profile.id ?? "",
            Nick = profile.name ?? "",
            AvatarUrl = profile.picture?.data?.url ?? "",
            Receipt = Convert.ToBase64String(Encoding.UTF8.GetBytes(json)),
        };
}

public sealed record FacebookUserInfo(string? id, string? name, FacebookPicture? picture);

public sealed record FacebookPicture(FacebookPictureData? data);

public sealed record FacebookPictureData(int height, bool is_silhouette, string? url, int width);
