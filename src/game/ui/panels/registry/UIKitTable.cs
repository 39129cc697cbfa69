namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>The base of collections whose subclasses index their items by one or more keys.</summary>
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
