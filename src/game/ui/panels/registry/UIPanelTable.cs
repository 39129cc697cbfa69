/*
 * Files panels in lists by object name, so instances of one template share a list in the order
 * they were added. A panel must therefore have its final name before it is added.
 */
namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>The open panels, by the names of their objects.</summary>
public sealed class UIPanelTable : UIKitTable<IPanel>
{
    public UIKitTableIndex<string, IPanel> HostObjectNameIndex { get; private set; } = new(static panel => panel.Transform.Name);

    /// <summary>Returns the matching panels, oldest first, and skips destroyed ones.</summary>
    public IEnumerable<IPanel> GetPanelsByPanelSearchKeys(PanelSearchKeys keys)
    {
        // A given panel supplies its own name, and the filter below then keeps that instance
        // alone, even if two others share the name.
        string? name = keys.Panel?.Transform.Name ?? keys.GameObjName;
        return string.IsNullOrEmpty(name)
            ? []
            : HostObjectNameIndex.Get(name).Where(p => p.IsAlive() && (keys.Panel == null || keys.Panel == p));
    }

    /// <summary>
    /// Runs over the live lists, grouped by name rather than by age, so copy the table before a
    /// loop that opens or closes panels.
    /// </summary>
    public override IEnumerator<IPanel> GetEnumerator() =>
        HostObjectNameIndex.Dictionary.Values.SelectMany(static panels => panels).GetEnumerator();

    protected override void OnAdd(IPanel panel) => HostObjectNameIndex.Add(panel);

    protected override void OnRemove(IPanel panel) => HostObjectNameIndex.Remove(panel);

    protected override void OnClear() => HostObjectNameIndex.Clear();

    protected override void OnDispose()
    {
        HostObjectNameIndex.Dispose();
        HostObjectNameIndex = null!;
    }
}
