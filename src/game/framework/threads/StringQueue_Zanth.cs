/*
 * Reuses builders through a queue; Release clears a builder before pooling it, so its caller must
 * not touch it afterwards.
 */
using System.Collections.Concurrent;
using System.Text;

namespace Zanth.Common;

/// <summary>A thread-safe pool of string builders.</summary>
public static class StringQueue_Zanth
{
    static readonly ConcurrentQueue<StringBuilder> _pool = [];

    public static StringBuilder Get() => _pool.TryDequeue(out var sb) ? sb : new(1024);

    public static void Release(StringBuilder sb) => _pool.Enqueue(sb.Clear());
}
