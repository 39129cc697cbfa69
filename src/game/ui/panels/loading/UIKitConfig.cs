namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Defines how panels are loaded and sized. Replace the loader pool or override a method to customise that.</summary>
public class UIKitConfig
{
    public IPanelLoaderPool PanelLoaderPool = new DefaultPanelLoaderPool();

    public virtual UIRoot Root => UIRoot.Instance;

    /// <exception cref="GameFrameworkException">The template does not exist, or its root is not a panel.</exception>
    public virtual IPanel LoadPanel(PanelSearchKeys keys)
    {
        var loader = PanelLoaderPool.AllocateLoader();
        return Make(keys, loader.LoadPanelPrefab(keys), loader);
    }

    /// <param name="onLoad">Gets null when there is no such panel; the log says why.</param>
    public virtual void LoadPanelAsync(PanelSearchKeys keys, Action<IPanel?> onLoad)
    {
        var loader = PanelLoaderPool.AllocateLoader();
        loader.LoadPanelPrefabAsync(
            keys,
            template =>
            {
                IPanel? made = null;
                Guard.Run(nameof(LoadPanelAsync), () => made = Make(keys, template, loader));
                onLoad(made);
            }
        );
    }

    /// <summary>Stretches the panel to fill its UI level.</summary>
    public virtual void SetDefaultSizeOfPanel(IPanel panel)
    {
        var place = (RectTransform)panel.Transform;
        place.Stretch();
        place.LocalScale = Vector3.One;
    }

    IPanel Make(PanelSearchKeys keys, SceneObject? template, IPanelLoader loader)
    {
        if (template is not { Transform: RectTransform } || template.Get<IPanel>() == null)
        {
            loader.Unload();
            PanelLoaderPool.RecycleLoader(loader);
            throw new GameFrameworkException(
                template == null
                    ? $"There is no template of a panel {keys.GameObjName}"
                    : $"{keys.GameObjName}: the template's root is no panel"
            );
        }
        // The panel is instantiated directly under its level, so that its components are created in their final hierarchy.
        var panel = template.Instantiate(Root.GetPanelParent(keys.Level)).Get<IPanel>()!;
        panel.Loader = loader;
        return panel;
    }
}
