namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Keeps its object alive across scene changes.</summary>
public sealed class KeepOnSceneLoad : Component
{
    protected override void OnCreate() => Engine.Scenes.Keep(Object);
}
