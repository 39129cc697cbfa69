namespace Zanth;

/// <summary>One row of the settings.</summary>
public sealed class SettingItem : Component
{
    public SetType setType;

    /// <summary>The row's switch. It only displays the state; the whole row takes the tap.</summary>
    [Optional]
    public Toggle? toggle;
}
