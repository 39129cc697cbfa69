using Newtonsoft.Json.Linq;

namespace Pelvane.Content;

/// <summary>A pool of deals: each is the 52 cards as letters, and what else is said of them has an entry for each.</summary>
static class Deals
{
    const string Cards = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnop";

    public static void Check(SourceFile file, JObject pool, Problems problems)
    {
        if (pool["data"] is not JArray { Count: > 0 } deals) { problems.Error(file.Path, 1, "there are no deals in \"data\""); return; }
        foreach (var deal in deals)
            if (!deal.ToString().Order().SequenceEqual(Cards)) problems.Error(file.Path, deal.Line(), $"\"{deal}\" does not hold each of the 52 cards once");
        foreach (string list in new[] { "type", "param", "extra.DegreeDifficulty" })
            if (pool.SelectToken(list) is JArray entries && entries.Count != deals.Count) problems.Error(file.Path, entries.Line(), $"\"{list}\" has {entries.Count} entries for {deals.Count} deals");
    }
}
