namespace Zanth;

/// <summary>
/// Config files hold numbers as integers, and leave out what has its default. These functions write edited values that way. Where nothing was
/// edited they keep what was loaded, so that an unchanged record stays as its author wrote it.
/// </summary>
static class Edited
{
    /// <param name="read">Converts the config's form to the values that are edited.</param>
    public static T OrLoaded<T, TValue>(T edited, T loaded, Func<T, TValue> read) => Equals(read(edited), read(loaded)) ? loaded : edited;

    /// <summary>Returns the icon that a record names, or null when the vehicle lacks it.</summary>
    public static Sprite? FindIcon(string folder, string name) => name == "" ? null : Engine.Assets.Load<Sprite>($"{folder}/{name}.png");

    public static int Thousandths(float value) => (int)MathF.Round(value * 1000);

    public static List<int> Rgb(Color color) => [Channel(color.R), Channel(color.G), Channel(color.B)];

    public static List<int> Rgba(Color color) => [.. Rgb(color), Channel(color.A)];

    static int Channel(float value) => (int)MathF.Round(value * 255);
}
