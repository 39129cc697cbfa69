/*
 * Checks that preferences survive restarts, unreadable records, a locked store and a damaged store
 * file. Values are written through the property classes, GameStorageTool or Engine.Preferences
 * directly, then read back, often after game.Restart so that they come from the disk.
 * Engine.Preferences.Damage tells how a bad record was handled: Restored when a good copy replaced
 * it, Reset when the default did. A good copy exists only after KeepGoodCopy, so the tests that
 * expect Restored call it before they do any harm.
 */
using Microsoft.Data.Sqlite;

namespace Pelvane.Tests;

public class StorageTests
{
    sealed class Progress
    {
        public int Level = 1;
        public string Name = "new";
    }

    [Fact]
    public void Stored_properties_read_once_and_write_every_change()
    {
        using var game = new GameWorld();
        var coins = new PlayerPrefsIntProperty("coins", 5);
        Assert.Equal(5, coins.Value);
        // Reading gives the default without storing it.
        Assert.False(Engine.Preferences.Has("coins"));
        coins.Value = 5; // the first assignment counts
        Assert.True(Engine.Preferences.Has("coins"));

        // 1L << 40 is 1,099,511,627,776, which does not fit in 32 bits, so storing it as an int
        // would show.
        new PlayerPrefsLongProperty("best", -1).Value = 1L << 40;
        new PlayerPrefsFloatProperty("volume", 1).Value = .1f;
        new PlayerPrefsBooleanProperty("music", true).Value = false;
        // The blank at the end of the key and the letter outside ASCII must both come back
        // unchanged.
        new PlayerPrefsStringProperty("name ", "").Value = "Zoë";
        // The defaults passed after the restart differ from the written values, so a value that
        // was lost cannot pass for a stored one.
        game.Restart();
        Assert.Equal(
            (5, 1L << 40, .1f, false, "Zoë"),
            (
                new PlayerPrefsIntProperty("coins", 0).Value,
                new PlayerPrefsLongProperty("best", 0).Value,
                new PlayerPrefsFloatProperty("volume", 0).Value,
                new PlayerPrefsBooleanProperty("music", true).Value,
                new PlayerPrefsStringProperty("name ", "").Value
            )
        );
    }

    /// <summary>
    /// The default is true, so the false results for 0 and 2 show that the stored number decides,
    /// and that being other than zero is not enough.
    /// </summary>
    [Theory]
    [InlineData(1, true), InlineData(0, false), InlineData(2, false)]
    public void Only_one_is_true(int stored, bool read)
    {
        using var game = new GameWorld();
        Engine.Preferences.Set("flag", stored);
        Assert.Equal(read, GameStorageTool.LoadBool("flag", true));
    }

    [Fact]
    public void A_record_that_cannot_be_read_is_set_aside_and_its_default_used()
    {
        using var game = new GameWorld();
        // The JSON breaks off inside a property name, and the text below is no whole number; each
        // must be caught by its own reader.
        Engine.Preferences.Set("progress", "{\"Level\":7,\"Na");
        Engine.Preferences.Set("best", "12x");

        var otherwise = new Progress();
        Assert.Same(otherwise, GameStorageTool.LoadJson("progress", otherwise));
        Assert.Equal(3, new PlayerPrefsLongProperty("best", 3).Value);
        // This writes over the damaged key, so the old text must already have been moved to
        // "progress.damaged" by the load.
        GameStorageTool.SaveJson("progress", otherwise);

        Assert.Equal("{\"Level\":7,\"Na", GameStorageTool.LoadString("progress.damaged", ""));
        Assert.Equal("12x", GameStorageTool.LoadString("best.damaged", ""));
        Assert.Equal(2, game.Errors);
        // The default here has level 9, so the 1 can only come from the record saved above.
        Assert.Equal(1, GameStorageTool.LoadJson("progress", new Progress { Level = 9 }).Level);
    }

