namespace GameFramework.Runtime.Base.Event.EasyEvent;

/// <summary>An event that can be listened to without its arguments.</summary>
public interface IEasyEvent
{
    IUnRegister Register(Action onEvent);
}

/// <summary>
/// A list of event listeners, called in the order of registration. It is a multicast delegate: a trigger calls the listeners that were
/// registered when it began, and unregistering removes the most recent equal one.
/// </summary>
public abstract class Handlers<THandler>
    where THandler : Delegate
{
    protected THandler? mOnEvent;

    public IUnRegister Register(THandler onEvent)
    {
        mOnEvent = (THandler)Delegate.Combine(mOnEvent, onEvent);
        return new ActionUnRegister(() => UnRegister(onEvent));
    }

    public void UnRegister(THandler onEvent) => mOnEvent = (THandler?)Delegate.Remove(mOnEvent, onEvent);
}

public sealed class EasyEvent : Handlers<Action>, IEasyEvent
{
    [Unused]
    public void Trigger() => mOnEvent?.Invoke();
}

public sealed class EasyEvent<T> : Handlers<Action<T>>, IEasyEvent
{
    public void Trigger(T t) => mOnEvent?.Invoke(t);

    IUnRegister IEasyEvent.Register(Action onEvent) => Register(_ => onEvent());
}

public sealed class EasyEvent<T, K> : Handlers<Action<T, K>>, IEasyEvent
{
    [Unused]
    public void Trigger(T t, K k) => mOnEvent?.Invoke(t, k);

    IUnRegister IEasyEvent.Register(Action onEvent) => Register((_, _) => onEvent());
}

public sealed class EasyEvent<T, K, S> : Handlers<Action<T, K, S>>, IEasyEvent
{
    [Unused]
    public void Trigger(T t, K k, S s) => mOnEvent?.Invoke(t, k, s);

    IUnRegister IEasyEvent.Register(Action onEvent) => Register((_, _, _) => onEvent());
}
