using Newtonsoft.Json.Linq;
using Pelvane.Klondike;

namespace Pelvane.Content;

/// <summary>This check makes sure that every deal of a pool can be won.</summary>
sealed class Deals
{
    public const string Solutions = "deals/solutions.tsv";

    static readonly SearchLimits effort = new(1_000_000);

    readonly SolutionBook known = new();
    readonly string digest = "";

    public Deals(SourceFile? solutions, Problems problems)
    {
        if (solutions == null)
            return;
        digest = solutions.Digest;
        try
        {
            known = SolutionBook.Read(new StringReader(solutions.Text));
        }
        catch (FormatException e)
        {
            problems.Error(solutions.Path, 0, e.Message);
        }
    }

    /// <summary>
    /// Returns the pool's asset after replaying or solving every deal in it. That is slow, so the result is cached by the files' digests.
    /// </summary>
    public Piece Piece(SourceFile file, JObject pool, string bundle, string path) =>
        Content.Piece.Of(file, AssetKind.Text, bundle, path) with
        {
            Digest = Digest.Of(file.Digest, digest),
            IsCached = true,
            Make = () =>
            {
                foreach (int draw in Draws(path))
                    if (pool["data"]?.AsParallel().AsOrdered().FirstOrDefault(deal => !CanBeWon(deal.ToString(), draw)) is { } lost)
                        throw new SourceException(lost.Line(), $"\"{lost}\" has no solution when {draw} cards are drawn at a time");
                return file.Bytes;
            },
        };

    /// <summary>A malformed deal passes here because it has been reported already.</summary>
    bool CanBeWon(string letters, int draw) =>
        Deal.Read(letters) is not { } deal || known.Solve(deal, draw, effort) is { } solution && SolutionText.Wins(solution, deal, draw);

    /// <summary>Returns the draw counts with which the pool's deals can be played.</summary>
    static int[] Draws(string path) =>
        Path.GetFileName(path) switch
        {
            "journeyMaps1" or "dynamicLevel" => [1, 3],
            var name when name.StartsWith("draw3") => [3],
            _ => [1],
        };
}
