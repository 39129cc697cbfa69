namespace Pelvane;

/// <summary>What the daily tasks and the bonus time count.</summary>
public enum PlayerAction
{
    WonLevel,
    EndedDeal,
    Refitted,
    UsedWand,
    EndedRace,
    EarnedAdvertReward,
    SawInterstitial,
}

/// <summary>The player has done something that an activity may count.</summary>
public sealed record PlayerActionEvent(PlayerAction Action);
