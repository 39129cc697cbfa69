using System.Numerics;

namespace Pelvane;

/// <summary>
/// A shader name with keywords and uniform values. Copy a material before changing it, unless all its users should change.
/// </summary>
public sealed class Material : EngineObject
{
    readonly Dictionary<string, object> values = [];
    readonly HashSet<string> keywords = [];
    int version;
    string? variant;

    /// <summary>Materials with the same stamp have the same values: one is an unchanged copy of the other.</summary>
    internal object ValueStamp { get; private set; } = new();

    /// <summary>The first render queue whose meshes are alpha-blended.</summary>
    public const int TransparentQueue = 3000;

    public string Shader
    {
        get;
        set
        {
            field = value;
            InvalidateVariant();
        }
    }

    /// <summary>The cache key of the compiled shader program: the shader's name and the sorted keywords.</summary>
    internal string Variant => variant ??= string.Join(' ', [Shader, .. keywords.Order(StringComparer.Ordinal)]);

    /// <summary>The render queue. Lower queues are drawn first.</summary>
    public int Queue
    {
        get;
        set
        {
            field = value;
            version++;
        }
    } = 2000;

    /// <summary>A counter that grows whenever the material or one of its textures changes, so that cached images are redrawn.</summary>
    public int Version
    {
        get
        {
            int all = version;
            foreach (var value in values.Values)
                if (value is Texture picture)
                    all += picture.Version;
            return all;
        }
    }

    /// <summary>Enumerates the uniform values by name.</summary>
    public Dictionary<string, object>.Enumerator GetEnumerator() => values.GetEnumerator();

    public IReadOnlyCollection<string> Keywords => keywords;

    public Material(string shader, string name = "")
    {
        Shader = shader;
        Name = name;
    }

    public Material(Material other)
        : this(other.Shader, other.Name) => CopyFrom(other);

    /// <summary>Replaces this material's shader, queue, values and keywords with those of another.</summary>
    public void CopyFrom(Material other)
    {
        version = Version; // The old textures' versions are folded in, so that Version never falls.
        Shader = other.Shader;
        Queue = other.Queue;
        values.Clear();
        keywords.Clear();
        foreach (var (key, value) in other.values)
            values[key] = value;
        keywords.UnionWith(other.keywords);
        ValueStamp = other.ValueStamp;
    }

    public bool Has(string property) => values.ContainsKey(property);

    public T? Get<T>(string property) => values.TryGetValue(property, out var v) && v is T value ? value : default;

    public void Set(string property, object value)
    {
        if (values.TryGetValue(property, out var old) && old.Equals(value))
            return;
        (value as Texture)?.Expect();
        values[property] = value;
        ValueStamp = new();
        version += 1 + ((old as Texture)?.Version ?? 0);
    }

    public void Remove(string property)
    {
        if (!values.Remove(property, out var old))
            return;
        ValueStamp = new();
        version += 1 + ((old as Texture)?.Version ?? 0);
    }

    public float GetFloat(string property) => Get<float>(property);

    public void SetFloat(string property, float value) => Set(property, value);

    public bool HasKeyword(string keyword) => keywords.Contains(keyword);

    public void SetKeyword(string keyword, bool on)
    {
        if (on ? keywords.Add(keyword) : keywords.Remove(keyword))
            InvalidateVariant();
    }

    void InvalidateVariant()
    {
        variant = null;
        version++;
    }
}
