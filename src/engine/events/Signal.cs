using System.Reflection;

namespace Pelvane;

/// <summary>A call that a template binds: a method of a component, with the values written there.</summary>
public sealed class BoundCall(Component target, string method, object?[] arguments)
{
    MethodInfo? found;

    public Component Target { get; } = target;
    public string Method { get; } = method;
    public object?[] Arguments { get; } = arguments;

    public static MethodInfo? Find(Type type, string method, int arguments) =>
        type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.FlattenHierarchy).FirstOrDefault(m => m.Name == method && m.GetParameters().Length == arguments);

    internal void Invoke()
    {
        if (!Target.IsAlive()) return;
        found ??= Find(Target.GetType(), Method, Arguments.Length) ?? throw new MissingMethodException(Target.GetType().Name, Method);
        try { found.Invoke(Target, Arguments); }
        catch (TargetInvocationException e) { Log.Error($"{Target.Object.Path}: {Target.GetType().Name}.{Method}", e.InnerException!); }
    }
}

/// <summary>What a component tells others. Templates bind calls that stay; code adds and removes its own.</summary>
public sealed class Signal
{
    readonly List<BoundCall> bound = [];
    Action? listeners;

    public IReadOnlyList<BoundCall> Bound => bound;

    public void Bind(BoundCall call) => bound.Add(call);
    public void Add(Action listener) => listeners += listener;
    public void Remove(Action listener) => listeners -= listener;
    /// <summary>Drops what code has added; the template's calls stay.</summary>
    public void Clear() => listeners = null;

    public void Raise()
    {
        foreach (var call in bound.ToArray()) call.Invoke();
        if (listeners == null) return;
        foreach (var one in Delegate.EnumerateInvocationList(listeners))
            try { one(); }
            catch (Exception e) { Log.Error($"Signal: {one.Method.DeclaringType?.Name}.{one.Method.Name}", e); }
    }
}

/// <summary>A signal that brings a value.</summary>
public sealed class Signal<T>
{
    Action<T>? listeners;

    public void Add(Action<T> listener) => listeners += listener;
    public void Remove(Action<T> listener) => listeners -= listener;
    public void Clear() => listeners = null;

    public void Raise(T value)
    {
        if (listeners == null) return;
        foreach (var one in Delegate.EnumerateInvocationList(listeners))
            try { one(value); }
            catch (Exception e) { Log.Error($"Signal: {one.Method.DeclaringType?.Name}.{one.Method.Name}", e); }
    }
}
