namespace Pelvane;

/// <summary>Calls that a template has bound to what a component tells. They stay, whatever code adds and removes.</summary>
public abstract class BoundSignal
{
    readonly List<BoundCall> bound = [];

    public IReadOnlyList<BoundCall> Bound => bound;

    public void Bind(BoundCall call) => bound.Add(call);

    /// <summary>What it brings to its listeners; null when it only says that something happened.</summary>
    internal virtual Type? ValueType => null;

    protected static void Guard(Delegate listener, Exception e) =>
        Log.Error($"Signal: {listener.Method.DeclaringType?.Name}.{listener.Method.Name}", e);
}

/// <summary>What a component tells others. Templates bind calls that stay; code adds and removes its own.</summary>
public sealed class Signal : BoundSignal
{
    Action? listeners;

    public void Add(Action listener) => listeners += listener;

    public void Remove(Action listener) => listeners -= listener;

    /// <summary>Drops what code has added; the template's calls stay.</summary>
    public void Clear() => listeners = null;

    public void Raise()
    {
        if (Bound.Count > 0)
            foreach (var call in Bound.ToArray())
                call.Invoke();
        if (listeners == null)
            return;
        foreach (var one in Delegate.EnumerateInvocationList(listeners))
            try
            {
                one();
            }
            catch (Exception e)
            {
                Guard(one, e);
            }
    }
}

/// <summary>A signal that brings a value.</summary>
public sealed class Signal<T> : BoundSignal
{
    Action<T>? listeners;

    internal override Type ValueType => typeof(T);

    public void Add(Action<T> listener) => listeners += listener;

    public void Remove(Action<T> listener) => listeners -= listener;

    /// <inheritdoc cref="Signal.Clear"/>
    public void Clear() => listeners = null;

    public void Raise(T value)
    {
        if (Bound.Count > 0)
            foreach (var call in Bound.ToArray())
                call.Invoke(value);
        if (listeners == null)
            return;
        foreach (var one in Delegate.EnumerateInvocationList(listeners))
            try
            {
                one(value);
            }
            catch (Exception e)
            {
                Guard(one, e);
            }
    }
}
