namespace Pelvane;

/// <summary>
/// Names the latest claims whose rewards the progress holds. The list is stored in the frame of the grant and travels with the cloud save,
/// so a copy that lacks a reward gets it again, and no copy gets it twice.
/// </summary>
static class GrantedClaims
{
    const string Key = "GRANTED_CLAIMS";
    const int MarkLength = 4;

    /// <summary>
    /// Adverts and rolls of the lucky die bring rewards without the server. These get names too, so that two computers can tell which of them both
    /// have. The names begin with the time and are sorted.
    /// </summary>
    public const string AdvertMark = "adv.";
    const int AdvertsNamed = 100;

    /// <summary>A coupon that was given for a claim is named after it. Who gives one on two computers, because the first got no answer, pays once.</summary>
    public const string CouponMark = "cpn.";

    /// <summary>The claims that were answered in this run, also those that a newer copy of the progress lacks.</summary>
    static readonly PerRun<HashSet<string>> seen = new(static () => []);

    /// <summary>Since when other progress has held the rewards that the server has offered again, in its Unix seconds.</summary>
    static readonly PerRun<Dictionary<string, long>> heldSince = new(static () => []);

    public static void NoteHeld(string claimId, long since) => heldSince.Value[claimId] = since;

    /// <summary>Returns 0 for a claim whose reward nobody has got yet, as far as the server knows.</summary>
    public static long HeldSince(string claimId) => heldSince.Value.GetValueOrDefault(claimId);

    public static List<string> Load() => GameStorageTool.LoadJson<List<string>>(Key, []);

    /// <summary>Returns the beginning of an account's random id or of a claim's id, which tells the claims of one account from others.</summary>
    public static string MarkOf(string id) => id[..Math.Min(MarkLength, id.Length)];

    /// <summary>A player may have accounts on several servers, and each server counts its own claims, so the latest of each are kept.</summary>
    public static void Save(IEnumerable<string> claimIds) =>
        GameStorageTool.SaveJson(
            Key,
            claimIds
                .Distinct()
                .GroupBy(MarkOf)
                .SelectMany(static alike =>
                    alike.Key switch
                    {
                        AdvertMark => alike.Order(StringComparer.Ordinal).TakeLast(AdvertsNamed),
                        LevelGains.Mark => LevelGains.Latest(alike),
                        _ => alike.TakeLast(ClaimRules.Named),
                    }
                )
                .ToList()
        );

    /// <summary>Records the reward of an advert or a roll, and returns its new name.</summary>
    /// <param name="description">Ends the name, so that another computer can grant the reward too.</param>
    public static string AddAdvert(string description)
    {
        string name = $"{AdvertMark}{SynchroniesController.ServerTime:x8}{Guid.NewGuid().ToString("N")[..4]}.{description}";
        TryAdd(name);
        return name;
    }

    /// <summary>Whether the progress lacks what a name stands for. It holds adverts and rolls that are older than all it still names.</summary>
    public static bool Lacks(string name)
    {
        var named = Load().FindAll(id => MarkOf(id) == MarkOf(name));
        return !named.Contains(name)
            && (
                MarkOf(name) != AdvertMark
                || named.Count < AdvertsNamed
                || string.CompareOrdinal(name, named.Min(StringComparer.Ordinal)) > 0
            );
    }

    /// <summary>
    /// Records what could not be paid for when the player's other computer has replaced the progress. It would otherwise be paid for much later, when
    /// he has forgotten it.
    /// </summary>
    public static void GiveUp(IEnumerable<string> names) => Save(Load().Concat(names));

    public static bool TryAdd(string claimId) => TryAdd(claimId, out _);

    /// <summary>Records a claim, and returns false when its reward has been granted before.</summary>
    /// <param name="isSeen">Whether the player has seen the reward already, before a newer copy without it replaced the progress.</param>
    public static bool TryAdd(string claimId, out bool isSeen)
    {
        var granted = Load();
        isSeen = !seen.Value.Add(claimId);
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

    public Func<bool> NoteDoneHere() => RecentGains.instance.NoteHeld();

    public Func<bool>? FindMissing(CloudCopy other) => RecentGains.instance.FindMissing(other);
}
