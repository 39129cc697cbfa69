namespace Pelvane;

/// <summary>The position from which 3D sounds are heard. Other sounds need no listener.</summary>
public sealed class SoundListener : Component
{
    protected override void OnCreate() => Engine.Sound.AllListeners.Add(this);

    protected override void OnDestroy() => Engine.Sound.AllListeners.Remove(this);
}
