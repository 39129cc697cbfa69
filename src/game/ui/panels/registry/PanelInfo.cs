using GameFramework.Runtime.Kits.PoolKit.Pool;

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

    public void Init(string? gameObjName, UILevel level, IUIData? uiData, string? assetBundleName) =>
        (GameObjName, Level, UIData, AssetBundleName) = (gameObjName, level, uiData, assetBundleName);

    public void OnRecycled() => (UIData, AssetBundleName, GameObjName) = (null, null, null);
}
