using System.Diagnostics.CodeAnalysis;

namespace Pelvane;

/// <summary>
/// The base class of scene objects, components and assets: everything that can be destroyed while references to it remain.
/// </summary>
public abstract class EngineObject
{
    public virtual string Name { get; set; } = "";
    public bool Destroyed { get; internal set; }

    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class EngineObjectExtensions
{
    /// <summary>Whether a reference is neither null nor destroyed. Keeping references to destroyed objects is normal.</summary>
    public static bool IsAlive<T>([NotNullWhen(true)] this T? target)
        where T : class => target is not null && target is not EngineObject { Destroyed: true };
}
