using System.Collections;

namespace Pelvane;

/// <summary>A coroutine: an iterator that is resumed once a frame. It stops when its owner is destroyed or deactivated.</summary>
public sealed class Routine : IWait
{
    readonly Stack<IEnumerator> steps = new();
    IWait? wait;
    int resumed = -1; // This frame number limits the coroutine to one resume per frame.
    bool running;

    internal readonly Component? Owner;
    internal readonly string? Name;
    public bool IsOver { get; private set; }
    internal float SecondsUntilDue => (wait as ITimedWait)?.SecondsUntilDue ?? 0;
    internal bool WaitsForFrameEnd => !IsOver && wait is Wait.FrameEnd;

    internal Routine(IEnumerator first, Component? owner, string? name)
    {
        Owner = owner;
        Name = name;
        steps.Push(first);
    }

    /// <summary>Stops the coroutine. If it stops itself, it runs on to its next yield and is never resumed.</summary>
    public void Stop()
    {
        IsOver = true;
        if (!running)
            Release();
    }

    internal void Resume(bool frameEnd = false)
    {
        if (IsOver || running)
            return;
        if (Owner is { Destroyed: true })
        {
            Stop();
            return;
        }
        if (!frameEnd && resumed == Engine.Clock.Frame)
            return;
        if (wait != null && !frameEnd)
        {
            try
            {
                if (!wait.IsOver)
                    return;
            }
            catch (Exception e)
            {
                Fail(e);
                return;
            }
        }
        bool isWatch = wait is ITimedWait { SecondsUntilDue: float.PositiveInfinity };
        if (!isWatch)
            Engine.NoteActivity(); // A watch mostly finds nothing to do, so no frame has to follow soon.
        wait = null;
        resumed = Engine.Clock.Frame;
        running = true;
        try
        {
            Advance();
        }
        catch (Exception e)
        {
            Fail(e);
        }
        finally
        {
            running = false;
        }
        if (IsOver)
            Release();
    }

    void Advance()
    {
        while (steps.Count > 0 && !IsOver)
        {
            if (!steps.Peek().MoveNext())
            {
                (steps.Pop() as IDisposable)?.Dispose();
                continue;
            }
            if (IsOver)
                return;
            switch (steps.Peek().Current)
            {
                case null:
                    return;
                case IEnumerator inner:
                    steps.Push(inner);
                    break;
                case IWait { IsOver: true }:
                    return; // A finished wait still takes one frame.
                case IWait w:
                    wait = w;
                    return;
                case var other:
                    throw new InvalidOperationException($"a routine cannot wait for a {other.GetType().Name}");
            }
        }
        IsOver = true;
    }

    void Fail(Exception e)
    {
        Log.Error($"{Owner?.Object.Path ?? "Routine"}: {Name ?? steps.LastOrDefault()?.GetType().Name}", e);
        Stop();
    }

    void Release()
    {
        while (steps.TryPop(out var step))
            Guard.Run("Routine: end", () => (step as IDisposable)?.Dispose()); // Disposing runs the iterator's "finally" blocks.
    }
}
