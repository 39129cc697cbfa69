using Zanth.Common;

namespace HostGameFramework.Runtime;

/// <summary>A panel with rewards has closed: the next one may come.</summary>
public sealed record CloseCommonGainRewardEvent;

/// <summary>Several lists of rewards, to be shown one after the other.</summary>
public sealed record ShowMultiOrderGainRewardEvent(List<List<AwardPropInfo>> totalAwardList);
