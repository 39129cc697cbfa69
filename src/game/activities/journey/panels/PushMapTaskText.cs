using Zanth.Localization;

namespace Zanth.Common;

/// <summary>A journey level's task in the player's words.</summary>
static class PushMapTaskText
{
    static readonly string[] smallNumbers = ["one", "two", "three", "four"];

    /// <summary>Empty for a task that this game does not know.</summary>
    public static string Of(PushMapActivityModel journey, int level)
    {
        int[] p = journey.GetNowPushMapLevelTaskParam();
        var (limit, target) = ((PushMapTaskLimitType)journey.GetLimitType(), (PushMapTaskTargetType)journey.GetTargetType());
        string limited = limit switch
        {
            PushMapTaskLimitType.StepLimit => "_step_limit",
            PushMapTaskLimitType.TimeLimit => "_time_limit",
            _ => "",
        };
        if (limit == PushMapTaskLimitType.Unknown || target == PushMapTaskTargetType.Unknown)
            return "";
        if (target == PushMapTaskTargetType.FinishGame && limited == "")
            return $"{Say("common_level")} {level}";

        var (key, all, arguments) = Words(target, p);
        string format = Say($"push_map_{key}{limited}{(all ? "_all" : "")}");
        return string.Format(format, limited == "" ? arguments : [.. arguments, LimitOf(limit, p[0])]);
    }

    /// <summary>As it stands in texts: minutes and seconds, or moves.</summary>
    public static string LimitOf(PushMapTaskLimitType limit, int amount) =>
        limit == PushMapTaskLimitType.TimeLimit ? TimeUtils_Zanth.FormatTwoTime_Zanth(amount) : $"{amount}";

    /// <param name="p">The limit's amount, then the target's numbers.</param>
    /// <returns>The key, whether all cards of the kind are meant, and what stands in the text.</returns>
    static (string key, bool all, object[] arguments) Words(PushMapTaskTargetType target, int[] p) =>
        target switch
        {
            PushMapTaskTargetType.NumToFoundation => OfRank("num_to_foundation", p[1], p[2]),
            PushMapTaskTargetType.NumToFlip => OfRank("flip_num", p[1], p[2]),
            PushMapTaskTargetType.ColorToFoundation => OfColor("color_to_foundation", p[1], p[2], p[3]),
            PushMapTaskTargetType.ColorToFlip => OfColor("flip_color", p[1], p[2], p[3]),
            PushMapTaskTargetType.CardToFoundation => ("card_to_foundation", false, [Card(p[1])]),
            PushMapTaskTargetType.CardToFlip => ("flip_card", false, [Card(p[1])]),
            PushMapTaskTargetType.TwoCardsToFoundation => ("TwoCardsToFoundation", false, [Card(p[1]), Card(p[2])]),
            PushMapTaskTargetType.CountToFoundation => ("CountToFoundation", false, [p[1]]),
            PushMapTaskTargetType.CountColorToFoundation => ("ColorCountToFoundation", false, [p[1], Color(p[2])]),
            PushMapTaskTargetType.ClearTableColumn => ("clearColumn", false, [p[1]]),
            PushMapTaskTargetType.SuitToFlip => ("suit_to_flip", false, [p[1], GameCardFunc.instance.GetCardSuitGlyph((CardSuit)p[2])]),
            _ => ("finish_game", false, []),
        };

    static (string, bool, object[]) OfRank(string key, int count, int rank)
    {
        string glyph = GameCardFunc.instance.GetLightCardValueGlyph(rank);
        return count == 4 ? (key, true, [glyph]) : (key, false, [Number(count), glyph]);
    }

    static (string, bool, object[]) OfColor(string key, int count, int color, int rank) =>
        (key, count == 2, [Color(color), GameCardFunc.instance.GetCardValueGlyph(rank, isBlack: color == 0)]);

    static string Say(string key) => Localization_Zanth.GetString_Zanth(key);

    static string Number(int n) => n is >= 1 and <= 4 ? Say(smallNumbers[n - 1]) : $"{n}";

    static string Color(int color) => Say(color == 0 ? "black" : "red");

    static string Card(int card) => GameCardFunc.instance.GetCardSuitAndValueGlyph(card);
}
