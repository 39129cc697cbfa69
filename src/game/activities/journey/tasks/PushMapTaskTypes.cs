namespace Zanth.Common;

/// <summary>What a level of the journey limits.</summary>
public enum PushMapTaskLimitType
{
    Unknown = -1,
    NoLimit,
    StepLimit,
    TimeLimit,
}

/// <summary>What a level of the journey asks for.</summary>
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
