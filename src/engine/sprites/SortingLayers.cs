namespace Pelvane;

/// <summary>The sorting layers, from back to front. The order number sorts within a layer.</summary>
public static class SortingLayers
{
    static readonly string[] names = ["Background", "Default", "Card", "UI"];

    public static int IndexOf(string name)
    {
        int found = Array.IndexOf(names, name);
        return found >= 0 ? found : throw new ArgumentException($"no sorting layer \"{name}\": there are {string.Join(", ", names)}");
    }
}
