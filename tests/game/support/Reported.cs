/*
 * Parses the log files in the running game's data folder afresh on each call, one JSON object per
 * line, so a result does not grow with later events.
 */
using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

/// <summary>Reads the report files of the running game.</summary>
static class Reported
{
    public static List<JObject> Lines(string file = ReportFile.Analytics)
    {
        string path = Path.Combine(Engine.Folders.Data, file);
        // A file not yet written counts as having no events.
        return File.Exists(path) ? [.. File.ReadLines(path).Select(JObject.Parse)] : [];
    }

    public static List<string> Names(string file = ReportFile.Analytics) => [.. Lines(file).Select(static line => (string)line["event"]!)];

    public static List<JObject> Events(string name, string file = ReportFile.Analytics) =>
        Lines(file).FindAll(line => (string?)line["event"] == name);

    public static string AllText() => string.Concat(Directory.GetFiles(Engine.Folders.Data, "*.log*").Select(File.ReadAllText));
}
