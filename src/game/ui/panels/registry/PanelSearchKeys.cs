namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>Whether opening a panel reuses an open instance or creates another.</summary>
public enum PanelOpenType
{
    Single,
    Multiple,
}

/// <summary>
/// The arguments of a <see cref="UIManager"/> call: which panel, and how to create it. Disposing returns them to their pool.
/// </summary>
public sealed class PanelSearchKeys : IPoolable, IPoolType, IDisposable
{
    /// <summary>The asset bundle; null for the one that the path names.</summary>
    public string? AssetBundleName;

    /// <summary>The path of the template.</summary>
    public string? GameObjName;
    public UILevel Level = UILevel.Default;
    public IUIData? UIData;

    /// <summary>A specific panel instance, which takes precedence over the name.</summary>
    public IPanel? Panel;
    public PanelOpenType OpenType;

    public bool IsRecycled { get; set; }

    public static PanelSearchKeys Of(
        string? panelName,
        UILevel level = UILevel.Default,
        string? assetBundleName = null,
        IUIData? uiData = null
    )
    {
        var keys = SafeObjectPool<PanelSearchKeys>.Instance.Allocate();
        keys.GameObjName = panelName;
        keys.Level = level;
        keys.AssetBundleName = assetBundleName;
        keys.UIData = uiData;
        return keys;
    }

    public void Recycle2Cache() => SafeObjectPool<PanelSearchKeys>.Instance.Recycle(this);

    void IDisposable.Dispose() => Recycle2Cache();

    public void OnRecycled()
    {
        AssetBundleName = null;
        GameObjName = null;
        UIData = null;
        Panel = null;
        Level = UILevel.Default;
        OpenType = PanelOpenType.Single;
    }

    public override string ToString() =>
        $"PanelSearchKeys AssetBundleName:{AssetBundleName} GameObjName:{GameObjName} Level:{Level} UIData:{UIData}";
}
