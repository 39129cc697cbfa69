namespace Pelvane;

/// <summary>What an object wants of the group that it stands in.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>Stands where it was put, and the others close up.</summary>
    public bool IsLeftOut { get; set; }

    /// <summary>How much of the room that is left over it takes, beside what others ask for.</summary>
    public float Grow { get; set; }

    /// <summary>Never smaller than this while it grows.</summary>
    public float MinLength { get; set; }

    /// <summary>As long as what is in it, or shorter when the line has no room: a text then finds its own way.</summary>
    public bool Fits { get; set; }
}
