namespace Zanth.Common;

/// <summary>The ids of the items that a player owns. The numbers are stored, sent to the server and part of asset paths.</summary>
public enum GamePropId
{
    Unknown = -1,
    WrenchToken = 1001,
    RewardCoupons,
    Gem,
    Magic,
    NoAds,
    WrenchRewardMult = 2001,
}
