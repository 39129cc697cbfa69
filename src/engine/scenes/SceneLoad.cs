/*
 * Carries one scene load through two stages that SceneSet drives: Read fetches the template, and
 * Finish marks the load done once the scene has been switched. A coroutine that yields the load
 * resumes only after Finish.
 */
namespace Pelvane;

/// <summary>A scene load in progress, which a coroutine can yield. Its progress stays at 0.9 until <see cref="Allowed"/> is true.</summary>
public sealed class SceneLoad(string name, string? bundle) : IWait
{
    public string Name { get; } = name;
    public bool Allowed { get; set; } = true;
    public bool IsDone { get; private set; }
    public float Progress =>
        IsDone ? 1
        : IsRead ? .9f
        : 0;
    public event Action? Done;

    internal SceneObject? Template { get; private set; }
    internal bool IsRead { get; private set; }
    bool IWait.IsOver => IsDone;

    internal void Read()
    {
        if (IsRead)
            return;
        // Set before loading, so a missing scene is not looked up again. Template then stays null,
        // and SceneSet enters a scene without objects.
        IsRead = true;
        string folder = bundle == null ? "scenes" : Path.GetFileNameWithoutExtension(bundle);
        Template = Engine.Assets.Load<SceneObject>($"{folder}/{Name}", bundle);
        if (Template == null)
            Log.Error($"Scene {Name}: no such scene");
    }

    internal void Finish()
    {
        // Set before the event is raised, so handlers already see a progress of 1.
        IsDone = true;
        Guard.Run($"Scene {Name}: done", () => Done?.Invoke());
    }
}
