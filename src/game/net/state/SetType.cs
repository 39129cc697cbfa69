namespace Zanth;

/// <summary>The player's settings, and entries of the settings menu that are no switches. The names are stored.</summary>
public enum SetType
{
    Unknown = -1,
    Ad = 1,
    Sound,
    Draw3,
    MoveAndTime,
    RightHand,
    QuickPlay,
    AutoHint,
    LargerNum,
    GameRule,
    Rate,
    Privacy,
    Music,
    Vibration,
    Ump,
    FrameRate,
    ToggleToolbar,
    Language,
    Theme,
    RenderQuality,
    AntiAliasing,
}

/// <summary>The saved on/off state of each setting.</summary>
public sealed class UserData
{
    public Dictionary<SetType, bool> userSetData = [];
}
