namespace Pelvane;

/// <summary>
/// Rewards that the player holds already, while a panel still shows them or icons carry them to a counter. Counters leave them out until they
/// land, so that whatever arrives meanwhile is counted once.
/// </summary>
sealed class RewardsUnderway : OncePerRun<RewardsUnderway>, ICanSendEvent
{
    readonly List<AwardPropInfo[]> underway = [];

    RewardsUnderway() { }

    public int CountOf(GamePropId prop) =>
        underway.SelectMany(static rewards => rewards).Where(reward => reward.GamePropId == prop).Sum(static reward => reward.Count);

    /// <returns>An action that ends it, after which the counters catch up. Further calls do nothing.</returns>
    public Action Add(params IEnumerable<AwardPropInfo> rewards)
    {
        AwardPropInfo[] added = [.. rewards];
        underway.Add(added);
        return () =>
        {
            if (underway.Remove(added))
                this.SendEvent(new RewardsLandedEvent(added));
        };
    }

    /// <summary>Forgets them when another computer's progress, which may not hold them, replaces the one here.</summary>
    public void Clear() => underway.Clear();
}
