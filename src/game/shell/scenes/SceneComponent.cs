namespace Zanth.Scene;

/// <summary>Queues scene changes and runs them in order. Every request gets its callback, even when the scene is already active.</summary>
public sealed class SceneComponent : MonoSingleton<SceneComponent>
{
    readonly Queue<(string Scene, Action? Done, string? Bundle)> waiting = new();
    SceneLoad? mTruckScene;
    bool switches;

    public void SwitchSceneAsync(string sceneName, Action? onComplete = null, string? bundle = null)
    {
        waiting.Enqueue((sceneName, onComplete, bundle));
        if (!switches)
            StartRoutine(SwitchAll());
    }

    /// <summary>Preloads the hall's scene without activating it.</summary>
    public SceneLoad? PreloadTruckScene()
    {
        if (Engine.Scenes.Active.Name == SceneRes.Truck || mTruckScene != null)
            return mTruckScene;
        mTruckScene = Engine.Scenes.Load(SceneRes.Truck);
        mTruckScene.Allowed = false;
        return mTruckScene;
    }

    IEnumerator SwitchAll()
    {
        switches = true;
        while (waiting.TryDequeue(out var next))
        {
            if (Engine.Scenes.Active.Name != next.Scene)
                yield return LoadSceneAsync(next.Scene, next.Bundle);
            Guard.Run($"Scene {next.Scene}", () => next.Done?.Invoke());
        }
        switches = false;
    }

    /// <summary>Loads a scene and activates it. The hall's scene may have been preloaded.</summary>
    SceneLoad LoadSceneAsync(string sceneName, string? bundle)
    {
        var load = sceneName == SceneRes.Truck && mTruckScene != null ? mTruckScene : Engine.Scenes.Load(sceneName, bundle);
        if (load == mTruckScene)
            mTruckScene = null;
        load.Allowed = true;
        return load;
    }

    /// <summary>Closes the panels of all UI levels for a scene change, except the debug level.</summary>
    /// <param name="except">A level whose panels the caller closes later, when something covers them.</param>
    public void RemoveCurSceneUIForms(UILevel? except = null)
    {
        foreach (var level in Enum.GetValues<UILevel>())
            if (level != UILevel.CommonDebug && level != except)
                UIKit.CloseUILevelPanel(level);
    }
}
