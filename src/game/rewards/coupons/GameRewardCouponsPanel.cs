namespace Zanth;

/// <summary>Explains what coupons do.</summary>
public sealed class GameRewardCouponsPanel : ExplanationPanel;
