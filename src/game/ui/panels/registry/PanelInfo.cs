/*
 * Records the arguments that a panel was created with. The manager takes one from the shared pool
 * when it registers a panel and recycles it on closing, while the back stack keeps the object and
 * reads it to reopen the panel.
 */
namespace GameFramework.Runtime.Kits.UIKit;

/// <summary>How a panel was opened, so that it can be opened again.</summary>
public sealed class PanelInfo : IPoolable, IPoolType
{
    public IUIData? UIData;
    public UILevel Level = UILevel.Default;
    public string? AssetBundleName;
    public string? GameObjName;

    public bool IsRecycled { get; set; }

    public static PanelInfo Allocate() => SafeObjectPool<PanelInfo>.Instance.Allocate();

    public void Recycle2Cache() => SafeObjectPool<PanelInfo>.Instance.Recycle(this);

    public void Init(string? gameObjName, UILevel level, IUIData? uiData, string? assetBundleName)
    {
        GameObjName = gameObjName;
        Level = level;
        UIData = uiData;
        AssetBundleName = assetBundleName;
    }

    /// <summary>
    /// Level keeps its old value here, so Init must follow each Allocate.
    /// </summary>
    public void OnRecycled()
    {
        UIData = null;
        AssetBundleName = null;
        GameObjName = null;
    }
}
