namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Brings the template of one panel, and keeps what it is made of until the panel is gone.</summary>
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
