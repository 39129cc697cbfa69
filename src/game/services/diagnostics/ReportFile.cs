using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pelvane;

/// <summary>
/// A file of reports in the data folder, one JSON object on each line. A full file becomes "NAME.old" and replaces the one before, so the
/// two never hold much more than twice the limit. Any thread may append.
/// </summary>
public sealed class ReportFile(string name, long maxBytes = 1 << 20)
{
    public const string Analytics = "analytics.log",
        Attribution = "attribution.log",
        AppEvents = "app-events.log",
        Crashes = "crashes.log";

    readonly Lock gate = new();
    bool isFailing;

    /// <summary>Begins a line. Credentials in the texts of its properties, such as in a URL or an error message, are masked.</summary>
    public static JObject Line(string eventName, JObject properties)
    {
        var masked = (JObject)properties.DeepClone();
        foreach (var text in masked.Descendants().OfType<JValue>().Where(static value => value.Type == JTokenType.String))
            text.Value = text.Value is string plain ? LogSecrets.Redact(plain) : null;
        return new()
        {
            ["time"] = Engine.Clock.Utc.ToString("O"),
            ["event"] = eventName,
            ["properties"] = masked,
        };
    }

    public void Append(string eventName, JObject properties) => Append([Line(eventName, properties)]);

    /// <summary>Writes lines at once. A disk that is full or read-only loses them, and the game goes on.</summary>
    public void Append(IEnumerable<JObject> lines)
    {
        if (Engine.Preferences.IsFrozen)
            return; // The player's data has been erased.
        string path = Path.Combine(Engine.Folders.Data, name);
        lock (gate)
            try
            {
                Directory.CreateDirectory(Engine.Folders.Data);
                if (new FileInfo(path) is { Exists: true } file && file.Length >= maxBytes)
                    File.Move(path, path + ".old", overwrite: true);
                File.AppendAllLines(path, lines.Select(static line => line.ToString(Formatting.None)));
                isFailing = false;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (!isFailing)
                    Log.Warning($"{path} cannot be written: {e.Message}");
                isFailing = true;
            }
    }
}
