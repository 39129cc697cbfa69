namespace Pelvane;

/// <summary>
/// Names the latest claims whose rewards the progress holds. The list is stored in the frame of the grant and travels with the cloud save,
/// so a copy that lacks a reward gets it again, and no copy gets it twice.
/// </summary>
static class GrantedClaims
{
    const string Key = "GRANTED_CLAIMS";
    const int MarkLength = 4;

    public static List<string> Load() => GameStorageTool.LoadJson<List<string>>(Key, []);

    /// <summary>Returns the beginning of an account's random id or of a claim's id, which tells the claims of one account from others.</summary>
    public static string MarkOf(string id) => id[..Math.Min(MarkLength, id.Length)];

    /// <summary>A player may have accounts on several servers, and each server counts its own claims, so the latest of each are kept.</summary>
    public static void Save(IEnumerable<string> claimIds) =>
        GameStorageTool.SaveJson(
            Key,
            claimIds.Distinct().GroupBy(MarkOf).SelectMany(static ofAccount => ofAccount.TakeLast(ClaimRules.Named)).ToList()
        );

    /// <summary>Records a claim, and returns false when its reward has been granted before.</summary>
    public static bool TryAdd(string claimId)
    {
        var granted = Load();
        if (granted.Contains(claimId))
            return false;
        Save(granted.Append(claimId));
        return true;
    }
}

sealed class ClaimCloudSection : ICloudSaveSection
{
    public void Write(CloudCopy copy) => copy.Data.GrantedClaims.AddRange(GrantedClaims.Load());

    public void Apply(CloudCopy copy) => GrantedClaims.Save(copy.Data.GrantedClaims);
}
