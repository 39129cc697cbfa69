namespace Zanth;

/// <summary>One row of the settings.</summary>
public sealed class SettingItem : Component
{
    public SetType setType;

    /// <summary>Only shows: the whole row is what the player presses.</summary>
    [Optional]
    public Toggle? toggle;
}
