/*
 * Keeps idle objects in one queue per class, and counts how they are used. The static methods look
 * up the class's collection, creating it on first use, and pass the call on; Acquire takes an idle
 * object or makes one, and Release resets the object and queues it. The dictionary of collections
 * is concurrent, and each collection locks its own queue to keep queue and counters in step.
 */
using System.Collections.Concurrent;

namespace GameFramework;

/// <summary>A pooled object that resets its state when it is released.</summary>
public interface IReference
{
    /// <summary>
    /// Runs on release, before the object is queued and outside the pool's lock, so it must drop
    /// everything that the next user should not see.
    /// </summary>
    void Clear();
}

/// <summary>
/// A snapshot of one pool. Unused is the current queue length and Using the objects handed out and
/// not yet returned; the other four are running totals.
/// </summary>
public readonly record struct ReferencePoolInfo(
    Type Type,
    int UnusedReferenceCount,
    int UsingReferenceCount,
    int AcquireReferenceCount,
    int ReleaseReferenceCount,
    int AddReferenceCount,
    int RemoveReferenceCount
);

/// <summary>Thread-safe object pools, one per class.</summary>
public static class ReferencePool
{
    static readonly PerRun<ConcurrentDictionary<Type, ReferenceCollection>> s_ReferenceCollections = new(() => []);
    static readonly PerRun<bool> m_EnableStrictCheck = new(() => false);

    /// <summary>Whether invalid types and double releases are detected. The check is slow.</summary>
    public static bool EnableStrictCheck
    {
        get => m_EnableStrictCheck.Value;
        set => m_EnableStrictCheck.Value = value;
    }

    public static int Count => s_ReferenceCollections.Value.Count;

    [Unused]
    public static ReferencePoolInfo[] GetAllReferencePoolInfos() => [.. s_ReferenceCollections.Value.Values.Select(static c => c.Info)];

    [Unused]
    public static void ClearAll()
    {
        // Each collection is emptied before the dictionary forgets it. The next call for a class
        // starts a new collection with all counters at zero.
        foreach (var collection in s_ReferenceCollections.Value.Values)
            collection.Remove(int.MaxValue);
        s_ReferenceCollections.Value.Clear();
    }

    [Unused]
    public static T Acquire<T>()
        where T : class, IReference, new() => (T)Acquire(typeof(T));

    public static IReference Acquire(Type referenceType) => CollectionOf(referenceType).Acquire();

    public static void Release(IReference reference)
    {
        if (reference == null)
            throw new GameFrameworkException("Reference is invalid.");
        // The runtime type picks the pool, so an object held through a base class or interface
        // still returns to the pool of its own class.
        CollectionOf(reference.GetType()).Release(reference);
    }

    public static void Add<T>(int count)
        where T : class, IReference, new() => Add(typeof(T), count);

    public static void Add(Type referenceType, int count) => CollectionOf(referenceType).Add(count);

    public static void Remove<T>(int count)
        where T : class, IReference => Remove(typeof(T), count);

    public static void Remove(Type referenceType, int count) => CollectionOf(referenceType).Remove(count);

    [Unused]
    public static void RemoveAll<T>()
        where T : class, IReference => RemoveAll(typeof(T));

    public static void RemoveAll(Type referenceType) => Remove(referenceType, int.MaxValue);

    static ReferenceCollection CollectionOf(Type type)
    {
        // The strict check comes first because it also rejects abstract classes, interfaces and
        // types without IReference. Without it, a wrong type is noticed when an object of it is
        // created or cast.
        if (EnableStrictCheck)
            Check(type);
        if (type == null)
            throw new GameFrameworkException("ReferenceType is invalid.");
        // Two threads may both build a collection for a new type, but GetOrAdd stores one and
        // gives it to both.
        return s_ReferenceCollections.Value.GetOrAdd(type, static type => new(type));
    }

    static void Check(Type? type)
    {
        if (type == null)
            throw new GameFrameworkException("Reference type is invalid.");
        if (!type.IsClass || type.IsAbstract)
            throw new GameFrameworkException("Reference type is not a non-abstract class type.");
        if (!typeof(IReference).IsAssignableFrom(type))
            throw new GameFrameworkException($"Reference type '{type.FullName}' is invalid.");
    }

    /// <summary>The pool of one class, with its usage counters.</summary>
    sealed class ReferenceCollection(Type type)
    {
        readonly Queue<IReference> m_References = [];
        /// <summary>
        /// Read and written under the lock on m_References. From an empty pool, Add(2), three
        /// Acquires and one Release give Using 2, Acquired 3, Released 1, Added 3 and one unused
        /// object.
        /// </summary>
        int m_Using,
            m_Acquired,
            m_Released,
            m_Added,
            m_Removed;

        public ReferencePoolInfo Info
        {
            get
            {
                lock (m_References)
                    return new(type, m_References.Count, m_Using, m_Acquired, m_Released, m_Added, m_Removed);
            }
        }

        public IReference Acquire()
        {
            lock (m_References)
            {
                m_Using++;
                m_Acquired++;
                // The queue hands out the object that has been idle longest.
                if (m_References.TryDequeue(out var idle))
                    return idle;
                // An object made for want of an idle one counts as added too, just like those from
                // Add.
                m_Added++;
            }
            // Made after the lock is left, so a slow constructor does not hold up other threads
            // that use this pool.
            return Make();
        }

        public void Release(IReference reference)
        {
            reference.Clear();
            lock (m_References)
            {
                // The search walks the whole queue, which is what makes the strict check slow.
                if (EnableStrictCheck && m_References.Contains(reference))
                    throw new GameFrameworkException("The reference has been released.");
                m_References.Enqueue(reference);
                m_Released++;
                m_Using--;
            }
        }

        public void Add(int count)
        {
            lock (m_References)
            {
                m_Added += count;
                while (count-- > 0)
                    m_References.Enqueue(Make());
            }
        }

        public void Remove(int count)
        {
            lock (m_References)
            {
                // Limits the request to what is idle, so int.MaxValue means all and the counter
                // rises by the number really dropped. With 3 idle objects, Remove(5) adds 3.
                // Objects in use are not touched.
                count = Math.Min(count, m_References.Count);
                m_Removed += count;
                while (count-- > 0)
                    m_References.Dequeue();
            }
        }

        IReference Make() => (IReference)Activator.CreateInstance(type)!;
    }
}
