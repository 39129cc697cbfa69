namespace GameFramework.Runtime.Base.Event.EasyEvent;

/// <summary>Whatever arguments it brings, one can listen without them.</summary>
public interface IEasyEvent
{
    IUnRegister Register(Action onEvent);
}

/// <summary>
/// Handlers in the order of their registration. A delegate does all that is asked: a call goes to those of the moment when it
/// began, and the most recent equal one is removed.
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
    public void Trigger() => mOnEvent?.Invoke();
}

public sealed class EasyEvent<T> : Handlers<Action<T>>, IEasyEvent
{
    public void Trigger(T t) => mOnEvent?.Invoke(t);

    IUnRegister IEasyEvent.Register(Action onEvent) => Register(_ => onEvent());
}

public sealed class EasyEvent<T, K> : Handlers<Action<T, K>>, IEasyEvent
{
    public void Trigger(T t, K k) => mOnEvent?.Invoke(t, k);

    IUnRegister IEasyEvent.Register(Action onEvent) => Register((_, _) => onEvent());
}

public sealed class EasyEvent<T, K, S> : Handlers<Action<T, K, S>>, IEasyEvent
{
    public void Trigger(T t, K k, S s) => mOnEvent?.Invoke(t, k, s);

    IUnRegister IEasyEvent.Register(Action onEvent) => Register((_, _, _) => onEvent());
}
