using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

/// <summary>
/// Stores a newer download of each config with as many bad values as its rules let pass, and plays on them. A value that stops the game needs
/// a rule in its record.
/// </summary>
public sealed class ConfigSweepTests : IDisposable
{
    static readonly string content = Path.Combine(AppContext.BaseDirectory, "content");

    readonly SaveSweep sweep = new(content);
    readonly List<string> refused = [];

    public ConfigSweepTests() => Log.Written += NoteRefusal;

    public static TheoryData<string> Faults => [.. JsonFaults.Kinds];

    public void Dispose()
    {
        Log.Written -= NoteRefusal;
        sweep.Dispose();
    }

    void NoteRefusal(LogLine line)
    {
        if (line.Text.Contains("is not used:"))
            refused.Add(line.Text);
    }

    [Theory, MemberData(nameof(Faults))]
    public void The_game_can_be_played_on_what_the_rules_of_its_configs_let_pass(string fault)
    {
        var configs = new Dictionary<string, string>();
        foreach (var (name, config) in ConfigFaults.ReadAll(content))
            configs[name] = JsonFaults.Spread(fault, config, changed => IsAllowed(name, config, changed)).ToString();
        string? wrong = sweep.Try([], configs);
        Assert.True(wrong == null, wrong);
        // Only the running game knows the rows that it needs.
        Assert.True(refused.Count == 0 || fault == JsonFaults.RowMissing, string.Join('\n', refused.Distinct()));
    }

    /// <summary>A fault in the version would keep the game from reading all others.</summary>
    static bool IsAllowed(string name, JObject config, JObject changed) =>
        JToken.DeepEquals(changed["version"], config["version"]) && ConfigFaults.IsAllowed(name, changed.ToString());
}
