using System.Diagnostics.CodeAnalysis;

namespace Pelvane;

/// <summary>What the engine can destroy while others still hold it: scene objects, components, assets.</summary>
public abstract class EngineObject
{
    public virtual string Name { get; set; } = "";
    public bool Destroyed { get; internal set; }

    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class EngineObjectExtensions
{
    /// <summary>False for null and from the destroy call on: kept references to destroyed things are normal here.</summary>
    public static bool IsAlive<T>([NotNullWhen(true)] this T? target)
        where T : class => target is not null && target is not EngineObject { Destroyed: true };
}
