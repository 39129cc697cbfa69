using Newtonsoft.Json;

namespace Pelvane.Content;

/// <summary>What the game reads each config into: a name that its record does not have is a slip of the pen.</summary>
static class ConfigRecords
{
    static readonly JsonSerializerSettings strict = new() { MissingMemberHandling = MissingMemberHandling.Error };

    public static void Check(string name, SourceFile file, Problems problems)
    {
        if (ConfigRecordAttribute.RecordOf(name) is { } record)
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
