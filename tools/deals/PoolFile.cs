using System.Text;

namespace Pelvane.Deals;

/// <summary>This class writes a pool as JSON with one deal on each line, so that diffs are readable.</summary>
static class PoolFile
{
    const string Version = "1.0.0";

    /// <param name="more">Further JSON members, already formatted.</param>
    public static void Write(string folder, string name, IEnumerable<SolvedDeal> deals, params string[] more)
    {
        string[] members =
        [
            $"\"version\": \"{Version}\"",
            List("data", deals.Select(static deal => $"\"{deal.Deal}\""), perLine: 1),
            .. more,
        ];
        File.WriteAllText(Path.Combine(folder, name + ".json"), $"{{\n  {string.Join(",\n  ", members)}\n}}\n", new UTF8Encoding(false));
    }

    public static string List(string name, IEnumerable<string> items, int perLine = 10) =>
        $"\"{name}\": [\n    {string.Join(",\n    ", items.Chunk(perLine).Select(static line => string.Join(", ", line)))}\n  ]";
}
