namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>A set of items that its heirs can look up by more than one key.</summary>
public abstract class UIKitTable<TDataItem> : IEnumerable<TDataItem>, IDisposable
{
    public void Add(TDataItem item) => OnAdd(item);

    public void Remove(TDataItem item) => OnRemove(item);

    public void Clear() => OnClear();

    public virtual void Dispose() => OnDispose();

    protected abstract void OnAdd(TDataItem item);
    protected abstract void OnRemove(TDataItem item);
    protected abstract void OnClear();
    protected abstract void OnDispose();
    public abstract IEnumerator<TDataItem> GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
