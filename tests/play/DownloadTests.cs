/*
 * Plays the download of the third vehicle's bundle against a server that runs on its own copy of
 * the content. StartServer makes that copy and must come first, since StartAfter reads the
 * vehicles' steps from it to write a profile before the game starts. One test has the server spoil
 * several requests and follows the retries; the other changes the bundle while the game runs. Both
 * tell how far the game is by counting events in its analytics log.
 */
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Pelvane.Server;

namespace Pelvane.Tests;

/// <summary>These tests download the third vehicle's real bundle from the real server.</summary>
public sealed class DownloadTests : PlayerTests
{
    const string Bundle = "downloads/truckasset/truck_3.ab",
        Ended = "TruckDownloadcompleted",
        Failed = "TruckDownloadErrorTAEvent";

    string Content => Path.Combine(data, "content");
    /// <summary>
    /// Table and Served read the disk anew at each use, so after Rebuild they give the changed
    /// content.
    /// </summary>
    JObject Table => JObject.Parse(File.ReadAllText(Path.Combine(Content, "config", "TruckRegion.json")));
    byte[] Served => File.ReadAllBytes(Path.Combine(Content, Bundle));

    /// <summary>
    /// Single throws unless exactly one file of that name lies below the data folder's files.
    /// </summary>
    byte[] Stored(string name) =>
        File.ReadAllBytes(Directory.GetFiles(Path.Combine(data, "files"), name, SearchOption.AllDirectories).Single());

    [Fact]
    public async Task It_arrives_after_a_damaged_file_and_a_cut_line_and_drives_in()
    {
        await using var server = StartServer();
        // Rounds 40% up to a whole byte: of 1001 bytes, (40040 + 99) / 100 gives 401, which is
        // 40.06%, while 400 would be 39.96%.
        int cut = (Served.Length * 40 + 99) / 100; // one byte less would show 39%
        // The troubles are set before the game starts, since the hall tries the download by itself
        // and must already meet one.
        await Trouble(server, "digest");
        await Trouble(server, "cut", amount: cut);
        await Trouble(server, "missing", times: 2);
        using var game = StartAfter(server, 4, 5, 6, 1, 2);

        Await(game, Failed, times: 1); // the hall's own attempt
        game.Press("ctn_newVehicle");
        game.Do("wait text btn_newVehicleContainer/text_progress 40%");
        game.Press("CommonNoNetWorkPanel/btn_ok");
        Assert.Equal(Served[..cut], Stored("truck_3.ab.temp"));

        game.Press("ctn_newVehicle");
        Await(game, Ended, times: 1);
        game.Press("ctn_newVehicle");
        game.Press("btn_doIt");
        game.Press("StoryPanel/btn_skip");
        game.Do("wait ready refitBtn 60", "expect text text_truckName Thistle", "expect errors 0");
    }

    [Fact]
    public async Task A_rebuilt_one_comes_once_into_the_running_game()
    {
        await using var server = StartServer();
        using var game = StartAfter(server, 4, 5, 6, 1, 2, 3);
        Await(game, Ended, times: 1);
        game.Do("wait ready refitBtnNew 60");

        Rebuild();
        game.Do("tap refitBtnNew"); // who has finished everything asks the server for news with it
        Await(game, Ended, times: 2);
        game.Do(
            "wait ready refitBtnNew 60",
            "go table",
            "wait panel MainPanel 60",
            "go hall",
            "wait ready refitBtnNew 60",
            "wait 3",
            "expect object Entity/drive",
            "expect errors 0"
        );
        Assert.Equal(Served, Stored("truck_3.ab"));
        // The log keeps both downloads, so a third start caused by going to the table and back
        // would show here.
        Assert.Equal(2, Reported("TruckDownloadStart"));
    }

