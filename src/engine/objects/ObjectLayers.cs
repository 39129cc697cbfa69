namespace Pelvane;

/// <summary>The names of the object layers that a camera's culling mask selects.</summary>
public static class ObjectLayers
{
    static readonly string[] names = ["Default", "", "", "", "", "UI", "Truck", "TruckShadow", "Card", "RenderObject"];

    public static int IndexOf(string name) =>
        int.TryParse(name, out int number) ? number
        : Array.IndexOf(names, name) is >= 0 and var found ? found
        : throw new FormatException($"no layer \"{name}\"");
}
