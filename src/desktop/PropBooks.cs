using System.Text.Json;
using Tovak.Common;
using Zanth;
using Zanth.Common;

namespace Pelvane.Desktop;

/// <summary>
/// The robot's books of all that the player gains and spends, by prop and source. They are stored in the transaction of the change itself, so
/// a kill cannot part them from what the player holds.
/// </summary>
static class PropBooks
{
    /// <param name="Times">How often something was gained or spent for this reason.</param>
    public sealed record Entry(string Prop, string Source, int Times, int Sum);

    const string Key = "Robot.Books",
        Opening = "opening";

    static readonly GamePropId[] counted = [GamePropId.WrenchToken, GamePropId.RewardCoupons, GamePropId.Gem, GamePropId.Magic];

    public static void Register()
    {
        GamePropController.instance.Booked += static (prop, source, count) => Add(prop, $"{source}", count);
        Robot.Commands["books"] = static word =>
        {
            if (word == "open")
                Open();
            return JsonSerializer.Serialize(new { Held = counted.ToDictionary(static prop => $"{prop}", Held), Entries = Read() });
        };
    }

    static int Held(GamePropId prop) => GamePropQuery.instance.GetGamePropCountQuery(prop);

    static List<Entry> Read() => GameStorageTool.LoadJson<List<Entry>>(Key, []);

    /// <summary>Books what the player holds without an entry, as at the first reading or after a command that finishes vehicles.</summary>
    static void Open()
    {
        foreach (var prop in counted)
            Add(prop, Opening, Held(prop) - Read().Where(entry => entry.Prop == $"{prop}").Sum(static entry => entry.Sum));
    }

    static void Add(GamePropId prop, string source, int count)
    {
        var entries = Read();
        int index = entries.FindIndex(entry => (entry.Prop, entry.Source) == ($"{prop}", source));
        if (index < 0)
            entries.Add(new($"{prop}", source, 1, count));
        else
            entries[index] = entries[index] with { Times = entries[index].Times + 1, Sum = entries[index].Sum + count };
        GameStorageTool.SaveJson(Key, entries);
    }
}
