using Zanth.Localization;
using Zanth.ResLoad;

namespace Zanth;

/// <summary>Provides the player's nickname and avatar for display.</summary>
public static class ProfileFunc
{
    static UserModel User => GameArchitecture.Interface.GetModel<UserModel>();

    public static string GetCurUserNickName() =>
        string.IsNullOrEmpty(User.UserNickName.Value) ? Localization_Zanth.GetString_Zanth("profile_player") : User.UserNickName.Value;

    public static int GetCurUserGameAvatarId() => User.UserAvatarid.Value;

    /// <summary>Returns an avatar's sprite, or a placeholder for an id that the game does not ship.</summary>
    public static Sprite GetProfileImage(int imgId)
    {
        string path = PathOf($"{imgId}");
        bool isShipped = ResLoad_Zanth.InstanceZanth.IsAssetBundleHaveTargetAsset(path, AssetBundleRes.CommonAb);
        return Engine.Assets.Load<Sprite>(isShipped ? path : PathOf("head_pic_temp"))!;
    }

    static string PathOf(string name) => $"common/UI/texture/user_profile/user_profile_{name}.png";
}
