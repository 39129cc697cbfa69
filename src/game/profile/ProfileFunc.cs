namespace Zanth;

/// <summary>
/// Provides players' avatars and the own nickname. An avatar is shipped with the game or downloaded from its configured URL; id -1 is the
/// picture of the bound sign-in.
/// </summary>
public sealed class ProfileFunc : MonoSingleton<ProfileFunc>, ICanGetModel
{
    public const int AccountAvatarId = -1;

    sealed record ThirdAvatarTex(string url, Texture avatarTex);

    /// <summary>The images that wait for each avatar's download. An image waits only for the avatar that it asked for last.</summary>
    readonly Dictionary<int, List<Image>> mProfileImgIdToImgMap = [];
    readonly Dictionary<int, Sprite> imgIdToProfileSpriteMap = [];
    ProfileImgConfig? mProfileImgConfig;
    ThirdAvatarTex? mFacebookAvatarTex;

    public static Sprite Placeholder => Engine.Assets.Load<Sprite>(PathOf("head_pic_temp"))!;

    UserModel User => this.GetModel<UserModel>();

    public override void OnSingletonInit() => RefreshConfigData();

    public void RefreshConfigData() => mProfileImgConfig = ConfigFunc.instance.LoadConfig<ProfileImgConfig>("ProfileImageConfig");

    /// <summary>Returns the chosen name, or "Player". The name of the sign-in is never shown to others, since it is half of what opens the account.</summary>
    public string GetCurUserNickName() =>
        User.UserNickName.Value != "" ? User.UserNickName.Value : Localization_Zanth.GetString_Zanth("profile_player");

    /// <summary>Has the server store the nickname and avatar, and then takes them over. A failure is told to the player.</summary>
    /// <param name="nickname">"" for a player who has not chosen any.</param>
    /// <param name="onStored">Is called after a success only.</param>
    public void StoreProfile(string nickname, int avatarId, Action onStored)
    {
        var command = new WebCommand("/v2/account/setnick", OnAnswer)
            .With("nick", nickname)
            .With("avatartype", GetCurAvatarType())
            .With("avatarid", avatarId)
            .With("changed", nickname == User.UserNickName.Value ? "avatar" : "nick");
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_normal);

        void OnAnswer(string text)
        {
            var reply = WebResult.Read<WebResult>(text);
            if (reply.code != WebResultCode.Success)
            {
                Log.Info("klondike: 保存用户信息nick avatarid失败");
                ErrorCodeHandleManager.Instance.HandleServerActiveError(reply.code, reply.reason);
                return;
            }
            if (avatarId != GetCurUserGameAvatarId())
                new ModifyAvatarTAEvent { modifyavatarid = avatarId }.Track();
            if (nickname != User.UserNickName.Value)
                new ChangeNicknameTAEvent().Track();
            UserDataController.instance.SetUserProfileData(nickname, avatarId);
            onStored();
        }
    }

    public int GetCurUserGameAvatarId() => User.UserAvatarid.Value;

    [Unused]
    public int GetCurUserType() => User.UserType.Value;

    public int GetCurAvatarType() => User.AvatarType;

    public string CheckUserInputText(string inputText) => Nicknames.Clean(inputText);

    public List<int> GetAllProfileId() => [.. mProfileImgConfig?.data.Keys.AsEnumerable() ?? []];

    public int GetRandomProfileId() => GetAllProfileId() is { Count: > 0 } ids ? ids[RandomUtility.GetRandom(ids.Count)] : 1;

    /// <summary>Returns the face of somebody whom the game makes up: this one, or its likeness if the player wears it himself.</summary>
    public int GetStrangersProfileId(int id) => id == GetCurUserGameAvatarId() ? Faces.LikenessOf(id) : id;

    /// <summary>Returns "" for an avatar that has no HTTP or HTTPS URL.</summary>
    public string GetProfileImgUrl(int imgId)
    {
        string url =
            imgId == AccountAvatarId
                ? GetCurrentUserBindInfoAvatarUrl(AccountType.Facebook)
                : mProfileImgConfig?.data.GetValueOrDefault(imgId)?.imgUrl ?? "";
        return Transfer.IsHttpUrl(url) ? url : "";
    }

    public string GetCurrentUserBindInfoAvatarUrl(AccountType bindType) => User.GetAccountAvatarUrl((int)bindType);

    /// <summary>Returns the avatar if it is downloaded or shipped, and the placeholder otherwise.</summary>
    public Sprite GetProfileImage(int imgId) =>
        imgIdToProfileSpriteMap.GetValueOrDefault(imgId) is { } sprite && sprite.Texture.IsAlive() ? sprite : GetShippedImage(imgId);

    public static Sprite GetShippedImage(int imgId)
    {
        string path = PathOf($"{imgId}");
        bool isShipped = ResLoad_Zanth.InstanceZanth.IsAssetBundleHaveTargetAsset(path, AssetBundleRes.CommonAb);
        return isShipped ? Engine.Assets.Load<Sprite>(path)! : Placeholder;
    }

    /// <summary>Shows one of the player's own avatars.</summary>
    public void SetProfileImage(int imgId, Image image)
    {
        StopWaiting(image);
        image.Object.Get<ProfileHud>()?.Cancel();
        string url = GetProfileImgUrl(imgId);
        if (url == "")
        {
            image.Sprite = GetShippedImage(imgId);
            return;
        }
        image.Sprite = Placeholder;
        mProfileImgIdToImgMap.TryAdd(imgId, []);
        mProfileImgIdToImgMap[imgId].Add(image);
        if (imgId < 0)
            StartRoutine(SetThirdPlatformAvatar(url, imgId));
        else
            LoadImageMgr_Zanth.InstanceZanth.LoadImage(url, SetTextureToImgSprite, index: imgId);
    }

    /// <summary>Shows any player's avatar. The URL counts only for an id below 0.</summary>
    public void SetProfileImage(int imgId, string? imgUrl, Image image)
    {
        StopWaiting(image);
        image.Object.GetOrAdd<ProfileHud>().Set(imgId, imgUrl);
    }

    public void SetTextureToImgSprite(Texture texture, int imgId)
    {
        if (!mProfileImgIdToImgMap.Remove(imgId, out var images))
            return;
        var sprite = imgIdToProfileSpriteMap[imgId] = new(texture);
        foreach (var image in images.Where(static image => image.IsAlive()))
            image.Sprite = sprite;
    }

    IEnumerator SetThirdPlatformAvatar(string url, int imgId)
    {
        if (mFacebookAvatarTex?.url != url)
            yield return LoadImageMgr_Zanth.InstanceZanth.TryLoadImage(url, texture => Keep(url, texture)); // Also while the server is away.
        // The account may have changed during the download.
        if (mFacebookAvatarTex?.url == url && url == GetProfileImgUrl(imgId))
            SetTextureToImgSprite(mFacebookAvatarTex.avatarTex, imgId);
    }

    void Keep(string url, Texture? texture)
    {
        if (texture != null)
            mFacebookAvatarTex = new(url, texture);
    }

    void StopWaiting(Image image)
    {
        foreach (var images in mProfileImgIdToImgMap.Values)
            images.RemoveAll(waiting => waiting == image || !waiting.IsAlive());
    }

    static string PathOf(string name) => $"common/UI/texture/user_profile/user_profile_{name}.png";
}
