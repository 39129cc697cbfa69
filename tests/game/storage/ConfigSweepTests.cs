using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

/// <summary>
/// Stores a newer download of each config with as many bad values as its rules let pass, and plays on them. A value that stops the game needs
/// a rule in its record.
/// </summary>
public sealed class ConfigSweepTests : IDisposable
{
    static readonly Dictionary<string, Func<JToken, JToken?>> faults = new()
    {
        ["missing"] = static _ => null,
        ["null"] = static _ => JValue.CreateNull(),
        ["of another type"] = static value => value.Type == JTokenType.String ? new JArray("x") : new JValue("x"),
        ["empty"] = static value =>
            value switch
            {
                JArray => new JArray(),
                JObject => new JObject(),
                _ => value.Type == JTokenType.String ? "" : 0,
            },
        ["negative"] = static value => IsNumber(value) ? -1 : value,
        ["huge"] = static value => IsNumber(value) ? int.MaxValue : value,
        ["in the wrong order"] = static value => value is JArray list ? new JArray(list.Reverse()) : value,
    };

    readonly SaveSweep sweep = new(Path.Combine(AppContext.BaseDirectory, "content"));

    public static TheoryData<string> Faults => [.. faults.Keys];

    public void Dispose() => sweep.Dispose();

    [Theory, MemberData(nameof(Faults))]
    public void The_game_can_be_played_on_what_the_rules_of_its_configs_let_pass(string fault)
    {
        var configs = new Dictionary<string, string>();
        foreach (var (name, record) in Records())
        {
            var config = JObject.Parse(File.ReadAllText(SourceContent.PathOf($"configs/{name}.json")));
            config["version"] = "99.0.0";
            foreach (string path in config.Descendants().OfType<JProperty>().Select(static one => one.Path).ToArray())
                config = WithFault(config, path, faults[fault]) is { } changed && IsAllowed(changed, record) ? changed : config;
            configs[name] = config.ToString();
        }
        string? wrong = sweep.TryConfigs(configs);
        Assert.True(wrong == null, wrong);
    }

    static IEnumerable<(string Name, Type Record)> Records() =>
        from record in typeof(ConfigRecordAttribute).Assembly.GetTypes()
        from name in record.GetCustomAttributes(typeof(ConfigRecordAttribute), inherit: false).Cast<ConfigRecordAttribute>()
        where record.IsAssignableTo(typeof(ConfigWithVersion)) && File.Exists(SourceContent.PathOf($"configs/{name.Name}.json"))
        select (name.Name, record);

    static JObject? WithFault(JObject config, string path, Func<JToken, JToken?> fault)
    {
        var changed = (JObject)config.DeepClone();
        if (path == "version" || changed.SelectToken(path) is not { Parent: JProperty member } value)
            return null;
        if (fault(value) is { } wrong)
            member.Value = wrong;
        else
            member.Remove();
        return changed;
    }

    static bool IsAllowed(JObject config, Type record)
    {
        try
        {
            return StrictJson.Read(config.ToString(), record) is ICheckedConfig rules && !rules.FindFaults().Any();
        }
        catch (JsonException)
        {
            return false;
        }
    }

    static bool IsNumber(JToken value) => value.Type is JTokenType.Integer or JTokenType.Float;
}
