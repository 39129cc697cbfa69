namespace Pelvane;

/// <summary>Tells what holds the program's memory.</summary>
static class RobotMemory
{
    const int Listed = 20;

    /// <summary>Returns the managed heap, the graphics card's textures and the largest of them. A texture is held a second time in main memory.</summary>
    public static string Describe()
    {
        var textures = (Engine.Renderer as GlRenderer)?.Textures.All.ToList() ?? [];
        var largest = textures.OrderByDescending(BytesOf).Take(Listed).Select(static t => $"{t.Name} {t.Width}x{t.Height}");
        long committed = GC.GetGCMemoryInfo().TotalCommittedBytes;
        return $"{GC.GetTotalMemory(forceFullCollection: false) >> 20} MB of objects in {committed >> 20} MB of heap, {textures.Count} textures of {textures.Sum(BytesOf) >> 20} MB: {string.Join(", ", largest)}";
    }

    static long BytesOf(Texture texture) => 4L * texture.Width * texture.Height;
}
