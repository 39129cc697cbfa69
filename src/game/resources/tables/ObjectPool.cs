namespace Game.Table.Utils;

/// <summary>A pool of objects. It returns the most recently released one, or creates a new one.</summary>
public sealed class ObjectPool<T>(Action<T>? actionOnGet = null, Action<T>? actionOnRelease = null)
    where T : class, new()
{
    readonly Stack<T> free = [];

    /// <summary>The number of objects that the pool has created.</summary>
    public int countAll { get; private set; }
    public int countActive => countAll - countInactive;
    public int countInactive => free.Count;

    public T Get()
    {
        ObjectPoolInfo.ModifyCountActive(1);
        if (free.TryPop(out var element))
            ObjectPoolInfo.ModifyCountInactive(-1);
        else
        {
            element = new();
            countAll++;
        }
        actionOnGet?.Invoke(element);
        return element;
    }

    /// <summary>Takes an object back. One that is in the pool already is refused, so that no two users share it.</summary>
    public void Release(T element)
    {
        if (free.Contains(element))
        {
            Log.Error("Internal error. Trying to destroy object that is already released to pool.");
            return;
        }
        ObjectPoolInfo.ModifyCountActive(-1);
        ObjectPoolInfo.ModifyCountInactive(1);
        actionOnRelease?.Invoke(element);
        free.Push(element);
    }
}

/// <summary>Counts the objects of all pools, to find out whether some are never released.</summary>
public static class ObjectPoolInfo
{
    static readonly PerRun<int> active = new(static () => 0),
        inactive = new(static () => 0);

    public static int pCountActive => active.Value;
    public static int pCountInactive => inactive.Value;

    public static void ModifyCountActive(int offset) => active.Value = Math.Max(0, active.Value + offset);

    public static void ModifyCountInactive(int offset) => inactive.Value += offset;
}

/// <summary>A pool of empty lists.</summary>
public static class ListPool<T>
{
    static readonly PerRun<ObjectPool<List<T>>> pool = new(static () => new(actionOnRelease: static list => list.Clear()));

    public static List<T> Get() => pool.Value.Get();

    /// <returns>Always null, to overwrite the reference to the list.</returns>
    public static List<T>? Release(List<T>? list)
    {
        if (list != null)
            pool.Value.Release(list);
        return null;
    }
}

public static class ListPool
{
    /// <summary>Returns the list itself, or one from the pool when it is null.</summary>
    [Unused]
    public static List<T> SafeGet<T>(List<T>? list) => list ?? ListPool<T>.Get();

    /// <inheritdoc cref="ListPool{T}.Release"/>
    public static List<T>? Release<T>(List<T>? list) => ListPool<T>.Release(list);
}
