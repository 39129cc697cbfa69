namespace Zanth.Common;

/// <summary>The kind of limit that a journey level has.</summary>
public enum PushMapTaskLimitType
{
    Unknown = -1,
    NoLimit,
    StepLimit,
    TimeLimit,
}

/// <summary>The kind of goal that a journey level has.</summary>
public enum PushMapTaskTargetType
{
    Unknown = -1,
    FinishGame,
    NumToFoundation,
    CardToFoundation,
    ColorToFoundation,
    NumToFlip,
    CardToFlip,
    ColorToFlip,
    TwoCardsToFoundation,
    CountToFoundation,
    CountColorToFoundation,
    ClearTableColumn,
    SuitToFlip,
}
