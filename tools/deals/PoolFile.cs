using System.Text;

namespace Pelvane.Deals;

/// <summary>A pool as people can read and compare it: a line for each deal.</summary>
static class PoolFile
{
    const string Version = "1.0.0";

    /// <param name="more">Further members, as they stand in the file.</param>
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
