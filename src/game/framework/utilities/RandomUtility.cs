/// <summary>The random number generator that the whole game shares.</summary>
public static class RandomUtility
{
    static readonly PerRun<Random> s_Random = new(() => new((int)Engine.Clock.Utc.Ticks));

    /// <summary>Seeds the generator, which makes a run reproducible.</summary>
    [Unused]
    public static void SetSeed(int seed) => s_Random.Value = new(seed);

    public static int GetRandom() => s_Random.Value.Next();

    public static int GetRandom(int maxValue) => s_Random.Value.Next(maxValue);

    /// <summary>Returns a random number; <paramref name="maxValue"/> is exclusive.</summary>
    public static int GetRandom(int minValue, int maxValue) => s_Random.Value.Next(minValue, maxValue);

    public static double GetRandomDouble() => s_Random.Value.NextDouble();

    [Unused]
    public static void GetRandomBytes(byte[] buffer) => s_Random.Value.NextBytes(buffer);

    public static void Shuffle<T>(Span<T> values) => s_Random.Value.Shuffle(values);
}
