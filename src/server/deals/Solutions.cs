using System.Diagnostics;
using Pelvane.Klondike;

namespace Pelvane.Server;

/// <summary>Serves the solution of a deal, from the precomputed book or from a search while the game waits.</summary>
internal sealed class Solutions(string content)
{
    /// <summary>The search must end before the game's request times out after six seconds.</summary>
    static readonly TimeSpan searchTimeout = TimeSpan.FromSeconds(4);

    readonly Lazy<SolutionBook> book = new(() =>
    {
        string file = Path.Combine(content, "solutions.tsv");
        if (!File.Exists(file))
            return new();
        using var lines = File.OpenText(file);
        return SolutionBook.Read(lines);
    });

    /// <summary>Only one search runs at a time, because it takes a whole core and much memory.</summary>
    readonly SemaphoreSlim search = new(1);

    public void MapRoutes(Api api) =>
        api.Get(
            "/solution/klondike",
            async call =>
            {
                var deal = Deal.Read(call.Text("levelid")) ?? throw new Refusal(ResultCode.InvalidParameter, "levelid is no deal");
                int drawCount = call.Int("drawcount");
                if (drawCount is not (1 or 3))
                    throw new Refusal(ResultCode.InvalidParameter, "drawcount is neither 1 nor 3");
                string? solution = book.Value.Find(deal, drawCount) ?? await Search(deal, drawCount, call.Aborted);
                return new(new { solution = solution ?? throw new Refusal(ResultCode.NoSolution) });
            }
        );

    async Task<string?> Search(Deal deal, int drawCount, CancellationToken aborted)
    {
        long asked = Stopwatch.GetTimestamp();
        if (!await search.WaitAsync(searchTimeout, aborted))
            return null;
        try
        {
            return await Task.Run(
                () => book.Value.Solve(deal, drawCount, new(Positions: 1_000_000, searchTimeout - Stopwatch.GetElapsedTime(asked))),
                aborted
            );
        }
        finally
        {
            search.Release();
        }
    }
}