    /// <summary>Changes one byte of the served bundle and updates its digest, as a new content build would.</summary>
    void Rebuild()
    {
        var (bundle, table) = (Served, Table);
        // A tab in place of a space keeps the length and the meaning of the JSON but changes the
        // digest. If the text were absent, the index -1 would throw.
        bundle[bundle.AsSpan().IndexOf(" \"stepIconName\""u8)] = (byte)'\t';
        File.WriteAllBytes(Path.Combine(Content, Bundle), bundle);
        (table["edition"], table["data"]!["3"]!["abMD5"]) = ("rebuilt", Convert.ToHexStringLower(MD5.HashData(bundle)));
        File.WriteAllText(Path.Combine(Content, "config", "TruckRegion.json"), table.ToString());
    }

    /// <summary>Starts a server on a copy of the content, so that a test may change its files.</summary>
    GameServer StartServer()
    {
        string built = Path.Combine(AppContext.BaseDirectory, "content");
        foreach (
            string file in ((string[])["config", "downloads"]).SelectMany(folder =>
                Directory.GetFiles(Path.Combine(built, folder), "*", SearchOption.AllDirectories)
            )
        )
        {
            var copy = new FileInfo(Path.Combine(Content, Path.GetRelativePath(built, file)));
            copy.Directory!.Create();
            File.Copy(file, copy.FullName);
        }
        return GameServer.Start(
            new()
            {
                Data = Path.Combine(data, "server"),
                Content = Content,
                DeveloperKey = Troubles.DeveloperKey,
            }
        );
    }

    static Task Trouble(GameServer server, string kind, int amount = 0, int times = 1) =>
        server.Trouble(kind, "/static/" + Bundle, amount, times);

    /// <summary>Starts the game with a profile in which the given vehicles are finished; the last stands in the hall.</summary>
    RunningGame StartAfter(GameServer server, params int[] finished)
    {
        // Marks each step of the finished vehicles as done. The groups of truckstep are flattened,
        // so [[1,2],[3]] gives the keys 1, 2 and 3; a step listed twice would throw.
        var vehicles = finished.ToDictionary(
            static id => id,
            id => new
            {
                truckId = id,
                needEnterTruck = false,
                truckPerStepDatasDic = Table["data"]![$"{id}"]!["truckstep"]!
                    .SelectMany(static group => group.Values<int>())
                    .ToDictionary(
                        static step => step,
                        step => new
                        {
                            truckId = id,
                            buildId = step,
                            isUiAnimFinished = true,
                        }
                    ),
            }
        );
        // The profile must be on disk before the game opens it. Without pooling, disposing the
        // connection really closes the file.
        using (var store = new SqliteConnection($"Data Source={Path.Combine(data, "preferences.db")};Pooling=False"))
        {
            store.Open();
            using var write = store.CreateCommand();
            write.CommandText =
                "CREATE TABLE preference (key TEXT PRIMARY KEY, value TEXT NOT NULL); INSERT INTO preference VALUES ('TruckModel.TruckPerVehicleDatasDic', $vehicles)";
            write.Parameters.AddWithValue("$vehicles", JsonConvert.SerializeObject(vehicles));
            write.ExecuteNonQuery();
        }
        var game = new RunningGame(data, server.Address.ToString());
        game.Do("speed 10");
        game.Press("CommonAgreePrivacyPanel/btn_accept");
        return game;
    }

    /// <summary>
    /// The closing quote keeps a longer event name with the same beginning from being counted.
    /// </summary>
    int Reported(string name) => File.ReadLines(Path.Combine(data, "analytics.log")).Count(line => line.Contains($"\"event\":\"{name}\""));

    void Await(RunningGame game, string name, int times)
    {
        // Gives up after 200 waits of 0.5, 100 seconds in all. The count runs from the log's start
        // and must match exactly, so one event too many fails too.
        for (int waited = 0; waited < 200 && Reported(name) < times; waited++)
            game.Do("wait 0.5");
        Assert.Equal(times, Reported(name));
    }
}
