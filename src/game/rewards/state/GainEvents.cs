namespace HostGameFramework.Runtime;

/// <summary>Sent when a reward panel has closed, so that the next one can open.</summary>
public sealed record CloseCommonGainRewardEvent;

/// <summary>Asks to show several lists of rewards, one panel after the other.</summary>
public sealed record ShowMultiOrderGainRewardEvent(List<List<AwardPropInfo>> totalAwardList);

/// <summary>Tells counters that rewards which they have left out are to be shown.</summary>
public sealed record RewardsLandedEvent(IReadOnlyList<AwardPropInfo> Rewards);
