using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

/// <summary>
/// Stores a newer download of each config with as many bad values as its rules let pass, and plays on them. A value that stops the game needs
/// a rule in its record.
/// </summary>
public sealed class ConfigSweepTests : IDisposable
{
    readonly SaveSweep sweep = new(Path.Combine(AppContext.BaseDirectory, "content"));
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
        foreach (var (name, record) in Records())
        {
            var config = JObject.Parse(File.ReadAllText(SourceContent.PathOf($"configs/{name}.json")));
            config["version"] = "99.0.0";
            configs[name] = JsonFaults.Spread(fault, config, changed => IsAllowed(changed, record)).ToString();
        }
        string? wrong = sweep.TryConfigs(configs);
        Assert.True(wrong == null, wrong);
        // Only the running game knows the rows that it needs.
        Assert.True(refused.Count == 0 || fault == JsonFaults.RowMissing, string.Join('\n', refused.Distinct()));
    }

    static IEnumerable<(string Name, Type Record)> Records() =>
        from record in typeof(ConfigRecordAttribute).Assembly.GetTypes()
        from name in record.GetCustomAttributes(typeof(ConfigRecordAttribute), inherit: false).Cast<ConfigRecordAttribute>()
        where record.IsAssignableTo(typeof(ConfigWithVersion)) && File.Exists(SourceContent.PathOf($"configs/{name.Name}.json"))
        select (name.Name, record);

    static bool IsAllowed(JObject config, Type record)
    {
        try
        {
            return config["version"] is JValue { Value: "99.0.0" }
                && StrictJson.Read(config.ToString(), record) is ICheckedConfig rules
                && !rules.FindFaults().Any();
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
