using System.Globalization;

namespace Zanth;

/// <summary>The parameters of a dissolve, in which a new surface sweeps over the old one.</summary>
/// <param name="aniName">The name of the accompanying effect.</param>
/// <param name="includeAll">Whether all renderers of a part change, rather than only its first.</param>
/// <param name="useMat">Whether a decal uses its own material.</param>
public sealed record DissoParam(
    float begin = 0,
    float end = 0,
    string aniName = "",
    bool includeAll = false,
    int direction = 2,
    bool useMat = false
)
{
    /// <summary>Parses a step's "operate" list, which follows the order of the fields. Begin and end are in thousandths.</summary>
    public static DissoParam Of(IReadOnlyList<string> operate)
    {
        if (operate.Count < 2)
            return new();
        return new(Number(0) / 1000f, Number(1) / 1000f, Word(2), Word(3) == "1", operate.Count > 4 ? Number(4) : 2, Word(5) == "1");

        string Word(int i) => operate.ElementAtOrDefault(i) ?? "";
        int Number(int i) => int.Parse(operate[i], CultureInfo.InvariantCulture);
    }
}
