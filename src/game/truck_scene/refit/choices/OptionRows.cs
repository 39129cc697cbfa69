namespace Zanth;

/// <summary>The layout of a step's options in two rows.</summary>
/// <param name="Upper">The number of options in the upper row.</param>
public readonly record struct OptionRows(int Upper, float UpperSpacing, float LowerSpacing, float Scale)
{
    public static OptionRows Of(int count)
    {
        int upper = count switch
        {
            <= 4 => count,
            <= 6 => 3,
            <= 8 => 4,
            _ => Math.Max(5, (count + 1) / 2),
        };
        float Spacing(int inRow) =>
            upper > 5 ? -66
            : upper == 5 ? -20
            : inRow switch
            {
                <= 2 => 150,
                3 => 95,
                _ => -5,
            };
        return new(
            upper,
            Spacing(upper),
            Spacing(count - upper),
            upper switch
            {
                <= 3 => 1,
                4 or 5 => .92f,
                _ => .7f,
            }
        );
    }
}
