using System.Globalization;

namespace Pelvane;

/// <summary>
/// Names what the latest won levels have brought, among the claims that the progress holds. On one computer a level may bring more than on another,
/// by double wrenches or by the gems on its cards.
/// </summary>
static class LevelGains
{
    public const string Mark = "lvl.";

    /// <summary>Each copy of the progress carries the names, so only those of the latest levels are kept.</summary>
    const int LevelsNamed = 30;

    /// <summary>Leaves out the names of older levels. Those of one level go together, or it would seem to have brought gems and no wrenches.</summary>
    public static IEnumerable<string> Latest(IEnumerable<string> names) =>
        names.GroupBy(static name => name.Split('.')[1]).TakeLast(LevelsNamed).SelectMany(static ofLevel => ofLevel);

    const char BlockPuzzle = 'b',
        Cards = 'c';

    static string NameOf(bool isOfBlockPuzzle, int level) => $"{Mark}{(isOfBlockPuzzle ? BlockPuzzle : Cards)}{level}.";

    /// <param name="level">The middle of a name, with the game and the level's number.</param>
    public static bool IsOfBlockPuzzle(string level) => level[0] == BlockPuzzle;

    public static void Add(bool isOfBlockPuzzle, int level, GamePropId prop, int count) =>
        GrantedClaims.TryAdd($"{NameOf(isOfBlockPuzzle, level)}{(int)prop}.{count}");

    /// <summary>Returns how much less than the given count the progress holds for a level that is won in it.</summary>
    public static int Missing(bool isOfBlockPuzzle, int level, GamePropId prop, int count)
    {
        string name = NameOf(isOfBlockPuzzle, level),
            ofProp = $"{name}{(int)prop}.";
        var named = GrantedClaims.Load().FindAll(id => id.StartsWith(name, StringComparison.Ordinal));
        int held = named
            .Where(id => id.StartsWith(ofProp, StringComparison.Ordinal))
            .Select(id => int.TryParse(id.AsSpan(ofProp.Length), CultureInfo.InvariantCulture, out int number) ? number : count)
            .DefaultIfEmpty()
            .Max();
        return named.Count == 0 ? 0 : Math.Max(0, count - held); // The level may have been won too long ago to be named.
    }
}
