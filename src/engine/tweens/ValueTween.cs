namespace Pelvane;

/// <summary>Interpolates one value from its value at the start to an end value.</summary>
public sealed class ValueTween<T>(Func<T> read, Action<T> write, T end, float duration, Func<T, T, float, T> mix) : Tween
{
    T? from;
    bool given;

    /// <summary>Sets the start value and writes it immediately, instead of reading the current value.</summary>
    public ValueTween<T> From(T value)
    {
        from = value;
        given = true;
        write(value);
        return this;
    }

    internal ValueTween<T> Setup()
    {
        Duration = duration;
        return this;
    }

    protected override void Begin()
    {
        if (!given)
            from = read();
    }

    protected override void Apply(float time, float progress, int pass) => write(mix(from!, end, progress));
}
