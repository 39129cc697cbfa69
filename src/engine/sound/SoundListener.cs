namespace Pelvane;

/// <summary>The player's ears in the scene. Sounds without a place are heard without it.</summary>
public sealed class SoundListener : Component
{
    protected override void OnCreate() => Engine.Sound.AllListeners.Add(this);

    protected override void OnDestroy() => Engine.Sound.AllListeners.Remove(this);
}
