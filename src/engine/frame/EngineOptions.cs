using System.Numerics;

namespace Pelvane;

/// <summary>The configuration that a program passes to <see cref="Engine.Start"/>.</summary>
public sealed record EngineOptions
{
    public ITimeSource Time { get; init; } = new SystemTime();
    public IAssetSource Assets { get; init; } = new NoAssets();
    public IRenderer? Renderer { get; init; }
    public IDevice Device { get; init; } = new DesktopDevice();
    public HttpMessageHandler Network { get; init; } = new SystemNetwork();
    public TaskScheduler BackgroundScheduler { get; init; } = TaskScheduler.Default;

    /// <summary>The data folders. The default is a temporary folder, so that tests and tools never touch the player's data.</summary>
    public Folders Folders { get; init; } = Folders.Below(Path.Combine(Path.GetTempPath(), "Pelvane"));

    /// <summary>Width and height of the screen's shape at the start; <see cref="Engine.Resize"/> changes it.</summary>
    public Vector2 Shape { get; init; } = new(9, 16);

    /// <summary>The database file of the preferences. Null keeps them in memory.</summary>
    public string? PreferenceFile { get; init; }
    public string FirstScene { get; init; } = "";

    /// <summary>A callback that runs first, once the subsystems exist.</summary>
    public Action? BeforeAll { get; init; }

    /// <summary>A callback that runs before the first scene is loaded.</summary>
    public Action? BeforeFirstScene { get; init; }

    /// <summary>A callback that runs after the first scene's components are enabled and before their first update.</summary>
    public Action? AfterFirstScene { get; init; }
}
