namespace Pelvane;

/// <summary>The coarse order of drawing, from back to front. Numbers inside a layer come second.</summary>
public static class SortingLayers
{
    static readonly string[] names = ["Background", "Default", "Card", "UI"];

    public static int IndexOf(string name)
    {
        int found = Array.IndexOf(names, name);
        return found >= 0 ? found : throw new ArgumentException($"no sorting layer \"{name}\": there are {string.Join(", ", names)}");
    }
}
