namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Its object outlives scene changes.</summary>
public sealed class KeepOnSceneLoad : Component
{
    protected override void OnCreate() => Engine.Scenes.Keep(Object);
}
