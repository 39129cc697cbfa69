using Zanth.Localization;
using Zanth.ResLoad;

namespace Zanth;

/// <summary>The player's name and face, as others are to see them.</summary>
public static class ProfileFunc
{
    static UserModel User => GameArchitecture.Interface.GetModel<UserModel>();

    public static string GetCurUserNickName() =>
        string.IsNullOrEmpty(User.UserNickName.Value) ? Localization_Zanth.GetString_Zanth("profile_player") : User.UserNickName.Value;

    public static int GetCurUserGameAvatarId() => User.UserAvatarid.Value;

    /// <summary>A plain head for a picture that did not come with the game.</summary>
    public static Sprite GetProfileImage(int imgId)
    {
        string path = PathOf($"{imgId}");
        bool isShipped = ResLoad_Zanth.InstanceZanth.IsAssetBundleHaveTargetAsset(path, AssetBundleRes.CommonAb);
        return Engine.Assets.Load<Sprite>(isShipped ? path : PathOf("head_pic_temp"))!;
    }

    static string PathOf(string name) => $"common/UI/texture/user_profile/user_profile_{name}.png";
}
