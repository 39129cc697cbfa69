namespace Tovak.Framework.Audio;

public enum BinaryHeapSortMode
{
    kMin,
    kMax,
}

/// <summary>How a batch is inserted: element by element in O(n log n), or by rebuilding the heap in O(n).</summary>
public enum BinaryHeapBuildMode
{
    kNLog = 1,
    kN = 2,
}

public interface IBinaryHeapElement
{
    float SortScore { get; }

    /// <summary>The element's index in the heap, counted from 1.</summary>
    int HeapIndex { set; }

    /// <summary>Restores the heap's order after the score of this element has changed.</summary>
    void RebuildHeap<T>(BinaryHeap<T> heap)
        where T : class, IBinaryHeapElement;
}

/// <summary>A binary min-heap or max-heap ordered by score. An inserted element never moves above one with an equal score.</summary>
public sealed class BinaryHeap<T>
    where T : class, IBinaryHeapElement
{
    readonly List<T> mArray;
    BinaryHeapSortMode mSortMode;

    /// <param name="minSize">The number of elements for which there is room from the start.</param>
    public BinaryHeap(int minSize, BinaryHeapSortMode sortMode)
    {
        mArray = new(minSize + 1) { null! }; // Indices start at 1, so the children of i are 2i and 2i + 1.
        mSortMode = sortMode;
    }

    public BinaryHeap(T[] dataArray, BinaryHeapSortMode sortMode)
        : this(dataArray.Length, sortMode) => Insert(dataArray, BinaryHeapBuildMode.kN);

    int Last => mArray.Count - 1;

    bool IsBetter(T a, T b) => mSortMode == BinaryHeapSortMode.kMin ? a.SortScore < b.SortScore : a.SortScore > b.SortScore;

    [Unused]
    public bool HasValue() => Last > 0;

    public T? Top() => GetElement(1);

    public T? GetElement(int index) => index >= 1 && index <= Last ? mArray[index] : null;

    public void Clear() => mArray.RemoveRange(1, Last);

    public void Insert(T element)
    {
        mArray.Add(element ?? throw new NullReferenceException("BinaryHeap Not Support Insert Null Object"));
        ProcolateUp(Last);
    }

    public void Insert(T[] dataArray, BinaryHeapBuildMode buildMode)
    {
        if (buildMode == BinaryHeapBuildMode.kNLog)
        {
            foreach (var element in dataArray)
                Insert(element);
            return;
        }
        mArray.AddRange(dataArray);
        SortAsCurrentMode();
    }

    public T? Pop()
    {
        var top = Top();
        RemoveAt(1);
        return top;
    }

    public void RemoveAt(int index)
    {
        if (index < 1 || index > Last)
            return;
        var moved = mArray[Last];
        mArray.RemoveAt(Last);
        if (index > Last)
            return;
        Put(moved, index);
        RebuildAtIndex(index);
    }

    /// <summary>Restores the heap order after the score of the element at this index has changed.</summary>
    public void RebuildAtIndex(int index)
    {
        if (index < 1 || index > Last)
            return;
        if (index > 1 && IsBetter(mArray[index], mArray[index / 2]))
            ProcolateUp(index);
        else
            ProcolateDown(index);
    }

    public void Sort(BinaryHeapSortMode sortMode)
    {
        if (mSortMode == sortMode)
            return;
        mSortMode = sortMode;
        SortAsCurrentMode();
    }

    public void SortAsCurrentMode()
    {
        for (int i = Last; i >= 1; i--)
            ProcolateDown(i);
    }

    void ProcolateUp(int index)
    {
        var element = mArray[index];
        for (; index > 1 && IsBetter(element, mArray[index / 2]); index /= 2)
            Put(mArray[index / 2], index);
        Put(element, index);
    }

    void ProcolateDown(int index)
    {
        var element = mArray[index];
        while (2 * index <= Last)
        {
            int child = 2 * index;
            if (child < Last && IsBetter(mArray[child + 1], mArray[child]))
                child++;
            if (!IsBetter(mArray[child], element))
                break;
            Put(mArray[child], index);
            index = child;
        }
        Put(element, index);
    }

    void Put(T element, int index)
    {
        mArray[index] = element;
        element.HeapIndex = index;
    }
}
