namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Loads the template of one panel, and holds its assets until the panel is destroyed.</summary>
public interface IPanelLoader
{
    SceneObject? LoadPanelPrefab(PanelSearchKeys keys);
    void LoadPanelPrefabAsync(PanelSearchKeys keys, Action<SceneObject?> onLoad);
    void Unload();
}

public interface IPanelLoaderPool
{
    IPanelLoader AllocateLoader();
    void RecycleLoader(IPanelLoader loader);
}
