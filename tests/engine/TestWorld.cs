/*
 * Starts the engine with a clock that moves only when Frame passes a step, so tests do not depend
 * on the speed of the machine. Everything else goes through the static Engine, so a world has to
 * exist before scene objects are made and be disposed before the next one starts. Canvas and Box
 * build the flat scenes that input tests point at.
 */
using System.Numerics;
using Pelvane;

[assembly: CollectionBehavior(DisableTestParallelization = true)] // A process runs only one engine.

namespace Pelvane.Tests;

/// <summary>A headless engine whose time advances only frame by frame.</summary>
public sealed class TestWorld : IDisposable
{
    public const float Step = 1 / 60f;

    /// <summary>
    /// The log counts on for the whole process. This is read before the engine starts, so Errors
    /// also includes those of the start.
    /// </summary>
    readonly int errors = Log.Errors;

    public ManualTime Time { get; } = new();

    public TestWorld(Func<EngineOptions, EngineOptions>? options = null)
    {
        var plain = new EngineOptions { Time = Time };
        Engine.Start(options?.Invoke(plain) ?? plain);
    }

    public int Errors => Log.Errors - errors;

    public void Frame(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            Time.Pass(Step);
            Engine.Frame();
        }
    }

    /// <summary>
    /// Rounds up to whole frames: .52 seconds are 31.2 steps and so 32 frames.
    /// </summary>
    public void Run(float seconds) => Frame((int)MathF.Ceiling(seconds / Step));

    /// <summary>Runs frames without advancing time until a condition holds, to wait for other threads.</summary>
    public void Until(Func<bool> done)
    {
        // The limit of 30 seconds uses the system's clock, as the engine's own stands still here.
        for (long end = Environment.TickCount64 + 30_000; !done(); Thread.Yield())
        {
            if (Environment.TickCount64 > end)
                throw new TimeoutException("waited in vain");
            Engine.Frame();
        }
    }

    public static SceneObject Canvas(int order = 0)
    {
        var root = new SceneObject("Canvas", null, flat: true);
        root.Add<Canvas>().Order = order;
        return root;
    }

    public static SceneObject Box(SceneObject parent, string name, Vector2 at, Vector2 size)
    {
        var box = new SceneObject(name, parent.Transform);
        box.Add<Image>();
        (box.Transform as RectTransform)!.SizeDelta = size;
        box.Transform.Position = new(at, 0);
        return box;
    }

    public void Dispose() => Engine.Stop();
}
