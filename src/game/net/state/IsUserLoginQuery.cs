namespace Tovak.Common;

/// <summary>Whether the player is logged in, which most requests need.</summary>
public sealed class IsUserLoginQuery : AbstractQuery<bool>
{
    protected override bool OnDo() => this.GetModel<UserModel>().isLogin;
}
