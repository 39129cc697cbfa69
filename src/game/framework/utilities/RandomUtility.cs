/// <summary>The one source of chance of the whole game.</summary>
public static class RandomUtility
{
    static readonly PerRun<Random> s_Random = new(() => new((int)Engine.Clock.Utc.Ticks));

    /// <summary>The same seed brings the same game.</summary>
    public static void SetSeed(int seed) => s_Random.Value = new(seed);

    public static int GetRandom() => s_Random.Value.Next();

    public static int GetRandom(int maxValue) => s_Random.Value.Next(maxValue);

    /// <summary>Never the upper bound itself.</summary>
    public static int GetRandom(int minValue, int maxValue) => s_Random.Value.Next(minValue, maxValue);

    public static double GetRandomDouble() => s_Random.Value.NextDouble();

    public static void GetRandomBytes(byte[] buffer) => s_Random.Value.NextBytes(buffer);

    public static void Shuffle<T>(Span<T> values) => s_Random.Value.Shuffle(values);
}
