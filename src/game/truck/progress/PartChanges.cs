namespace Zanth;

/// <summary>
/// Names the paid changes of fitted parts, among the claims that the progress holds, so that another computer's progress that lacks one gets it too.
/// </summary>
static class PartChanges
{
    public static void Add(TruckPerStepData step) => GrantedClaims.AddAdvert(RefitCode.Write(step.truckId, step, withIds: false));

    /// <summary>Returns the changed part with its new option, or null for another claim.</summary>
    public static TruckPerStepData? Read(string claim) =>
        GrantedClaims.MarkOf(claim) == GrantedClaims.AdvertMark && claim.Split('.') is [_, _, var code] && code.Contains('|')
            ? RefitCode.Read([code]).FirstOrDefault()
            : null;

    /// <summary>Returns the claims that name a change which the progress lacks, the earliest first.</summary>
    public static List<string> FindMissing(IEnumerable<string> claims) =>
        [.. claims.Where(static claim => Read(claim) != null && GrantedClaims.Lacks(claim)).Order(StringComparer.Ordinal)];

    /// <summary>Whether the progress holds no later change of the same part.</summary>
    public static bool IsLatest(string claim) => OfSamePart(claim)[^1] == claim;

    /// <summary>
    /// Whether the part's change before or after this one has chosen the same option. Nobody does that on one computer, so each of two has made it.
    /// </summary>
    public static bool IsMadeHereToo(string claim)
    {
        var changes = OfSamePart(claim);
        int place = changes.IndexOf(claim);
        return IsSame(place - 1) || IsSame(place + 1);

        bool IsSame(int other) => changes.ElementAtOrDefault(other)?.Split('.')[^1] == claim.Split('.')[^1];
    }

    /// <summary>Returns this change and those that the progress holds of the same part, the earliest first.</summary>
    static List<string> OfSamePart(string claim)
    {
        var part = PartOf(claim);
        return [.. GrantedClaims.Load().Append(claim).Distinct().Where(other => PartOf(other) == part).Order(StringComparer.Ordinal)];
    }

    static int? PartOf(string claim) => Read(claim) is { } change ? PartOf(change) : null;

    /// <summary>Names the part among the <see cref="ChoiceTimes"/>.</summary>
    public static int PartOf(TruckPerStepData step) => RefitCode.Of(step.truckId, step.buildId, selectIndex: 0);

    /// <summary>Returns the parts that were changed for a price, as far as the claims name them.</summary>
    public static HashSet<int> FindParts(IEnumerable<string> claims) => [.. claims.Select(PartOf).OfType<int>()];
}
