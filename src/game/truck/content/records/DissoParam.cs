using System.Globalization;

namespace Zanth;

/// <summary>How a new surface sweeps over the old one.</summary>
/// <param name="aniName">The clip of the effect that goes with it.</param>
/// <param name="includeAll">Every renderer of a part, and not only its first.</param>
/// <param name="useMat">A decal brings its own material.</param>
public sealed record DissoParam(
    float begin = 0,
    float end = 0,
    string aniName = "",
    bool includeAll = false,
    int direction = 2,
    bool useMat = false
)
{
    /// <summary>From a step's words, in the order of its fields; begin and end are in thousandths.</summary>
    public static DissoParam Of(IReadOnlyList<string> operate)
    {
        if (operate.Count < 2)
            return new();
        return new(Number(0) / 1000f, Number(1) / 1000f, Word(2), Word(3) == "1", operate.Count > 4 ? Number(4) : 2, Word(5) == "1");

        string Word(int i) => operate.ElementAtOrDefault(i) ?? "";
        int Number(int i) => int.Parse(operate[i], CultureInfo.InvariantCulture);
    }
}