    [Fact]
    public void A_stored_null_is_damage_only_where_a_record_is_expected()
    {
        using var game = new GameWorld();
        GameStorageTool.SaveJson<Progress?>("progress", null);
        // The nullable mark does not exist at run time, so this call and the one two lines below
        // differ only in their default: null is an answer here and damage there.
        Assert.Null(GameStorageTool.LoadJson<Progress?>("progress", null));
        Assert.Equal(PreferenceDamage.None, Engine.Preferences.Damage);
        Assert.NotNull(GameStorageTool.LoadJson("progress", new Progress()));
        Assert.Equal(PreferenceDamage.Reset, Engine.Preferences.Damage);

        // A null in one field does not cost the whole record: curBgId falls back to "1" while
        // curCardBackId keeps its stored "4".
        Engine.Preferences.Set("theme", """{"curBgId":null,"curCardBackId":"4"}""");
        var theme = GameStorageTool.LoadJson("theme", new UserThemeData());
        Assert.Equal(("1", "4"), (theme.curBgId, theme.curCardBackId));
    }

    /// <summary>
    /// The null stands in turn for a dictionary, a list and a list entry. Nested nulls pass through
    /// JSON reading without an error, so they have to be looked for.
    /// </summary>
    [Theory]
    [InlineData("""{"2":null}""", """{"1":{}}""")]
    [InlineData("""{"1":{"refit":null}}""", """{"1":{"refit":["a"]}}""")]
    [InlineData("""{"1":{"refit":["a",null]}}""", """{"1":{"refit":["a"]}}""")]
    public void A_null_in_a_list_or_dictionary_is_replaced_by_the_good_copy(string stored, string good)
    {
        using var game = new GameWorld();
        Engine.Preferences.Set("vehicles", good);
        // The good copy is taken before the bad value is set; otherwise the bad value would be the
        // one that is kept.
        Engine.Preferences.KeepGoodCopy();
        game.Restart();
        Engine.Preferences.Set("vehicles", stored);
        var vehicles = GameStorageTool.LoadJson<Dictionary<string, Dictionary<string, List<string>>>>("vehicles", []);
        // Compared as JSON because dictionaries and lists are equal only by reference.
        Assert.Equal(good, JsonUtils_Zanth.ToJson_Zanth(vehicles));
        Assert.Equal(PreferenceDamage.Restored, Engine.Preferences.Damage);
    }

    /// <summary>
    /// A null or an empty string stands where an object belongs: for the vehicle, for its
    /// dictionary of steps, or for a single step.
    /// </summary>
    [Theory]
    [InlineData("""{"1":{"truckPerStepDatasDic":null}}""")]
    [InlineData("""{"1":{"truckPerStepDatasDic":{"1":null}}}""")]
    [InlineData("""{"1":{"truckPerStepDatasDic":""}}""")]
    [InlineData("""{"1":{"truckPerStepDatasDic":{"1":""}}}""")]
    [InlineData("""{"1":""}""")]
    public void A_vehicle_without_its_steps_is_replaced_by_the_good_copy(string stored)
    {
        using var game = new GameWorld();
        // The good copy has a null completeTime, so a null in that field must not count as damage,
        // or this copy would be rejected too.
        Engine.Preferences.Set("vehicles", """{"1":{"truckPerStepDatasDic":{"1":{}},"completeTime":null}}""");
        Engine.Preferences.KeepGoodCopy();
        game.Restart();
        Engine.Preferences.Set("vehicles", stored);
        var vehicles = GameStorageTool.LoadJson<OrderedDictionary<int, TruckPerVehicleData>>("vehicles", []);
        Assert.Single(vehicles[1].truckPerStepDatasDic);
        Assert.Equal(PreferenceDamage.Restored, Engine.Preferences.Damage);
    }

