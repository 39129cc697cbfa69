namespace Pelvane;

/// <summary>The base class of signals. It holds the listeners that a template has bound, which code cannot remove.</summary>
public abstract class BoundSignal
{
    readonly List<BoundCall> bound = [];

    public IReadOnlyList<BoundCall> Bound => bound;

    public void Bind(BoundCall call) => bound.Add(call);

    /// <summary>The type of the value that listeners receive, or null when the signal has none.</summary>
    internal virtual Type? ValueType => null;

    protected static void Guard(Delegate listener, Exception e) =>
        Log.Error($"Signal: {listener.Method.DeclaringType?.Name}.{listener.Method.Name}", e);
}

/// <summary>A component's event. Templates bind permanent listeners to it, and code adds and removes its own.</summary>
public sealed class Signal : BoundSignal
{
    Action? listeners;

    public void Add(Action listener) => listeners += listener;

    public void Remove(Action listener) => listeners -= listener;

    /// <summary>Removes the listeners that code has added. The template's listeners stay.</summary>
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

/// <summary>A component's event that passes a value to its listeners.</summary>
public sealed class Signal<T> : BoundSignal
{
    Action<T>? listeners;

    internal override Type ValueType => typeof(T);

    public void Add(Action<T> listener) => listeners += listener;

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
