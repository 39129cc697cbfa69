using Newtonsoft.Json.Linq;
using Pelvane.Klondike;

namespace Pelvane.Content;

/// <summary>A pool of deals: each can be won, and what else is said of them has an entry for each.</summary>
static class Deals
{
    static readonly Effort effort = new(5_000_000);

    public static void Check(SourceFile file, JObject pool, Problems problems)
    {
        if (pool["data"] is not JArray { Count: > 0 } deals) { problems.Error(file.Path, 1, "there are no deals in \"data\""); return; }
        foreach (var deal in deals)
            if (Deal.Read(deal.ToString()) == null) problems.Error(file.Path, deal.Line(), $"\"{deal}\" does not hold each of the 52 cards once");
        foreach (string list in new[] { "type", "param", "extra.DegreeDifficulty" })
            if (pool.SelectToken(list) is JArray entries && entries.Count != deals.Count) problems.Error(file.Path, entries.Line(), $"\"{list}\" has {entries.Count} entries for {deals.Count} deals");
    }

    /// <summary>The pool itself, once every deal in it has been won. That takes a while, so it happens once for each state of the file.</summary>
    public static Piece Piece(SourceFile file, JObject pool, string bundle, string path) => Content.Piece.Of(file, AssetKind.Text, bundle, path) with
    {
        Digest = Digest.Of(file.Digest, "won"),
        IsKept = true,
        Make = () =>
        {
            foreach (int draw in Draws(path))
                if (pool["data"]!.AsParallel().AsOrdered().FirstOrDefault(deal => !CanBeWon(deal.ToString(), draw)) is { } lost)
                    throw new SourceException(lost.Line(), $"\"{lost}\" has no solution when {draw} cards are drawn at a time");
            return file.Bytes;
        },
    };

    /// <summary>What is no deal at all has been told before.</summary>
    static bool CanBeWon(string letters, int draw) => Deal.Read(letters) is not { } deal || Solver.Solve(new(deal, draw), effort).Verdict == Verdict.Winnable;

    /// <summary>How many cards players of this pool may draw at a time.</summary>
    static int[] Draws(string path) => Path.GetFileName(path) switch
    {
        "journeyMaps1" or "dynamicLevel" => [1, 3],
        var name when name.StartsWith("draw3") => [3],
        _ => [1],
    };
}
