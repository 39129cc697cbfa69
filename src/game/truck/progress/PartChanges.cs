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
    public static bool IsLatest(string claim) =>
        Read(claim) is { } change
        && !GrantedClaims
            .Load()
            .Exists(other =>
                string.CompareOrdinal(other, claim) > 0
                && Read(other) is { } later
                && (later.truckId, later.buildId) == (change.truckId, change.buildId)
            );
}
