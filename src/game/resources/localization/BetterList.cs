using System.Buffers;

namespace Zanth.Localization;

/// <summary>
/// A list that gives access to its array and takes it from a pool. Only the first <see cref="size"/> elements of the array count.
/// </summary>
public sealed class BetterList<T> : IEnumerable<T>
{
    /// <returns>A positive number when the left element belongs after the right one.</returns>
    public delegate int CompareFunc(T left, T right);

    public T[] buffer = [];
    public int size;
    bool isPooled; // ToArray gives the array away, which must then never return to the pool.

    public T this[int i]
    {
        get => buffer[i];
        set => buffer[i] = value;
    }

    public IEnumerator<T> GetEnumerator() => buffer.Take(size).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    // ---- adding ----

    public void Add(T item) => Insert(size, item);

    /// <summary>Inserts an element. An index outside the list appends it.</summary>
    public void Insert(int index, T item) => OpenGap(index >= 0 && index < size ? index : size, 1)[0] = item;

    public void AddRange(BetterList<T> other)
    {
        int count = other.size;
        var gap = OpenGap(size, count); // This may replace the array of the other list too, when a list is added to itself.
        other.buffer.AsSpan(0, count).CopyTo(gap);
    }

    public void AddRange(IReadOnlyCollection<T>? collection, int rangeCount = int.MaxValue) => InsertRange(size, 0, collection, rangeCount);

    [Unused]
    public void InsertRange(int index, IReadOnlyCollection<T>? collection, int rangeCount = int.MaxValue) =>
        InsertRange(index, 0, collection, rangeCount);

    /// <summary>Inserts up to <paramref name="rangeCount"/> elements of a collection, from one of its elements on.</summary>
    public void InsertRange(int index, int collectionStartIndex, IReadOnlyCollection<T>? collection, int rangeCount)
    {
        if (collection == null)
            return;
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)index, (uint)size, nameof(index));
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)collectionStartIndex, (uint)collection.Count, nameof(collectionStartIndex));
        T[] added = [.. collection.Skip(collectionStartIndex).Take(rangeCount)];
        added.CopyTo(OpenGap(index, added.Length));
    }

    /// <summary>Moves the elements from an index on, and returns the gap before them.</summary>
    Span<T> OpenGap(int index, int count)
    {
        if (size + count > buffer.Length)
            AllocateMore(size + count);
        Array.Copy(buffer, index, buffer, index + count, size - index);
        size += count;
        return buffer.AsSpan(index, count);
    }

    void AllocateMore(int min)
    {
        var larger = ArrayPool<T>.Shared.Rent(Math.Max(min, 2 * buffer.Length));
        Array.Copy(buffer, larger, size);
        RecycleBuffer(larger, isPooled: true);
    }

    void RecycleBuffer(T[] next, bool isPooled)
    {
        if (this.isPooled)
            ArrayPool<T>.Shared.Return(buffer, clearArray: true);
        buffer = next;
        this.isPooled = isPooled;
    }

    // ---- removing ----

    /// <summary>Removes an element. An index outside the list is ignored.</summary>
    public void RemoveAt(int index)
    {
        if (index < 0 || index >= size)
            return;
        size--;
        Array.Copy(buffer, index + 1, buffer, index, size - index);
        buffer[size] = default!;
    }

    public bool Remove(T item)
    {
        int index = IndexOf(item);
        RemoveAt(index);
        return index >= 0;
    }

    /// <summary>Removes and returns the last element, or the default value when the list is empty.</summary>
    public T? Pop()
    {
        var last = size > 0 ? buffer[size - 1] : default;
        RemoveAt(size - 1);
        return last;
    }

    /// <summary>Empties the list but keeps its array, for the next elements.</summary>
    public void Clear() => size = 0;

    /// <summary>Empties the list and returns its array to the pool.</summary>
    public void Release()
    {
        size = 0;
        RecycleBuffer([], isPooled: false);
    }

    // ---- searching, sorting, copying ----

    public int IndexOf(T item) => Array.IndexOf(buffer, item, 0, size);

    public bool Contains(T item) => IndexOf(item) >= 0;

    /// <summary>Sorts the list. Equal elements keep their order.</summary>
    public void Sort(CompareFunc comparer)
    {
        for (int i = 1; i < size; i++)
        for (int j = i; j > 0 && comparer(buffer[j - 1], buffer[j]) > 0; j--)
            (buffer[j - 1], buffer[j]) = (buffer[j], buffer[j - 1]);
    }

    /// <summary>Replaces the array with one of exactly the list's length, which does not belong to the pool.</summary>
    public void Trim() => RecycleBuffer(buffer[..size], isPooled: false);

    /// <summary>Trims the list and returns its own array.</summary>
    public T[] ToArray()
    {
        Trim();
        return buffer;
    }
}
