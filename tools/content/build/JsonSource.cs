using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pelvane.Content;

/// <summary>This reader parses JSON sources and keeps line numbers for error messages.</summary>
static class JsonSource
{
    static readonly JsonLoadSettings settings = new()
    {
        DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error,
        LineInfoHandling = LineInfoHandling.Load,
    };

    /// <summary>Parses a file, or reports the syntax error and returns null.</summary>
    public static JObject? Read(SourceFile file, Problems problems)
    {
        try
        {
            using var reader = new JsonTextReader(new StringReader(file.Text)) { DateParseHandling = DateParseHandling.None };
            var read = JObject.Load(reader, settings);
            if (reader.Read())
                throw new JsonReaderException("something follows the last bracket", "", reader.LineNumber, 0, null);
            return read;
        }
        catch (JsonReaderException e)
        {
            problems.Error(file.Path, e.LineNumber, e.Message);
            return null;
        }
    }

    public static int Line(this JToken token) => ((IJsonLineInfo)token).LineNumber;
}
