using System.Numerics;

namespace Pelvane;

/// <summary>What a program chooses before the engine starts.</summary>
public sealed record EngineOptions
{
    public ITimeSource Time { get; init; } = new SystemTime();
    public IAssetSource Assets { get; init; } = new NoAssets();
    public IRenderer? Renderer { get; init; }
    public IDevice Device { get; init; } = new DesktopDevice();
    public HttpMessageHandler Network { get; init; } = new SystemNetwork();
    public TaskScheduler BackgroundScheduler { get; init; } = TaskScheduler.Default;

    /// <summary>A program that a player starts gives the player's; nothing else ever touches those.</summary>
    public Folders Folders { get; init; } = Folders.Below(Path.Combine(Path.GetTempPath(), "Pelvane"));

    /// <summary>Width and height of the screen's shape at the start; <see cref="Engine.Resize"/> changes it.</summary>
    public Vector2 Shape { get; init; } = new(9, 16);

    /// <summary>Where preferences are kept; null keeps them in memory.</summary>
    public string? PreferenceFile { get; init; }
    public string FirstScene { get; init; } = "";

    /// <summary>Before anything else.</summary>
    public Action? BeforeAll { get; init; }

    /// <summary>Before the first scene's objects exist.</summary>
    public Action? BeforeFirstScene { get; init; }

    /// <summary>The first scene's components are created and enabled; no update has run.</summary>
    public Action? AfterFirstScene { get; init; }
}
