namespace Zanth;

// This part decides which vehicle comes next.
public sealed partial class TruckDataQuery
{
    /// <summary>Returns the vehicle that the player has picked to come next, or -1.</summary>
    public int GetCurTruckSelectId() => Model.truckSelectId.Value;

    /// <summary>Returns the vehicles of which one comes as soon as the present one is finished: the picked one, or all on offer.</summary>
    public List<int> GetComingTruckIds() => GetCurTruckSelectId() is > 0 and var picked ? [picked] : GetNextTruckIds();

    public List<int> GetFirstTruckNeedSelectGroup() => GetNextTruckIds();

    /// <summary>Returns the first vehicle on offer, or -1 when none is left.</summary>
    public int GetNextTruckId(IEnumerable<int>? preselectTruckIds = null) => GetNextTruckIds(preselectTruckIds).FirstOrDefault(-1);

    /// <summary>Returns the vehicles on offer: two to choose from, one, or none when all are started.</summary>
    /// <param name="preselectTruckIds">Vehicles to treat as started, in order to look further ahead.</param>
    public List<int> GetNextTruckIds(IEnumerable<int>? preselectTruckIds = null)
    {
        HashSet<int> taken = [.. Started.Keys, .. preselectTruckIds ?? []];
        if (Free(GetNextWaitIds(), taken) is [_, ..] waiting)
            return waiting;
        return FromSequence(taken) is [_, ..] offered ? offered : [.. Due(taken).Concat(Untaken(taken)).Take(1)];
    }

    /// <summary>Returns the vehicles that are, or were, on offer to a player who has finished the given ones.</summary>
    public List<int> GetOfferAfter(IEnumerable<int> finished) => FromSequence([.. finished]);

    /// <summary>Returns the vehicles that were on offer and not chosen.</summary>
    public IReadOnlyList<int> GetNextWaitIds() => Model.nextWaitTruckIds;

    /// <summary>Returns the unstarted vehicles in the order in which they come when the sequence offers none.</summary>
    [Unused]
    public List<int> GetTruckWaitIds() => Due([.. Started.Keys]);

    List<int> FromSequence(HashSet<int> taken)
    {
        var rows = Content.TruckSequenceConfig.data;
        if (rows.GetValueOrDefault(taken.Count + 1)?.canSelectTruckId is not { } row)
            return [];
        // An empty row offers what is left of the previous row.
        if (row.Count == 0)
            return [.. Free(rows.GetValueOrDefault(taken.Count)?.canSelectTruckId.Take(2) ?? [], taken).Take(1)];
        var free = Free(row.Take(2), taken);
        return free.Count == 0 && row.Count > 1 ? [.. Untaken(taken).Take(2)] : free;
    }

    /// <summary>Returns the unstarted vehicles whose turn has come, then those that the sequence does not reserve for later.</summary>
    static List<int> Due(HashSet<int> taken)
    {
        return [.. Free(Named(isLater: false), taken).Union(Untaken(taken).Except(Named(isLater: true)))];

        IEnumerable<int> Named(bool isLater) =>
            Content
                .TruckSequenceConfig.data.Where(row => (row.Key > taken.Count + 1) == isLater)
                .SelectMany(static row => row.Value.canSelectTruckId);
    }

    static List<int> Untaken(HashSet<int> taken) => Free(Content.TruckRegionConfig.data.Keys.Order(), taken);

    static List<int> Free(IEnumerable<int> ids, HashSet<int> taken) => [.. ids.Except(taken).Where(Content.HaveTargetTruck)];

    /// <summary>Whether a newer version of the game has vehicles that this one cannot download.</summary>
    public bool IsHaveMoreTruckInLatestVersion() =>
        Content.GetTotalTruckCount() < Content.GetTruckListAvatarTotalCount()
        && AppConfig_Zanth.CompareVersion(AppConfig_Zanth.ClientVersion, Content.GetTruckListAvatarLatestVersion()) == 2;
}
