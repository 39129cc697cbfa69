namespace Sdk.ThinkingAnalytics;

/// <summary>A cloud copy has replaced the local progress.</summary>
public sealed class ProgressRecoveryTAEvent() : AbstractTAEvent("Progressrecovery");
