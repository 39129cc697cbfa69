namespace Zanth.Block;

/// <summary>The pool of cell views.</summary>
public sealed class BlockFactory : MonoSingleton<BlockFactory>
{
    /// <summary>A full board and the cover over it need this many, so no view is made during play.</summary>
    const int ReadyCount = 2 * BlockGameDef.CellCount;

    ViewPool pool = null!;

    public void BlockFactoryInit()
    {
        BlockAssets.Preload();
        pool = new(BlockAssets.Template(BlockAssets.CellTemplate), Transform, ReadyCount);
    }

    public BaseBlock CreateBlock(BlockInfo info, Transform parent)
    {
        var view = pool.Take(parent).Get<BaseBlock>()!;
        view.OnBaseBlockInit(info);
        view.Object.SetActive(true);
        return view;
    }

    public void RecycleBlock(BaseBlock view) => pool.Return(view.Object);

    public void ReleaseAllBlockAsset() => pool.Release();
}
