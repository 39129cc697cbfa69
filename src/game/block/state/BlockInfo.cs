namespace Zanth.Block;

/// <summary>One cell of the board or of a piece. Its fields are stored as JSON.</summary>
public sealed class BlockInfo
{
    static readonly BlockInfo empty = new();

    /// <summary>A <see cref="BlockColor"/>. It is 0 for an empty cell and negative for a blocked one.</summary>
    public int blockColor;

    /// <summary>A <see cref="BlockType"/>.</summary>
    public int blockType;

    /// <summary>The <see cref="BlockCollectType"/> of a gem cell, otherwise 0.</summary>
    public int blockTypeChildInfo;

    /// <summary>The size at which the cell is drawn, or 0 for the size of its sprite.</summary>
    public int width;

    /// <summary>A <see cref="BlockTag"/>.</summary>
    public int blockTag;

    /// <summary>Whether the placement that is being drawn has filled the cell.</summary>
    public bool isNewAdded;
    public bool isPlaced;

    /// <summary>False for a blocked cell, which is never filled.</summary>
    public bool isCanPlace = true;

    /// <summary>Whether the cell lies in a line that is being cleared, or in one that the preview would clear.</summary>
    public bool canMerge,
        canPreviewMerge;

    internal bool IsPreview => blockTag == (int)BlockTag.preview;
    internal bool IsGem => blockType == (int)BlockType.collect;

    internal bool CanBeDrawn =>
        Enum.IsDefined((BlockColor)blockColor) && (!IsGem || blockTypeChildInfo is >= 1 and <= BlockGameDef.GemTypeCount);

    public BlockInfo Clone() => (BlockInfo)MemberwiseClone();

    public void Copy(BlockInfo other)
    {
        CopyLook(other);
        blockTag = other.blockTag;
        isNewAdded = other.isNewAdded;
        isPlaced = other.isPlaced;
        isCanPlace = other.isCanPlace;
        canMerge = other.canMerge;
        canPreviewMerge = other.canPreviewMerge;
    }

    public void CopyLook(BlockInfo other)
    {
        blockColor = other.blockColor;
        blockType = other.blockType;
        blockTypeChildInfo = other.blockTypeChildInfo;
        width = other.width;
    }

    public void Reset() => Copy(empty);
}
