/*
 * Loads the player's switches, fills in missing ones with defaults and adapts those of players who
 * registered in older versions. OnInit calls LoadSettings only after it has set the test group and
 * the registration version, because the defaults and the migrations read them. Filled-in defaults
 * stay in memory until something calls SaveUserData, so until then each start works them out
 * again.
 */
namespace Zanth;

partial class UserModel
{
    /// <summary>The player's settings. After loading, it has an entry for every switch.</summary>
    public UserData userData = new();

    /// <summary>These flags record that the one-time migrations of older versions' settings have run.</summary>
    readonly PlayerPrefsBooleanProperty mIsInitializeLargeNum = new(DataKeyConst.INITIALIZE_LARGE_NUM, false);
    readonly PlayerPrefsBooleanProperty IsSetToggleToolbarCompatibilitide = new("_IsSetToggleToolbarCompatibilitide", false);

    public void SaveUserData() => GameStorageTool.SaveJson(DataKeyConst.USER_DATA, userData);

    Dictionary<SetType, bool> DefaultSettings() =>
        new()
        {
            [SetType.Ad] = true,
            [SetType.Sound] = true,
            [SetType.Draw3] = false,
            [SetType.MoveAndTime] = true,
            [SetType.RightHand] = true,
            [SetType.QuickPlay] = true,
            [SetType.AutoHint] = true,
            [SetType.LargerNum] = true,
            [SetType.Music] = true,
            [SetType.Vibration] = true,
            [SetType.ToggleToolbar] = true,
            [SetType.AntiAliasing] = true,
            [SetType.FrameRate] = IsStrongDevice(UserGroupConst.middleUserHighFrameRate),
            [SetType.RenderQuality] = IsStrongDevice(UserGroupConst.middleUserHighRenderQuality),
        };

    /// <summary>Whether high graphics settings are the default. Players in the test group get them on mid-range devices too.</summary>
    bool IsStrongDevice(string group) =>
        GameQuality.InstanceZanth.GetDevicePerformanceLevel()
        >= (
            UserGroupFunc.Instance.GetUserGroupDataById(group).Contains(playerGroup.Value)
                ? DevicePerformanceLevel.Middle
                : DevicePerformanceLevel.High
        );

    void LoadSettings()
    {
        userData = GameStorageTool.LoadJson(DataKeyConst.USER_DATA, userData);
        // Stored data may lack the dictionary. The new one is assigned to userData too, so the
        // changes below are part of what gets saved.
        var settings = userData.userSetData ??= [];
        // TryAdd keeps a stored choice and fills only the gaps.
        foreach (var (type, on) in DefaultSettings())
            settings.TryAdd(type, on);

        // A player registered in 1.0.4 gets the switch turned off once; one from 1.0.5 keeps it,
        // and the flag stays false.
        if (!mIsInitializeLargeNum.Value && !IsRegisteredSince("1.0.5"))
        {
            settings[SetType.LargerNum] = false;
            mIsInitializeLargeNum.Value = true;
            SaveUserData();
        }
        if (!IsSetToggleToolbarCompatibilitide.Value && !IsRegisteredSince("1.6.1"))
        {
            // This inverts the value, so a second run would undo it; the flag prevents that. The
            // defaults must be in place already, as reading a missing key throws. Without a stored
            // choice, true becomes false.
            settings[SetType.ToggleToolbar] = !settings[SetType.ToggleToolbar];
            IsSetToggleToolbarCompatibilitide.Value = true;
            SaveUserData();
        }
    }

    bool IsRegisteredSince(string version) => CommonQuery.instance.IsAVersionAboveOrEqualBVersionQuery(RegisterVersionCode.Value, version);
}
