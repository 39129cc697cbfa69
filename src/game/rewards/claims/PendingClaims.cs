namespace Pelvane;

/// <summary>Stores the claims that the server has not answered yet: for each subject, such as a letter's id, the claim's random id.</summary>
static class PendingClaims
{
    const int RandomLength = 12;

    /// <summary>Each account that plays on this machine has its own storage key.</summary>
    static string StorageKey(string path) => $"{DataKeyConst.PendingClaimsPrefix}{WebManager.UserId}_{path}";

    public static Dictionary<string, string> Load(string path) =>
        GameStorageTool.LoadJson(
            StorageKey(path),
            new Dictionary<string, string>(),
            static pending => !pending.Values.Any(string.IsNullOrEmpty)
        );

    /// <summary>
    /// Returns an id that begins with the account's mark, by which <see cref="GrantedClaims"/> counts. It is short, because every copy of the
    /// progress names its latest claims.
    /// </summary>
    static string NewId() =>
        GrantedClaims.MarkOf(GameArchitecture.Interface.GetModel<UserModel>().StatisticId.Value)
        + Guid.NewGuid().ToString("N")[..RandomLength];

    /// <summary>Stores a claim and returns its id. A claim for the same subject that still waits keeps its own.</summary>
    public static string Remember(string path, string subject, string? claimId = null)
    {
        var pending = Load(path);
        if (pending.TryAdd(subject, claimId ?? NewId()))
        {
            GameStorageTool.SaveJson(StorageKey(path), pending);
            Engine.Preferences.Flush();
        }
        return pending[subject];
    }

    /// <summary>Removes a claim that has had its final answer, and returns false when it no longer waits.</summary>
    public static bool Remove(string path, string subject, string claimId)
    {
        var pending = Load(path);
        if (pending.GetValueOrDefault(subject) != claimId)
            return false;
        pending.Remove(subject);
        GameStorageTool.SaveJson(StorageKey(path), pending);
        return true;
    }
}
