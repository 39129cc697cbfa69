namespace Zanth.Block;

/// <summary>A pooled view that has something to stop when it is put back.</summary>
public interface ICanRecycled
{
    void OnRecycled();
}

/// <summary>Keeps idle copies of one template hidden below a parent.</summary>
sealed class ViewPool
{
    readonly Queue<SceneObject> idle = new();
    readonly SceneObject template;
    readonly Transform home;

    public ViewPool(SceneObject template, Transform home, int readyCount)
    {
        this.template = template;
        this.home = home;
        BlockAssets.Preload(template);
        for (int i = 0; i < readyCount; i++)
            idle.Enqueue(Create());
    }

    SceneObject Create()
    {
        var view = template.Instantiate(home);
        view.SetActive(false);
        return view;
    }

    /// <summary>Returns a hidden view at scale 1.</summary>
    public SceneObject Take(Transform parent)
    {
        var view = idle.TryDequeue(out var kept) ? kept : Create();
        view.Transform.SetParent(parent, keepWorld: false);
        view.Transform.LocalScale = Vector3.One;
        return view;
    }

    public void Return(SceneObject view)
    {
        view.Get<ICanRecycled>()?.OnRecycled();
        view.SetActive(false);
        view.Transform.SetParent(home, keepWorld: false);
        idle.Enqueue(view);
    }

    /// <summary>Destroys the idle views. Those in use end with their panels.</summary>
    public void Release()
    {
        while (idle.TryDequeue(out var view))
            view.Destroy();
    }
}
