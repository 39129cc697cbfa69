using System.Collections.Concurrent;
using System.Diagnostics;
using Pelvane.Klondike;

namespace Pelvane.Server;

/// <summary>Serves the solution of a deal, from the precomputed book or from a search while the game waits.</summary>
internal sealed class Solutions(string content)
{
    const int MaxRememberedFailures = 10_000;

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

    /// <summary>The search has failed on these deals, and is not run on them again.</summary>
    readonly ConcurrentDictionary<(string Deal, int DrawCount), bool> unsolved = [];

    public void MapRoutes(Api api) =>
        api.Get(
            "/solution/klondike",
            async call =>
            {
                var deal = Deal.Read(call.Text("levelid")) ?? throw new Refusal(ResultCode.InvalidParameter, "levelid is no deal");
                int drawCount = call.Int("drawcount");
                if (drawCount is not (1 or 3))
                    throw new Refusal(ResultCode.InvalidParameter, "drawcount is neither 1 nor 3");
                string? solution = book.Value.Find(deal, drawCount) ?? await Search(call.Player, deal, drawCount, call.Aborted);
                return new(new { solution = solution ?? throw new Refusal(ResultCode.NoSolution) });
            }
        );

    async Task<string?> Search(int player, Deal deal, int drawCount, CancellationToken aborted)
    {
        long asked = Stopwatch.GetTimestamp();
        var key = (deal.ToString(), drawCount);
        if (unsolved.ContainsKey(key))
            return null;
        if (!searchingPlayers.TryAdd(player, true))
            throw new Refusal(ResultCode.TooManyRequests);
        try
        {
            if (!await search.WaitAsync(searchTimeout, aborted))
                return null;
            try
            {
                var timeLeft = searchTimeout - Stopwatch.GetElapsedTime(asked);
                string? solution = await Task.Run(() => book.Value.Solve(deal, drawCount, new(Positions: 1_000_000, timeLeft)), aborted);
                // A search that spent much of its time in the queue proves nothing about the deal.
                if (solution == null && timeLeft > searchTimeout * 0.9)
                    RememberUnsolved(key);
                return solution;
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

    void RememberUnsolved((string Deal, int DrawCount) key)
    {
        if (unsolved.Count >= MaxRememberedFailures)
            unsolved.Clear();
        unsolved[key] = true;
    }
}
