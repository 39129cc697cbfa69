using System.Reflection;
using Newtonsoft.Json;

namespace Pelvane.Content;

/// <summary>What the game reads each config into: a name that its record does not have is a slip of the pen.</summary>
static class ConfigRecords
{
    /// <summary>The classes with a <see cref="ConfigRecordAttribute"/>, by the name of their config or folder.</summary>
    static readonly Dictionary<string, Type> records = typeof(ConfigRecordAttribute)
        .Assembly.GetTypes()
        .SelectMany(static type => type.GetCustomAttributes<ConfigRecordAttribute>().Select(config => (config.Name, type)))
        .ToDictionary();

    static readonly JsonSerializerSettings strict = new() { MissingMemberHandling = MissingMemberHandling.Error };

    public static void Check(string name, SourceFile file, Problems problems)
    {
        if (records.TryGetValue(name, out var record) || records.TryGetValue(Path.GetDirectoryName(name)!, out record))
            Check(record, file, problems);
    }

    public static void Check(Type record, SourceFile file, Problems problems)
    {
        try
        {
            JsonConvert.DeserializeObject(file.Text, record, strict);
        }
        catch (JsonSerializationException e)
        {
            problems.Error(file.Path, e.LineNumber, e.Message);
        }
        catch (JsonReaderException e)
        {
            problems.Error(file.Path, e.LineNumber, e.Message);
        }
    }
}
