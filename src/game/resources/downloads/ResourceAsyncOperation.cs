namespace AssetBundles.Runtime.CustomAssetBundle;

/// <summary>A load that takes several frames. A coroutine can yield it.</summary>
public abstract class ResourceAsyncOperation : IWait, IDisposable
{
    bool IWait.IsOver => IsDone();

    public abstract bool IsDone();

    /// <summary>The progress from 0 to 1.</summary>
    public abstract float Progress();

    public virtual void Dispose() { }
}
