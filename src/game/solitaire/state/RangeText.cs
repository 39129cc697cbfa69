namespace Zanth;

/// <summary>A range from a config. "0_120_50" maps the numbers from 0 to 120, both included, to the value 50.</summary>
readonly record struct RangeText(int From, int To, int Value)
{
    static RangeText Parse(string text) => TryParse(text) ?? throw new FormatException($"\"{text}\" is no range such as 0_120_50");

    public static RangeText? TryParse(string text) =>
        text.Split('_') is [var from, var to, var value]
        && int.TryParse(from, out int a)
        && int.TryParse(to, out int b)
        && int.TryParse(value, out int c)
            ? new(a, b, c)
            : null;

    /// <summary>Finds the range that contains the number, or the last range if none does.</summary>
    /// <returns>The range's value and index; (0, 0) for an empty list.</returns>
    public static (int value, int index) Find(IReadOnlyList<string> ranges, int number)
    {
        for (int i = 0; i < ranges.Count; i++)
        {
            var range = Parse(ranges[i]);
            if (range.From <= number && number <= range.To || i == ranges.Count - 1)
                return (range.Value, i);
        }
        return (0, 0);
    }
}
