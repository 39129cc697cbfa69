namespace Zanth.Common;

// Param[0] is the amount of the limit, so a task's own parameters start at index 1.

/// <summary>Asks the player to win the deal.</summary>
public sealed class FinishGamePushMapTaskZanth : ToFoundationTask
{
    protected override int Needed => GameCardFunc.CardCount;

    protected override bool IsCounted(int cardIndexId) => true;
}

// ---- to the foundations ----

/// <summary>Wants cards of one rank on the foundations. The parameters are count and rank.</summary>
public sealed class NumToFoundationPushMapTaskZanth : ToFoundationTask
{
    public override bool IsTargetCard(int cardIndexId) => RankOf(cardIndexId) == Param[2];
}

/// <summary>Wants one card on a foundation. The parameter is the card.</summary>
public sealed class CardToFoundationPushMapTaskZanth : ToFoundationTask
{
    protected override int Needed => 1;

    public override bool IsTargetCard(int cardIndexId) => cardIndexId == Param[1];
}

/// <summary>Wants cards of one colour and rank on the foundations. The parameters are count, colour and rank.</summary>
public sealed class ColorToFoundationPushMapTaskZanth : ToFoundationTask
{
    public override bool IsTargetCard(int cardIndexId) => ColorOf(cardIndexId) == Param[2] && RankOf(cardIndexId) == Param[3];
}

/// <summary>Wants two cards on the foundations. The parameters are the cards.</summary>
public sealed class TwoCardToFoundationPushMapTaskZanth : ToFoundationTask
{
    protected override int Needed => 2;

    public override bool IsTargetCard(int cardIndexId) => cardIndexId == Param[1] || cardIndexId == Param[2];
}

/// <summary>Wants any cards on the foundations; the parameter is their count. They hop only when there are enough.</summary>
public sealed class CountToFoundationPushMapTaskZanth : ToFoundationTask
{
    protected override bool IsCounted(int cardIndexId) => true;

    public override bool NeedCheckShakeCard(int cardIndexId, PilesType belongPilesType) =>
        belongPilesType.IsFoundation() && PushMapDataQuery.instance.IsTaskDone();
}

/// <summary>Wants cards of one colour on the foundations. The parameters are count and colour.</summary>
public sealed class CountColorToFoundationPushMapTaskZanth : ToFoundationTask
{
    public override bool IsTargetCard(int cardIndexId) => ColorOf(cardIndexId) == Param[2];
}

// ---- turning cards face up ----

/// <summary>Wants cards of one rank face up. The parameters are count and rank.</summary>
public sealed class NumToFlipPushMapTaskZanth : ToFlipTask
{
    public override bool IsTargetCard(int cardIndexId) => RankOf(cardIndexId) == Param[2];
}

/// <summary>Wants one card face up. The parameter is the card.</summary>
public sealed class CardToFlipPushMapTaskZanth : ToFlipTask
{
    protected override int Needed => 1;

    public override bool IsTargetCard(int cardIndexId) => cardIndexId == Param[1];

    public override bool NeedCheckShakeCard(int cardIndexId, PilesType belongPilesType) => IsTargetCard(cardIndexId);
}

/// <summary>Wants cards of one colour and rank face up. The parameters are count, colour and rank.</summary>
public sealed class ColorToFlipPushMapTaskZanth : ToFlipTask
{
    public override bool IsTargetCard(int cardIndexId) => ColorOf(cardIndexId) == Param[2] && RankOf(cardIndexId) == Param[3];
}

/// <summary>Wants cards of one suit face up. The parameters are count and suit.</summary>
public sealed class SuitToFlipPushMapTask : ToFlipTask
{
    public override bool IsTargetCard(int cardIndexId) => SuitOf(cardIndexId) == Param[2];
}

// ---- clearing a column ----

/// <summary>Wants one table column emptied. The parameter is the column, counted from 1.</summary>
public sealed class ClearTableColumnPushMapTaskZanth : AbstractPushMapTargetTaskZanth
{
    /// <summary>All piles are empty between two deals, which must not count as success.</summary>
    public override bool CheckSuccess() =>
        Cards.TryGetValue((PilesType)Param[1], out var pile)
        && pile.GetTotalCount() == 0
        && Cards.Values.Any(static other => other.GetTotalCount() > 0);
}
