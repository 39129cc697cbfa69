namespace Zanth;

/// <summary>An observable number that is not stored.</summary>
public sealed class IntProperty : Property<int>;

/// <summary>An observable value. The first assignment always counts as a change, and so does every assignment of null.</summary>
public class Property<T>
{
    private protected bool mSetted;
    private protected T mValue;
    event Action<T>? mSetter;

    public Property()
        : this(default!) { }

    public Property(T value) => mValue = value;

    public T Value
    {
        get => GetValue();
        set => SetValue(value);
    }

    protected virtual T GetValue() => mValue;

    protected virtual void SetValue(T value)
    {
        if (!IsValueChanged(value))
            return;
        mValue = value;
        DispatchValueChangeEvent();
        mSetted = true;
    }

    protected virtual bool IsValueChanged(T value) => !mSetted || value is null || !EqualityComparer<T>.Default.Equals(value, mValue);

    protected virtual void DispatchValueChangeEvent() => mSetter?.Invoke(mValue);

    /// <returns>A handle that ends the binding when it is disposed.</returns>
    public CustomDisposable Bind(Action<T> setter)
    {
        mSetter += setter;
        return new(() => mSetter -= setter);
    }

    [Unused]
    public CustomDisposable BindWithInitialValue(Action<T> setter)
    {
        setter(GetValue());
        return Bind(setter);
    }

    /// <summary>Removes all bindings. A stored property then no longer saves its changes.</summary>
    [Unused]
    public void UnBindAll() => mSetter = null;
}
