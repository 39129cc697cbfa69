namespace Pelvane.Bench;

/// <summary>A benchmark scene is a set-up and an action that runs before each measured frame.</summary>
/// <param name="Warm">The number of warm-up frames, which are not measured.</param>
/// <param name="IsGame">Whether the whole game runs, from its first scene on.</param>
sealed record BenchScene(string Name, Func<Play, Action<int>?> Build, int Warm = 30, bool IsGame = false)
{
    /// <summary>The scene's action lasts this many seconds of game time, spread evenly over the measured frames.</summary>
    public double? Lasts { get; init; }
}
