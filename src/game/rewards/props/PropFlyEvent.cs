using Zanth.Common;

namespace HostGameFramework.Runtime;

/// <summary>Icons fly to their counter.</summary>
public sealed record PropFlyEvent(PropFlyParam Param);
