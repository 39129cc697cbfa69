namespace Zanth;

/// <summary>Reads the integer lists of vehicle configs, whose trailing entries may be left out.</summary>
static class ConfigNumbers
{
    public static float Thousandths(this List<int> numbers, int index, float otherwise = 0) =>
        index < numbers.Count ? numbers[index] / 1000f : otherwise;

    /// <param name="alpha">The alpha, from 0 to 255, for a list that has only red, green and blue.</param>
    public static Color ToColour(this List<int> channels, int alpha) =>
        channels is [var r, var g, var b, ..]
            ? new(r / 255f, g / 255f, b / 255f, (channels.Count > 3 ? channels[3] : alpha) / 255f)
            : Color.Clear;
}