    [Fact]
    public void Another_program_that_locks_the_store_only_delays_the_saving()
    {
        using var game = new GameWorld();
        Engine.Preferences.Set("coins", 1);
        Engine.Preferences.Flush();
        // Without pooling, disposing the connection really closes the file; a pooled one could
        // keep hold of it.
        using (var other = new SqliteConnection($"Data Source={StoreFile};Pooling=False"))
        {
            other.Open();
            // BeginTransaction takes SQLite's write lock at once, even though nothing is written.
            // It is released by rollback at the end of the block.
            using var transaction = other.BeginTransaction();
            Engine.Preferences.Set("coins", 2);
            Engine.Preferences.Flush();
            Assert.True(Engine.Preferences.IsFailing);
        }
        // No new value is set before this flush, so the 2 from the failed one must still have been
        // waiting.
        Engine.Preferences.Flush();
        Assert.False(Engine.Preferences.IsFailing);
        game.Restart();
        Assert.Equal(2, Engine.Preferences.GetInt("coins"));
    }

    [Fact]
    public void A_store_that_was_cut_short_beside_its_log_is_replaced_by_the_good_copy()
    {
        using var game = new GameWorld();
        // 2000 values of 50 letters make at least 100,000 bytes, so cutting the file in half is
        // sure to lose data.
        for (int i = 0; i < 2000; i++)
            Engine.Preferences.Set($"key {i:0000}", new string('x', 50));
        Engine.Preferences.KeepGoodCopy();
        game.Restart();
        // Written after the good copy and the restart, so that the log holds something newer than
        // the store.
        Engine.Preferences.Set("late", "1");
        Engine.Preferences.Flush();
        // The log is deleted when the game closes, so both files are kept as a killed game leaves them.
        byte[] log = ReadShared(StoreFile + "-wal"),
            store = ReadShared(StoreFile);
        // The callback runs while the game is closed, so the next start finds half a store beside
        // a whole log.
        game.Restart(() =>
        {
            File.WriteAllBytes(StoreFile, store[..(store.Length / 2)]);
            File.WriteAllBytes(StoreFile + "-wal", log);
        });
        Assert.Equal(PreferenceDamage.Restored, Engine.Preferences.Damage);
        Assert.Equal(new string('x', 50), Engine.Preferences.GetText("key 1999"));

        static byte[] ReadShared(string file)
        {
            // The game still has these files open for writing, and on Windows a reader that does
            // not share writing is refused.
            using var open = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            var bytes = new byte[open.Length];
            open.ReadExactly(bytes);
            return bytes;
        }
    }

    /// <summary>
    /// Worked out at each use from the folder Engine reports, so it is only meaningful while a game
    /// runs.
    /// </summary>
    static string StoreFile => Path.Combine(Engine.Folders.Data, "preferences");

    /// <summary>
    /// Zeros at 0 wipe out the SQLite header, after which nothing at all need be readable. At
    /// 40,000 the header survives, so at least one entry must be carried over.
    /// </summary>
    [Theory]
    [InlineData(0, 0), InlineData(40_000, 1)]
    public void A_damaged_store_is_set_aside_with_what_can_be_read_carried_over(int at, int least)
    {
        using var game = new GameWorld();
        for (int i = 0; i < 2000; i++)
            Engine.Preferences.Set($"key {i:0000}", new string('x', 50));
        game.Restart(() =>
        {
            using var file = File.OpenWrite(StoreFile);
            file.Position = at;
            file.Write(new byte[20_000]);
        });
        Assert.Single(Directory.GetFiles(Engine.Folders.Data, "preferences.damaged*"));
        int kept = Engine.Preferences.Keys.Count;
        // The upper limit of 1999 demands that something was lost, which proves that the damage
        // really hit entries.
        Assert.InRange(kept, least, 1999);
        // A second start must find the rebuilt store in order, with the same count and no error.
        game.Restart();
        Assert.Equal((kept, 0), (Engine.Preferences.Keys.Count, game.Errors));
    }
}
