/*
 * Fills a folder with the configs and the one binary file that a test server serves. Write is the
 * entry point: it passes anonymous objects to Save, which turns each into a JSON file below
 * "config". Deals and Pass are public so that tests can compare what the server deals with the
 * pool that was written.
 */
using System.Text.Json;

namespace Pelvane.Tests;

/// <summary>Writes a minimal content folder with the files that the server reads.</summary>
public static class SampleContent
{
    /// <summary>
    /// These are 52 different characters, one for each card, so a shuffled copy is a full deck
    /// without duplicates.
    /// </summary>
    const string Cards = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnop";

    /// <summary>The pool holds forty deals for each pass value.</summary>
    public static readonly string[] Deals =
    [
        .. Enumerable
            .Range(0, 400)
            .Select(static seed =>
            {
                // The index serves as the seed, so deal number 7 is the same in every test and can
                // be found again by its text.
                var cards = Cards.ToCharArray();
                new Random(seed).Shuffle(cards);
                return new string(cards);
            }),
    ];

    /// <summary>
    /// Takes a deal from the pool. Integer division puts indexes 0 to 39 at pass 1, 40 to 79 at
    /// pass 2 and 360 to 399 at pass 10.
    /// </summary>
    public static int Pass(string deal) => 1 + Array.IndexOf(Deals, deal) / 40;

    public static void Write(string folder)
    {
        // The versions listed here differ from those inside the files: dynamicLevel is 1.0.0 here
        // and 1.0.2 in its own file. That lets a test tell which of the two it was given.
        Save(
            folder,
            "configVersion",
            new
            {
                version = "1.0.0",
                host = "",
                cdnhost = "",
                levelBaseUrl = "",
                commonBaseUrl = "",
                timestamp = 1700000000,
                configGroup = new { },
                klondikeLevels = new { dynamicLevel = "1.0.0", TruckSequence_B = "1.0.0" },
                common = new { photo = "1.0.0" },
            }
        );
        // The difficulties run parallel to the deals, and their whole part equals Pass. Index 83
        // gets 1 + 2 + 3 * 0.1 = 3.3.
        Save(
            folder,
            "dynamicLevel",
            new
            {
                version = "1.0.2",
                data = Deals,
                extra = new { DegreeDifficulty = Deals.Select((_, i) => 1 + i / 40 + i % 5 * 0.1) },
            }
        );
        Save(folder, "TruckSequence_B", new { version = "1.0.1" });
        Save(folder, "common/photo", new { version = "1.0.3" });
        Save(
            folder,
            "DynamicParam",
            new
            {
                version = "1.0.0",
                data = new Dictionary<string, object>
                {
                    ["1"] = new
                    {
                        id = "1",
                        needSetDifficultyDealCount = 2,
                        timeToDifficulty = new[] { "0_120_50", "121_240_30", "241_99999_10" },
                        passLevelCountRange = new[] { "1_99999_5" },
                        loseCountToDelta = new[] { new[] { "0_0_1", "1_1_0", "2_9_-1" } },
                        comboCountRange = new[] { "1_99999_5" },
                        comboCountToDelta = new[] { new[] { "0_4_-1", "5_9_0", "10_99_1" } },
                        sevenReturnDelta = -2,
                        newDayFirstDelta = -1,
                        superHardDealCount = 20,
                        superHardInterval = 9,
                        superHardAdd = 2,
                        superHardToSimpleRate = 60,
                        superSimpleReduce = -3,
                        userGroup = new[] { 1, 2, 3 },
                    },
                },
            }
        );
        // The cast keeps the low eight bits, so the pattern repeats after 256 bytes and the last
        // value, 999, is stored as 231.
        File.WriteAllBytes(Path.Combine(folder, "truck.ab"), [.. Enumerable.Range(0, 1000).Select(static i => (byte)i)]);
    }

    static void Save(string folder, string name, object config)
    {
        // A name may contain a folder, as "common/photo" does, so the directory is taken from the
        // finished path and not from the folder argument.
        string file = Path.Combine(folder, "config", name + ".json");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, JsonSerializer.Serialize(config));
    }
}
