namespace Zanth;

/// <summary>A value that tells when it changes. The first assignment counts as a change, and so does every null text.</summary>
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

    /// <returns>Ends the binding.</returns>
    public CustomDisposable Bind(Action<T> setter)
    {
        mSetter += setter;
        return new(() => mSetter -= setter);
    }

    public CustomDisposable BindWithInitialValue(Action<T> setter)
    {
        setter(GetValue());
        return Bind(setter);
    }

    /// <summary>A stored property no longer writes then.</summary>
    public void UnBindAll() => mSetter = null;
}
