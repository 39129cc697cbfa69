/*
 * Tests the application's own architecture: its automatic start, the wipe for another player with
 * ClearGame, and the storing of maps with cells as keys. GameWorld runs the game in its own
 * folders, and Restart starts it again on the same files, which shows what was really stored.
 */
namespace Pelvane.Tests;

public class GameArchitectureTests
{
    [Fact]
    public void The_start_makes_the_application_object_and_enters_the_first_place()
    {
        var lines = new List<string>();
        void Keep(LogLine line) => lines.Add(line.Text);
        bool isShipped = false;
        // The function runs at every start and reads isShipped anew. The first start therefore
        // goes without AutoInit, and the restart, after the manifest is written, goes with it.
        using var game = new GameWorld(options => isShipped ? options with { AfterFirstScene = GameArchitecture.AutoInit } : options);
        game.ShipManifest();
        isShipped = true;
        // Listens only during the restart, so the lines of the first start do not count. Keep is a
        // named function so that the same listener can be removed again.
        Log.Written += Keep;
        game.Restart();
        Log.Written -= Keep;
        Assert.Equal(
            ["GameArchitecture: initialized", "GameArchitecture: Game started"],
            lines.Where(static line => line.StartsWith("GameArchitecture"))
        );
        Assert.NotNull(ProcedureManager.Instance.CurrentState);
        Assert.Equal(0, game.Errors);
    }

    [Fact]
    public void Another_player_finds_nothing_of_the_last_one_but_a_backup_remains()
    {
        using var game = new GameWorld();
        var old = GameArchitecture.Interface.GetModel<UserModel>();
        var ads = ControllerManager.Instance.WebAdController;
        VibrateKit.IsVibrateOn.Value = false;
        Engine.Preferences.Set("wrenches", 12);
        var streak = new PlayerPrefsIntProperty("streak", 0) { Value = 3 };
        old.Sessionid.Value = "session";
        GameArchitecture.Interface.GetModel<TruckModel>().TruckAssetUrlDic[3] = "digest";
        GameArchitecture.Interface.GetModel<TruckModel>().Save();
        string picture = TruckRenderTexCaptureManager.PathOf(1);
        Directory.CreateDirectory(Path.GetDirectoryName(picture)!);
        File.WriteAllText(picture, "the last player's truck");
        // Four older backups and the one ClearGame makes are five, of which three may remain.
        for (int i = 1; i < 5; i++)
            File.WriteAllText(Path.Combine(Engine.Folders.Data, $"preferences-2025010{i}-000000.backup"), "old");

        GameArchitecture.Interface.ClearGame();

        Assert.NotSame(old, GameArchitecture.Interface.GetModel<UserModel>());
        Assert.NotSame(ads, ControllerManager.Instance.WebAdController);
        Assert.False(Engine.Preferences.Has("wrenches"));
        Assert.False(VibrateKit.IsVibrateOn.Value); // It belongs to the computer.
        Assert.Equal(0, streak.Value); // It is read again after the wipe.
        // Assigning the value it already has still writes the key, which the wipe had removed.
        streak.Value = 0;
        Assert.True(Engine.Preferences.Has("streak"));

        // The downloaded vehicles stay, and the pictures of the last player's do not.
        Assert.Equal("digest", GameArchitecture.Interface.GetModel<TruckModel>().TruckAssetUrlDic[3]);
        Assert.False(File.Exists(picture));

        string[] backups = Directory.GetFiles(Engine.Folders.Data, "*.backup");
        Assert.Equal(3, backups.Length);
        // The names carry their time with the largest unit first, so the greatest name is the
        // newest backup.
        string backup = backups.Max()!;
        // The backup must hold its values unsealed.
        Assert.DoesNotContain("sealed:", File.ReadAllText(backup));
        // The copy is made between stop and start, so the new run reads the backup as its
        // preferences and finds the 12 wrenches again.
        game.Restart(() => File.Copy(backup, Path.Combine(Engine.Folders.Data, "preferences"), overwrite: true));
        Assert.Equal(12, Engine.Preferences.GetInt("wrenches"));
    }

    [Fact]
    public void Stored_maps_may_have_cells_as_keys()
    {
        using var game = new GameWorld();
        var board = new Dictionary<Vector2Int, int> { [new(3, -7)] = 1 };
        string text = JsonUtils_Zanth.ToJson_Zanth(board);
        Assert.Equal("""{"(3, -7)":1}""", text);
        Assert.Equal(board, JsonUtils_Zanth.FormJson_Zanth<Dictionary<Vector2Int, int>>(text));
        // Keys without brackets are read too. Three numbers are no cell, and the form with an out
        // parameter then returns false instead of throwing.
        Assert.Equal(board, JsonUtils_Zanth.FormJson_Zanth<Dictionary<Vector2Int, int>>("""{"3,-7":1}"""));
        Assert.False(JsonUtils_Zanth.FormJson_Zanth<Dictionary<Vector2Int, int>>("""{"(1,2,3)":1}""", out _));
    }
}
