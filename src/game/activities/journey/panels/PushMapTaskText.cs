namespace Zanth.Common;

/// <summary>
/// Describes a journey task in a sentence. What it asks for ("the ten of hearts", "both red aces") is a text of its own for every case, since
/// many languages bend the card's name, its suit and the number together.
/// </summary>
static class PushMapTaskText
{
    static readonly string[] suits = ["club", "heart", "spade", "diamond"];

    /// <summary>Returns the description of the current task, or an empty string for an unknown task type.</summary>
    public static string Of(PushMapActivityModel journey, int level)
    {
        int[] p = journey.GetNowPushMapLevelTaskParam();
        var limit = (PushMapTaskLimitType)journey.GetLimitType();
        var target = (PushMapTaskTargetType)journey.GetTargetType();
        string limited = limit switch
        {
            PushMapTaskLimitType.StepLimit => "_step_limit",
            PushMapTaskLimitType.TimeLimit => "_time_limit",
            _ => "",
        };
        if (limit == PushMapTaskLimitType.Unknown || target == PushMapTaskTargetType.Unknown)
            return "";
        if (target == PushMapTaskTargetType.FinishGame)
            return limited == ""
                ? Localization_Zanth.Format("push_map_level_title", level)
                : Localization_Zanth.Format("push_map_finish_game" + limited, GetMaxLimit(limit, p[0]));

        var (key, wanted) = Describe(target, p);
        return Localization_Zanth.Format($"push_map_{key}{limited}", wanted, GetMaxLimit(limit, p[0]));
    }

    /// <summary>Formats the limit that a level starts with, as minutes and seconds or as a number of moves.</summary>
    static string GetMaxLimit(PushMapTaskLimitType limit, int amount) =>
        limit == PushMapTaskLimitType.TimeLimit ? TimeUtils_Zanth.FormatTwoTime_Zanth(amount) : $"{amount}";

    /// <param name="p">The limit's amount, then the target's numbers.</param>
    /// <returns>The sentence's key, and what it asks for.</returns>
    static (string key, object wanted) Describe(PushMapTaskTargetType target, int[] p) =>
        target switch
        {
            PushMapTaskTargetType.NumToFoundation => ("card_to_foundation", OfRank(p[1], p[2])),
            PushMapTaskTargetType.NumToFlip => (Flip(p[1]), OfRank(p[1], p[2])),
            PushMapTaskTargetType.ColorToFoundation => ("card_to_foundation", OfColor(p[1], p[2], p[3])),
            PushMapTaskTargetType.ColorToFlip => (Flip(p[1]), OfColor(p[1], p[2], p[3])),
            PushMapTaskTargetType.CardToFoundation => ("card_to_foundation", Card(p[1])),
            PushMapTaskTargetType.CardToFlip => ("flip_card", Card(p[1])),
            PushMapTaskTargetType.TwoCardsToFoundation => ("card_to_foundation", TwoCards(p[1], p[2])),
            PushMapTaskTargetType.CountToFoundation => ("CountToFoundation", p[1]),
            PushMapTaskTargetType.CountColorToFoundation => ($"{Color(p[2])}_to_foundation", p[1]),
            PushMapTaskTargetType.ClearTableColumn => ("clearColumn", ColumnOnScreen(p[1])),
            PushMapTaskTargetType.SuitToFlip => (Flip(p[1]), Localize($"cards_{suits[p[2]]}_{p[1]}")),
            _ => throw new ArgumentOutOfRangeException(nameof(target), target, "this target has no sentence"),
        };

    /// <summary>Several cards have to be seen at the same time, and those that go back to the stock no longer count.</summary>
    static string Flip(int count) => count > 1 ? "flip_cards" : "flip_card";

    /// <summary>Returns a column's number from the left. A left-handed table is the other way round.</summary>
    static int ColumnOnScreen(int column) =>
        GameArchitecture.Interface.GetModel<UserModel>().userData.userSetData[SetType.RightHand] ? column : Piles.Tables.Count + 1 - column;

    static string OfRank(int count, int rank) => Localize($"cards_{rank}_{count}");

    static string OfColor(int count, int color, int rank) => Localize($"cards_{Color(color)}_{rank}_{count}");

    static string Card(int card) => Localize($"card_{card}");

    /// <summary>Names two cards, and more briefly those of the same rank and colour.</summary>
    static string TwoCards(int one, int other) =>
        Math.Abs(one - other) == 2 * GameCardFunc.CardsOfSuit
            ? OfColor(2, (int)GameCardFunc.instance.GetCardColorByCardIndexId(one), one % GameCardFunc.CardsOfSuit + 1)
            : Localization_Zanth.Format("push_map_two_cards", Card(one), Card(other));

    static string Color(int color) => color == 0 ? "black" : "red";

    static string Localize(string key) => Localization_Zanth.GetString_Zanth(key);
}
