using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Zanth.Utils;

namespace Pelvane.Content;

/// <summary>What the game reads each config into: a name that its record does not have is a slip of the pen.</summary>
static class ConfigRecords
{
    public static void Check(string name, SourceFile file, Problems problems)
    {
        if (ConfigRecordAttribute.RecordOf(name) is { } record)
            Check(record, file, problems);
    }

    public static void Check(Type record, SourceFile file, Problems problems)
    {
        try
        {
            if (StrictJson.Read(file.Text, record, MissingMemberHandling.Error) is ICheckedConfig config)
                foreach (var fault in config.FindFaults())
                    problems.Error(file.Path, LineOf(fault.Path, JObject.Parse(file.Text)), fault.ToString());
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

    /// <summary>Returns the line of a value, or that of its nearest parent when the file leaves the value out.</summary>
    static int LineOf(string path, JToken root) =>
        path.Split('.')
            .Aggregate(
                root,
                static (parent, name) =>
                    parent switch
                    {
                        JObject record when record[name] is { } value => value,
                        JArray list when int.TryParse(name, out int index) && index < list.Count => list[index],
                        _ => parent,
                    }
            )
            .Line();
}
