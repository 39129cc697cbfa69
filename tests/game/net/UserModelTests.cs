/*
 * Checks what the user model keeps from one start of the game to the next: first launch, settings,
 * sign-in data and the keys they are stored under. A GameWorld supplies the preferences, the
 * folders and a clock that tests can move. Most tests write a value, call game.Restart and read it
 * back, and the action passed to Restart changes the clock or the files in between. Old saves are
 * imitated by writing to Engine.Preferences before the model is first read.
 */
namespace Pelvane.Tests;

public class UserModelTests
{
    /// <summary>
    /// Fetched at each use, so that a test reads the model of the current start after game.Restart
    /// and not one it got hold of earlier.
    /// </summary>
    static UserModel User => GameArchitecture.Interface.GetModel<UserModel>();

    [Fact]
    public void The_first_start_is_remembered()
    {
        using var game = new GameWorld();
        long born = User.firstLaunchTime.Value;
        Assert.Equal((1, AppConfig_Zanth.ClientVersion), (User.launchGameNum.Value, User.RegisterVersionCode.Value));
        Assert.InRange(User.playerGroup.Value, 1, 12);
        Assert.True(UserDataQueryController.instance.IsFirstDay());
        // Time passes once with the restart and once while the game runs. The launch count goes
        // from 1 to 2, but the stored first launch must stay as it was, because the first day is
        // judged by it.
        game.Restart(() => game.Time.Pass(90000));
        game.Time.Pass(90000);
        Assert.Equal(
            (2, born, false),
            (User.launchGameNum.Value, User.firstLaunchTime.Value, UserDataQueryController.instance.IsFirstDay())
        );
    }

    [Fact]
    public void A_first_start_while_the_clock_was_a_year_ahead_does_not_make_every_day_the_first()
    {
        using var game = new GameWorld();
        Assert.Equal(1, User.launchGameNum.Value);
        // The stored first launch now lies a year in the future. A plain difference from now would
        // be negative and stay below one day for that whole year, so IsFirstDay has to deal with
        // such a value.
        game.Restart(() => game.Time.UtcNow -= TimeSpan.FromDays(365));
        Assert.Equal(2, User.launchGameNum.Value);
        game.Time.Pass(90000);
        Assert.False(UserDataQueryController.instance.IsFirstDay());
    }

    /// <summary>Settings saved by older versions get their missing entries, and each migration runs once.</summary>
    [Theory]
    [InlineData("1.0.4", false, false)]
    [InlineData("1.0.5", true, false)]
    [InlineData("1.6.0", true, false)]
    [InlineData("1.6.1", true, true)]
    [InlineData("1.6.10", true, true)]
    public void Older_settings_are_brought_up_to_date_once(string registered, bool largerNumber, bool toolbar)
    {
        using var game = new GameWorld();
        // A stored launch count makes this a returning player, whose settings are to be migrated
        // and not set up as on a first start.
        Engine.Preferences.Set(DataKeyConst.USER_LAUNCH_GAME_NUM, 5);
        Engine.Preferences.Set(DataKeyConst.USER_REGISTER_VERSION_CODE, registered);
        // Only two entries are stored. LargerNum is true here but survives only from 1.0.5 on: a
        // player registered with 1.0.4 gets false. The toolbar entry is missing and becomes true
        // from 1.6.1 on, 1.6.10 included. Sound keeps the player's choice, and FrameRate is filled
        // in as true for all of them.
        Engine.Preferences.Set(DataKeyConst.USER_DATA, """{"userSetData":{"LargerNum":true,"Sound":false}}""");
        // The second pass reads the settings after a restart, so what the first start made of them
        // has to last.
        for (int start = 0; start < 2; start++)
        {
            var settings = User.userData.userSetData;
            Assert.Equal(
                (largerNumber, toolbar, false, true),
                (settings[SetType.LargerNum], settings[SetType.ToggleToolbar], settings[SetType.Sound], settings[SetType.FrameRate])
            );
            game.Restart();
        }
    }

    [Fact]
    public void A_setting_acts_and_lasts()
    {
        using var game = new GameWorld();
        var heard = NetWorld.Heard<UserSettingChangeEvent>();
        // The call names no new state, it flips the present one, so sound goes from on to off. The
        // event, the audio settings and the stored data must all follow.
        UserDataController.instance.ChangeSetState(SetType.Sound);
        Assert.Equal([new(SetType.Sound, false)], heard);
        Assert.False(Tovak.Framework.Audio.AudioKit.Settings.IsSoundOn.Value);
        game.Restart();
        Assert.False(User.userData.userSetData[SetType.Sound]);
    }

    [Fact]
    public void What_signs_the_player_in_is_stored_so_that_others_cannot_read_it()
    {
        using var game = new GameWorld();
        // A session stored as plain text must still be readable, or players with such data would
        // lose their login.
        Engine.Preferences.Set(StorageKeys_Zanth.UserSessionId, "plain from before");
        Assert.Equal("plain from before", User.Sessionid.Value);
        User.Sessionid.Value = "session";
        User.FacebookMyInfo = new() { Nick = "June", Receipt = "receipt" };
        User.SaveFacebookMyInfo();
        game.Restart();
        Assert.Equal(("session", "June", "receipt"), (User.Sessionid.Value, User.FacebookMyInfo.Nick, User.FacebookMyInfo.Receipt));
        // The search looks for the values set above in each stored text. It is case-sensitive, so
        // a field name such as Receipt does not count as a find.
        Assert.DoesNotContain(
            Engine.Preferences.Keys,
            static key => Engine.Preferences.GetText(key) is var text && (text.Contains("session") || text.Contains("receipt\""))
        );

        // Without the key file the stored session cannot be read back. The model must then start
        // without a session instead of failing.
        game.Restart(() => File.Delete(Directory.GetFiles(Engine.Folders.Data, "credentials.key").Single()));
        Assert.Equal("", User.Sessionid.Value);
    }

    [Fact]
    public void Keys_of_stored_data_are_told_apart()
    {
        // Two constants with one value would make two kinds of data overwrite each other in the
        // store. The fields are read by reflection, so a new constant is covered without a change
        // here, but a field that is not a string would break the cast.
        string[] keys =
        [
            .. new[] { typeof(DataKeyConst), typeof(StorageKeys_Zanth) }
                .SelectMany(static table => table.GetFields())
                // These names of the one table lead to values of the other.
                .Where(static key => key.DeclaringType != typeof(StorageKeys_Zanth) || !key.Name.StartsWith("TaiChiTroasCache0_"))
                .Select(static key => (string)key.GetValue(null)!),
        ];
        Assert.Equal(keys.Length, keys.Distinct().Count());
    }
}
