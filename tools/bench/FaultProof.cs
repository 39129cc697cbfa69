namespace Pelvane.Bench;

/// <summary>One wrong value.</summary>
/// <param name="Record">The name of the record that holds it.</param>
/// <param name="What">The place in the record, and what is wrong there.</param>
/// <param name="Text">Makes the damaged record.</param>
sealed record FieldFault(string Record, string What, Func<string> Text);

/// <summary>
/// Plays the game on each of many faults. A game takes one fault from several records, and only when it fails are they told apart: thousands
/// of faults then need hundreds of games.
/// </summary>
sealed class FaultProof(Func<IReadOnlyList<FieldFault>, string?> play)
{
    int games,
        failures;

    /// <param name="share">The part of the faults to take, such as (1, 4) for a quarter.</param>
    /// <returns>The exit code of the command.</returns>
    public int Run(IEnumerable<FieldFault> faults, System.Numerics.Vector2 share)
    {
        FieldFault[][] records = [.. faults.GroupBy(static fault => fault.Record).Select(static of => of.ToArray())];
        int rounds = records.Select(static record => record.Length).DefaultIfEmpty().Max();
        // Each record's faults are spread over all rounds, so that every game has about as many.
        var chosen = records
            .SelectMany((record, row) => record.Select((fault, i) => (Fault: fault, Round: (i * rounds / record.Length + row) % rounds)))
            .Where(one => one.Round % (int)share.Y == (int)share.X - 1)
            .ToLookup(static one => one.Round, static one => one.Fault);
        Console.WriteLine($"{records.Length} records, {chosen.Sum(static of => of.Count())} faults, {chosen.Count} games");
        foreach (var together in chosen)
            Play([.. together]);
        Console.WriteLine($"{games} games, {failures} failed");
        return failures == 0 ? 0 : 1;
    }

    void Play(FieldFault[] faults)
    {
        games++;
        if (play(faults) is not { } wrong)
            return;
        int before = failures;
        if (faults.Length > 1)
        {
            Play(faults[..(faults.Length / 2)]);
            Play(faults[(faults.Length / 2)..]);
        }
        if (failures > before)
            return;
        failures++;
        string names = string.Join(" and ", faults.Select(static fault => $"{fault.Record} {fault.What}"));
        Console.WriteLine($"{names}: {string.Join('\n', wrong.Split('\n').Take(6))}");
    }
}
