// Takes over the account's name and picture, or gives it those of the player.
partial class WebCommonController
{
    /// <summary>
    /// A name is never emptied. So when an account has none, it is new to the progress that has come to it, or its server was restored from an
    /// old backup, and it gets the present name and picture. A switch of accounts has made new models before, so that nobody's name reaches
    /// another player's account.
    /// </summary>
    /// <param name="isOtherAccount">Whether the login has opened another account than the last one.</param>
    void ApplyProfile(LoginResult login, bool isOtherAccount)
    {
        var user = this.GetModel<UserModel>();
        if (!isOtherAccount && user.ProfileChanges != profileChangesBefore)
            return; // The player has chosen anew while the answer was on its way.
        user.AvatarType = login.avatartype;
        // Without a name, the first picture may have been chosen again on another computer.
        bool isMissing =
            login is { nick: "", avatarid: 0 } && (user.UserNickName.Value != "" || isOtherAccount && user.UserAvatarid.Value != 0);
        if (!isMissing)
        {
            user.UserNickName.Value = login.nick;
            user.UserAvatarid.Value = login.avatarid;
            return;
        }
        // The picture of a sign-in exists only where that is bound.
        if (user.UserAvatarid.Value < 0 && !user.IsAccountBind((int)AccountType.Facebook))
            user.UserAvatarid.Value = 0;
        Post(
            Report("/v2/account/setnick")
                .With("nick", user.UserNickName.Value)
                .With("avatartype", user.AvatarType)
                .With("avatarid", user.UserAvatarid.Value)
        );
    }
}
