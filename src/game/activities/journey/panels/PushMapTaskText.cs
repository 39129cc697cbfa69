namespace Zanth.Common;

/// <summary>Builds the localized description of a journey task.</summary>
static class PushMapTaskText
{
    static readonly string[] smallNumbers = ["one", "two", "three", "four"];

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
        if (target == PushMapTaskTargetType.FinishGame && limited == "")
            return $"{Localize("common_level")} {level}";

        var (key, all, arguments) = TextKeyAndArguments(target, p);
        string format = Localize($"push_map_{key}{limited}{(all ? "_all" : "")}");
        return string.Format(format, limited == "" ? arguments : [.. arguments, GetMaxLimit(limit, p[0])]);
    }

    /// <summary>Formats the limit that a level starts with, as minutes and seconds or as a number of moves.</summary>
    static string GetMaxLimit(PushMapTaskLimitType limit, int amount) =>
        limit == PushMapTaskLimitType.TimeLimit ? TimeUtils_Zanth.FormatTwoTime_Zanth(amount) : $"{amount}";

    /// <param name="p">The limit's amount, then the target's numbers.</param>
    /// <returns>The text key, whether all cards of the kind are meant, and the format arguments.</returns>
    static (string key, bool all, object[] arguments) TextKeyAndArguments(PushMapTaskTargetType target, int[] p) =>
        target switch
        {
            PushMapTaskTargetType.NumToFoundation => OfRank("num_to_foundation", p[1], p[2]),
            PushMapTaskTargetType.NumToFlip => OfRank("flip_num", p[1], p[2]),
            PushMapTaskTargetType.ColorToFoundation => OfColor("color_to_foundation", p[1], p[2], p[3]),
            PushMapTaskTargetType.ColorToFlip => OfColor("flip_color", p[1], p[2], p[3]),
            PushMapTaskTargetType.CardToFoundation => ("card_to_foundation", all: false, [Card(p[1])]),
            PushMapTaskTargetType.CardToFlip => ("flip_card", all: false, [Card(p[1])]),
            PushMapTaskTargetType.TwoCardsToFoundation => ("TwoCardsToFoundation", all: false, [Card(p[1]), Card(p[2])]),
            PushMapTaskTargetType.CountToFoundation => ("CountToFoundation", all: false, [p[1]]),
            PushMapTaskTargetType.CountColorToFoundation => ("ColorCountToFoundation", all: false, [p[1], Color(p[2])]),
            PushMapTaskTargetType.ClearTableColumn => ("clearColumn", all: false, [p[1]]),
            PushMapTaskTargetType.SuitToFlip => (
                "suit_to_flip",
                all: false,
                [p[1], GameCardFunc.instance.GetCardSuitGlyph((CardSuit)p[2])]
            ),
            _ => ("finish_game", all: false, []),
        };

    static (string key, bool all, object[] arguments) OfRank(string key, int count, int rank)
    {
        string cards = Localize($"rank_{rank}");
        return count == 4 ? (key, all: true, [cards]) : (key, all: false, [Number(count), cards]);
    }

    static (string key, bool all, object[] arguments) OfColor(string key, int count, int color, int rank) =>
        (key, all: count == 2, [Color(color), GameCardFunc.instance.GetCardValueGlyph(rank, isBlack: color == 0)]);

    static string Localize(string key) => Localization_Zanth.GetString_Zanth(key);

    static string Number(int n) => n is >= 1 and <= 4 ? Localize(smallNumbers[n - 1]) : $"{n}";

    static string Color(int color) => Localize(color == 0 ? "black" : "red");

    static string Card(int card) => GameCardFunc.instance.GetCardSuitAndValueGlyph(card);
}
