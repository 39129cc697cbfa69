using Microsoft.Data.Sqlite;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Tests that the player is told of damaged and unsaved progress, and gets the last good copy.</summary>
public class DamagedSaveTests
{
    static string Database => Path.Combine(Engine.Folders.Data, "preferences");

    /// <summary>Starts a game with some progress. It is offline, so that no cloud save can stand in for the good copy.</summary>
    static FeatureGame Start() => new(static () => HallGame.Work(truckId: 1, stepsLeft: 5), static game => game.Network.IsOffline = true);

    static void AssertToldOnce(FeatureGame game, string key)
    {
        game.RunUntilShown("CommonQuestionTipPanel");
        Assert.Equal(Localization_Zanth.GetString_Zanth(key), Words("CommonQuestionTipPanel/text_des"));
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.Restart();
        game.Run(2);
        Assert.False(Shows("CommonQuestionTipPanel"));
    }

    [Theory]
    [InlineData(.5), InlineData(0d), InlineData(null)]
    public void A_database_that_was_cut_short_or_is_gone_gives_way_to_the_last_good_copy(double? keptShare)
    {
        using var game = Start();
        int wrenches = Career.Wrenches;
        string file = Database;
        game.Restart(meanwhile: () =>
        {
            if (keptShare is { } share)
                File.WriteAllBytes(file, File.ReadAllBytes(file)[..(int)(new FileInfo(file).Length * share)]);
            else
                File.Delete(file);
        });
        Assert.Equal(wrenches, Career.Wrenches);
        AssertToldOnce(game, "save_restored");
        Assert.Equal(wrenches, Career.Wrenches);
    }

    [Fact]
    public void A_damaged_value_gives_way_to_its_last_good_copy()
    {
        using var game = Start();
        game.Restart();
        string vehicles = Engine.Preferences.GetText(DataKeyConst.TruckModelTruckPerVehicleDatasDic);
        Engine.Preferences.Set(DataKeyConst.TruckModelTruckPerVehicleDatasDic, "null");
        game.Frame();
        game.Kill();
        Assert.Equal(vehicles, Engine.Preferences.GetText(DataKeyConst.TruckModelTruckPerVehicleDatasDic));
        AssertToldOnce(game, "save_restored");
    }

    [Fact]
    public void Without_a_good_copy_the_player_is_told_of_the_loss()
    {
        using var game = Start();
        Engine.Preferences.Set("_GAME_BEST_SCORE", "lots");
        game.Restart();
        AssertToldOnce(game, "save_reset");
    }

    [Fact]
    public void A_wipe_takes_the_good_copy_with_it()
    {
        using var game = new GameWorld();
        Engine.Preferences.Set("name", "the previous player");
        Engine.Preferences.KeepGoodCopy();
        game.Restart();
        Assert.NotNull(Engine.Preferences.LastGood("name"));
        Engine.Preferences.DeleteAll();
        game.Restart();
        Assert.Null(Engine.Preferences.LastGood("name"));
    }

    [Fact]
    public void The_player_is_warned_while_saving_fails_and_nothing_is_lost_when_it_works_again()
    {
        using var game = Start();
        Execute("CREATE TRIGGER full BEFORE INSERT ON preference BEGIN SELECT RAISE(FAIL, 'disk full'); END");
        Career.Wrenches = 77;
        game.RunUntilShown("CommonTipPanel");
        Assert.Equal(Localization_Zanth.GetString_Zanth("save_failing"), Words("CommonTipPanel"));
        game.Escape();
        game.RunUntilReady("CommonQuitGameTipPanel/btn_yes");
        Assert.Equal(Localization_Zanth.GetString_Zanth("save_failing"), Words("CommonQuitGameTipPanel/words"));
        game.Escape();

        Execute("DROP TRIGGER full");
        game.Run(16);
        Assert.False(Shows("CommonTipPanel"));
        game.Kill();
        Assert.Equal(77, Career.Wrenches);
    }

    static void Execute(string sql)
    {
        using var connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = Database, Pooling = false }.ConnectionString
        );
        connection.Open();
        using var command = new SqliteCommand(sql, connection);
        command.ExecuteNonQuery();
    }
}
