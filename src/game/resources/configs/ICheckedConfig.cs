namespace Pelvane;

/// <summary>A mistake in a config.</summary>
/// <param name="Path">The JSON path of the wrong value, such as "data.3.strategy".</param>
public sealed record ConfigFault(string Path, string Message)
{
    public ConfigFault Below(string parent) => this with { Path = $"{parent}.{Path}" };

    public override string ToString() => $"{Path}: {Message}";
}

/// <summary>
/// The rules that a config has beyond its types: what would stop the game, block the player or spoil what he owns. The content build reports
/// each fault with its line. The game refuses a download with any and keeps the last good copy.
/// </summary>
public interface ICheckedConfig
{
    IEnumerable<ConfigFault> FindFaults();

    /// <summary>
    /// Finds what a sound config needs that this copy of the game lacks, such as a step of a shipped vehicle. Only the game asks for it.
    /// </summary>
    IEnumerable<ConfigFault> FindGaps() => [];
}

static class ConfigRules
{
    /// <summary>No price or reward is higher, so that sums of them never overflow.</summary>
    public const int MostOfAProp = 1_000_000;

    /// <summary>Returns a fault for each row of a config's "data" that breaks a rule.</summary>
    /// <param name="member">The member of the row that the rule is about.</param>
    public static IEnumerable<ConfigFault> Require<TKey, TRow>(
        this Dictionary<TKey, TRow> data,
        string member,
        string rule,
        Func<TKey, TRow, bool> holds
    )
        where TKey : notnull =>
        data.Where(row => !holds(row.Key, row.Value)).Select(row => new ConfigFault($"data.{row.Key}.{member}", rule));

    /// <summary>Returns a fault for each key that a config's "data" lacks.</summary>
    public static IEnumerable<ConfigFault> RequireAll<TKey, TRow>(this Dictionary<TKey, TRow> data, IEnumerable<TKey>? keys)
        where TKey : notnull => (keys ?? []).Except(data.Keys).Select(static key => new ConfigFault("data", $"the game needs \"{key}\""));

    /// <summary>Whether the ids count from 1 without a gap.</summary>
    public static bool CountFromOne(this IReadOnlyCollection<int> ids) => ids.Order().SequenceEqual(Enumerable.Range(1, ids.Count));

    /// <summary>Whether a line of a reward is the id of a prop and a count.</summary>
    public static bool IsReward(IReadOnlyList<int> line) => line is [var prop, > 0 and <= MostOfAProp] && Enum.IsDefined((GamePropId)prop);
}
