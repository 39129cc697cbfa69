/*
 * Reuses loaders through a stack: loading a panel takes one, and the panel holds it until it
 * closes for good, when it is unloaded and pushed back. A load that yields no panel gives its
 * loader back at once. A new loader is created only when the stack is empty.
 */
namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>The base of pools that reuse panel loaders.</summary>
public abstract class AbstractPanelLoaderPool : IPanelLoaderPool
{
    readonly Stack<IPanelLoader> mPool = new(16);

    public virtual IPanelLoader AllocateLoader() => mPool.TryPop(out var kept) ? kept : CreatePanelLoader();

    /// <summary>
    /// Doesn't unload, so callers do that first and then drop their reference, since the next
    /// allocation hands out this same loader.
    /// </summary>
    public virtual void RecycleLoader(IPanelLoader loader) => mPool.Push(loader);

    protected abstract IPanelLoader CreatePanelLoader();
}

/// <summary>Pools loaders that take panel templates from the game's asset cache.</summary>
public class DefaultPanelLoaderPool : AbstractPanelLoaderPool
{
    protected override IPanelLoader CreatePanelLoader() => new DefaultPanelLoader();

    public sealed class DefaultPanelLoader : IPanelLoader
    {
        public SceneObject? LoadPanelPrefab(PanelSearchKeys keys) =>
            Engine.Assets.Load<SceneObject>(keys.GameObjName!, keys.AssetBundleName);

        public void LoadPanelPrefabAsync(PanelSearchKeys keys, Action<SceneObject?> onLoad) =>
            ResLoad_Zanth.InstanceZanth.GetAssetAsync(
                keys.GameObjName!,
                keys.AssetBundleName ?? AssetBundleRes.Of(keys.GameObjName!),
                onLoad
            );

        public void Unload() { }
    }
}
