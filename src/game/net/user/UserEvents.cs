using Zanth;

namespace HostGameFramework.Runtime
{
    /// <summary>The player has turned a setting.</summary>
    public sealed record UserSettingChangeEvent(SetType changeType, bool changeValue);
}

/// <summary>The player has another name or picture.</summary>
public sealed record ChangeUserProfileEvent(string Nickname, int AvatarId);
