namespace Pelvane;

/// <summary>A lazy static value that is recreated whenever the engine starts, because tests run many games in one process.</summary>
public sealed class PerRun<T>(Func<T> make)
{
    readonly Lock gate = new();
    volatile int run = -1;
    T value = default!;

    public T Value
    {
        get
        {
            if (run == Engine.Run)
                return value;
            lock (gate)
            {
                if (run == Engine.Run)
                    return value;
                value = make();
                run = Engine.Run;
                return value;
            }
        }
        set
        {
            lock (gate)
            {
                this.value = value;
                run = Engine.Run;
            }
        }
    }
}
