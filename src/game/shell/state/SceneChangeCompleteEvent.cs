namespace Zanth.Scene;

/// <summary>The scene has been loaded and set up.</summary>
public sealed record SceneChangeCompleteEvent(string sceneName);
