namespace HostGameFramework.Runtime
{
    /// <summary>The player has toggled a setting.</summary>
    public sealed record UserSettingChangeEvent(SetType changeType, bool changeValue);
}

/// <summary>The player's nickname or avatar has changed.</summary>
public sealed record ChangeUserProfileEvent(string Nickname, int AvatarId);
