namespace Zanth.Scene;

/// <summary>The scene is there and set up.</summary>
public sealed record SceneChangeCompleteEvent(string sceneName);
