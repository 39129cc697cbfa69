using System.Collections.Concurrent;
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

    /// <summary>Each player may have one search running or waiting, so that nobody can fill the queue.</summary>
    readonly ConcurrentDictionary<int, bool> searchingPlayers = [];

    public void MapRoutes(Api api) =>
        api.Get(
            "/solution/klondike",
            async call =>
            {
                var deal = Deal.Read(call.Text("levelid")) ?? throw new Refusal(ResultCode.InvalidParameter, "levelid is no deal");
                int drawCount = call.Int("drawcount");
                if (drawCount is not (1 or 3))
                    throw new Refusal(ResultCode.InvalidParameter, "drawcount is neither 1 nor 3");
                string raised = call.Text("raised"); // These cards lay on the foundations before the first move.
                var start = new Position(deal, drawCount);
                if (!raised.All(letter => start.Raise(new(letter))))
                    throw new Refusal(ResultCode.InvalidParameter, "raised has a card that is not the next of its suit");
                string? solution =
                    (raised == "" ? book.Value.Find(deal, drawCount) : null) ?? await Search(call.Player, start, call.Aborted);
                return new(new { solution = solution ?? throw new Refusal(ResultCode.NoSolution) });
            }
        );

    async Task<string?> Search(int player, Position start, CancellationToken aborted)
    {
        long asked = Stopwatch.GetTimestamp();
        if (!searchingPlayers.TryAdd(player, true))
            throw new Refusal(ResultCode.TooManyRequests);
        try
        {
            if (!await search.WaitAsync(searchTimeout, aborted))
                return null;
            try
            {
                var timeLeft = searchTimeout - Stopwatch.GetElapsedTime(asked);
                return await Task.Run(() => SolutionBook.Solve(start, new(Positions: 1_000_000, timeLeft)), aborted);
            }
            finally
            {
                search.Release();
            }
        }
        finally
        {
            searchingPlayers.TryRemove(player, out _);
        }
    }
}
