namespace Pelvane;

/// <summary>Arranges what asks for it, once a frame and after everything has moved.</summary>
public static class Layout
{
    static readonly List<ILayout> waiting = [];

    /// <summary>Arranges it in this frame; asking twice costs nothing.</summary>
    public static void Mark(ILayout layout)
    {
        if (!waiting.Contains(layout)) waiting.Add(layout);
    }

    /// <summary>Now, for callers that read sizes in the next line.</summary>
    public static void Rebuild(SceneObject root)
    {
        foreach (var layout in root.GetAllInChildren<ILayout>()) layout.Measure();
        Step();
    }

    internal static void Step()
    {
        // An inner group's size decides the outer one's places, so those that ask meanwhile are served in the same frame.
        for (int i = 0; i < waiting.Count && i < 10_000; i++)
            if (waiting[i].IsAlive()) waiting[i].Arrange();
        waiting.Clear();
    }
}

public interface ILayout
{
    /// <summary>Looks whether anything that it depends on has changed, and marks itself.</summary>
    void Measure();
    void Arrange();
}
