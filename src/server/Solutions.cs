using System.Diagnostics;
using Pelvane.Klondike;

namespace Pelvane.Server;

/// <summary>Shows players how their deal can be won: as it was found beforehand, or worked out while the game waits.</summary>
internal sealed class Solutions(string content)
{
    /// <summary>The game gives up after six seconds.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(4);

    readonly Lazy<SolutionBook> book = new(() =>
    {
        string file = Path.Combine(content, "solutions.tsv");
        if (!File.Exists(file))
            return new();
        using var lines = File.OpenText(file);
        return SolutionBook.Read(lines);
    });

    /// <summary>One search at a time: it takes a whole core, and memory.</summary>
    readonly SemaphoreSlim search = new(1);

    public void Offer(Api api) =>
        api.Get(
            "/solution/klondike",
            async call =>
            {
                var deal = Deal.Read(call.Text("levelid")) ?? throw new Refusal(ResultCode.InvalidParameter, "levelid is no deal");
                int drawCount = call.Int("drawcount");
                if (drawCount is not (1 or 3))
                    throw new Refusal(ResultCode.InvalidParameter, "drawcount is neither 1 nor 3");
                string? solution = book.Value.Find(deal, drawCount) ?? await Search(deal, drawCount, call.Gone);
                return new(new { solution = solution ?? throw new Refusal(ResultCode.NoSolution) });
            }
        );

    async Task<string?> Search(Deal deal, int drawCount, CancellationToken gone)
    {
        long asked = Stopwatch.GetTimestamp();
        if (!await search.WaitAsync(patience, gone))
            return null;
        try
        {
            return await Task.Run(
                () => book.Value.Solve(deal, drawCount, new(Positions: 1_000_000, patience - Stopwatch.GetElapsedTime(asked))),
                gone
            );
        }
        finally
        {
            search.Release();
        }
    }
}
