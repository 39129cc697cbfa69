namespace Zanth.Common;

// The numbers of a task begin after the limit's amount.

/// <summary>Win the deal.</summary>
public sealed class FinishGamePushMapTaskZanth : ToFoundationTask
{
    protected override int Needed => GameCardFunc.CardCount;

    protected override bool IsCounted(int cardIndexId) => true;
}

// ---- to the foundations ----

/// <summary>Count, rank.</summary>
public sealed class NumToFoundationPushMapTaskZanth : ToFoundationTask
{
    public override bool IsTargetCard(int cardIndexId) => RankOf(cardIndexId) == Param[2];
}

/// <summary>The card.</summary>
public sealed class CardToFoundationPushMapTaskZanth : ToFoundationTask
{
    protected override int Needed => 1;

    public override bool IsTargetCard(int cardIndexId) => cardIndexId == Param[1];
}

/// <summary>Count, colour, rank.</summary>
public sealed class ColorToFoundationPushMapTaskZanth : ToFoundationTask
{
    public override bool IsTargetCard(int cardIndexId) => ColorOf(cardIndexId) == Param[2] && RankOf(cardIndexId) == Param[3];
}

/// <summary>Both cards.</summary>
public sealed class TwoCardToFoundationPushMapTaskZanth : ToFoundationTask
{
    protected override int Needed => 2;

    public override bool IsTargetCard(int cardIndexId) => cardIndexId == Param[1] || cardIndexId == Param[2];
}

/// <summary>Count. No card is named; once there are enough, all jump.</summary>
public sealed class CountToFoundationPushMapTaskZanth : ToFoundationTask
{
    protected override bool IsCounted(int cardIndexId) => true;

    public override bool NeedCheckShakeCard(int cardIndexId, PilesType belongPilesType) =>
        belongPilesType.IsFoundation() && PushMapDataQuery.instance.IsTaskDone();
}

/// <summary>Count, colour.</summary>
public sealed class CountColorToFoundationPushMapTaskZanth : ToFoundationTask
{
    public override bool IsTargetCard(int cardIndexId) => ColorOf(cardIndexId) == Param[2];
}

// ---- to be seen ----

/// <summary>Count, rank.</summary>
public sealed class NumToFlipPushMapTaskZanth : ToFlipTask
{
    public override bool IsTargetCard(int cardIndexId) => RankOf(cardIndexId) == Param[2];
}

/// <summary>The card.</summary>
public sealed class CardToFlipPushMapTaskZanth : ToFlipTask
{
    protected override int Needed => 1;

    public override bool IsTargetCard(int cardIndexId) => cardIndexId == Param[1];

    public override bool NeedCheckShakeCard(int cardIndexId, PilesType belongPilesType) => IsTargetCard(cardIndexId);
}

/// <summary>Count, colour, rank.</summary>
public sealed class ColorToFlipPushMapTaskZanth : ToFlipTask
{
    public override bool IsTargetCard(int cardIndexId) => ColorOf(cardIndexId) == Param[2] && RankOf(cardIndexId) == Param[3];
}

/// <summary>Count, suit.</summary>
public sealed class SuitToFlipPushMapTask : ToFlipTask
{
    public override bool IsTargetCard(int cardIndexId) => SuitOf(cardIndexId) == Param[2];
}

// ---- and one of another kind ----

/// <summary>The table pile, from 1, that is to be emptied.</summary>
public sealed class ClearTableColumnPushMapTaskZanth : AbstractPushMapTargetTaskZanth
{
    /// <summary>Between two deals all piles are empty: that is nobody's doing.</summary>
    public override bool CheckSuccess() =>
        Cards.TryGetValue((PilesType)Param[1], out var pile)
        && pile.GetTotalCount() == 0
        && Cards.Values.Any(static other => other.GetTotalCount() > 0);
}
