/*
 * Turns a played level into 32-bit words and back: BlockReportModel.ToRecord calls the Write
 * methods, and ReadRecord the matching Get methods. Both directions go through InsertBits and
 * ReadBits, with InsertList and ReadList for runs of equally wide fields. A writer and its reader
 * state their bit bounds separately, so they must be changed together, and records packed earlier
 * would then be misread. The cell codes of a layout are decimal instead.
 */
using Pelvane.Protocol.Block;

namespace Zanth.Block;

/// <summary>Packs the integers of a level's record and of its layout. Bit 0 is the lowest, and a value is cut to its field's width.</summary>
public static partial class BlockUtils
{
    const int RateBits = 7,
        FirstRateBit = 4,
        GemCountBits = 5;

    /// <param name="endBit">The field's last bit, inclusive.</param>
    public static int InsertBits(int target, int value, int startBit, int endBit)
    {
        uint mask = MaskOf(startBit, endBit);
        // Clears the old field before the new value goes in, so a field can be rewritten. In uint,
        // bit 31 is a bit like the others, though the returned int may be negative.
        return (int)(((uint)value & mask) << startBit | (uint)target & ~(mask << startBit));
    }

    /// <param name="endBit">The field's last bit, inclusive.</param>
    public static int ReadBits(int word, int startBit, int endBit) => (int)((uint)word >> startBit & MaskOf(startBit, endBit));

    static uint MaskOf(int startBit, int endBit)
    {
        if (startBit is < 0 or > 31)
            throw new ArgumentOutOfRangeException(nameof(startBit), "startBit 必须在 0~31 之间");
        if (endBit is < 0 or > 31)
            throw new ArgumentOutOfRangeException(nameof(endBit), "endBit 必须在 0~31 之间");
        if (endBit < startBit)
            throw new ArgumentException("endBit 必须 >= startBit");
        // Bits 4 to 10 give 127. Shifting all ones down also works for bits 0 to 31, where (1 <<
        // 32) - 1 would give 0, because C# takes the shift count modulo 32.
        return uint.MaxValue >> (31 - (endBit - startBit));
    }

    /// <summary>
    /// An empty list leaves the word as it is. With seven-bit rates from bit 4, four end exactly at
    /// bit 31, and a fifth makes MaskOf throw.
    /// </summary>
    static int InsertList(int word, IEnumerable<int> values, int startBit, int width)
    {
        foreach (var (index, value) in values.Index())
            word = InsertBits(word, value, startBit + index * width, startBit + (index + 1) * width - 1);
        return word;
    }

    /// <summary>
    /// The word does not hold the list's length, so the caller gives it, and fields that were never
    /// written come back as 0.
    /// </summary>
    static List<int> ReadList(int word, int count, int startBit, int width) =>
        [.. from index in Enumerable.Range(0, count) select ReadBits(word, startBit + index * width, startBit + (index + 1) * width - 1)];

    // ---- the level ----

    public static int WriteBlockLevelInfo(int levelType, List<int>? rates) => InsertList(levelType, rates ?? [], FirstRateBit, RateBits);

    public static int GetBlockLevelType(int word) => ReadBits(word, 0, FirstRateBit - 1);

    public static List<int> GetBlockLevelStrategy(int word, int count) => ReadList(word, count, FirstRateBit, RateBits);

    public static int WriteBlockCollectTarget(List<int> counts) => InsertList(0, counts, 0, GemCountBits);

    /// <summary>Returns all six counts that the word has room for.</summary>
    public static List<int> GetBlockCollectTarget(int word) => ReadList(word, BlockGameDef.GemTypeCount + 1, 0, GemCountBits);

    // ---- operations ----

    public static int WriteBlockOperationInfo(PlayerBlockOperationData operation)
    {
        int word = InsertBits(0, (int)operation.operationType, 0, 4);
        word = InsertBits(word, (int)operation.blockBoardType, 5, 10);
        word = InsertBits(word, operation.index, 11, 13);
        word = InsertBits(word, operation.targetPos.X, 14, 17);
        word = InsertBits(word, operation.targetPos.Y, 18, 21);
        // Ten bits just hold the 1023 seconds at which BlockReportModel.AddSecond stops. From 512
        // seconds on the word is negative, so ReadBits shifts it as uint.
        return InsertBits(word, operation.duration, 22, 31);
    }

    public static PlayerBlockOperationData GetPlayerBlockOperationData(int word) =>
        new(
            operationType: (BlockOperationType)ReadBits(word, 0, 4),
            blockBoardType: (BlockBoardType)ReadBits(word, 5, 10),
            index: ReadBits(word, 11, 13),
            targetPos: new(ReadBits(word, 14, 17), ReadBits(word, 18, 21)),
            duration: ReadBits(word, 22, 31)
        );

    // ---- pieces ----

    public static int WriteBlockBoardRefreshIndex(int slot, bool canMerge, int strategy)
    {
        int word = InsertBits(0, slot, 0, 3);
        word = InsertBits(word, canMerge ? 1 : 0, 4, 4);
        return InsertBits(word, strategy, 5, 7);
    }

    /// <summary>
    /// The order of this list fixes the bounds in the four readers below. Colour 3, type 1 and gem
    /// 2 at offset (1, 0) give 3 + 32 + 2048 + 32768 = 34851.
    /// </summary>
    public static int WriteBlockBoardRefreshInfo(BlockInfo cell, Vector2Int offset) =>
        InsertList(0, [cell.blockColor, cell.blockType, cell.blockTypeChildInfo, offset.X, offset.Y], startBit: 0, width: 5);

    public static int GetRefreshInfoBlockColor(int word) => ReadBits(word, 0, 4);

    public static int GetRefreshInfoBlockType(int word) => ReadBits(word, 5, 9);

    public static int GetRefreshBlockTypeChildInfo(int word) => ReadBits(word, 10, 14);

    public static Vector2Int GetRefreshInfoBlockPos(int word) => new(ReadBits(word, 15, 19), ReadBits(word, 20, 24));

    /// <summary>Rebuilds the sets of a record. Each piece in slot 0 begins a new set, so sets of any size come back whole.</summary>
    /// <exception cref="InvalidDataException">A piece has an unknown shape, colour, gem or strategy.</exception>
    public static List<PlayerBlockRefreshData> GetRefreshInfoBlockData(
        IEnumerable<PlayerBlockBoardRefreshData_Ptf> entries,
        Dictionary<BlockBoardType, BlockBoardInfo> templates
    )
    {
        List<PlayerBlockRefreshData> sets = [];
        foreach (var entry in entries)
        {
            var piece = ReadPiece(entry, templates);
            int strategy = ReadBits(entry.Index, 5, 7);
            if (strategy >= BlockGameDef.StrategyCount)
                throw new InvalidDataException($"there is no strategy {strategy}");
            // A set takes its flag and strategy from its first entry. Slots 0, 1, 2, 0, 1 give a
            // set of three and one of two; a record that starts at another slot still gets a set
            // for its pieces.
            if (piece.index == 0 || sets.Count == 0)
                sets.Add(new([], canMerge: ReadBits(entry.Index, 4, 4) == 1, strategy));
            sets[^1].blockBoards.Add(piece);
        }
        return sets;
    }

    static BlockBoardInfo ReadPiece(PlayerBlockBoardRefreshData_Ptf entry, Dictionary<BlockBoardType, BlockBoardInfo> templates)
    {
        var cells = new Dictionary<Vector2Int, BlockInfo>();
        foreach (int word in entry.Blocks)
            cells[GetRefreshInfoBlockPos(word)] = new()
            {
                blockColor = GetRefreshInfoBlockColor(word),
                blockType = GetRefreshInfoBlockType(word),
                blockTypeChildInfo = GetRefreshBlockTypeChildInfo(word),
            };
        // The entry names no shape type, so the shape is found by its offsets, which must equal a
        // template's exactly.
        var template = templates.Values.FirstOrDefault(piece => piece.blockInfos.Keys.ToHashSet().SetEquals(cells.Keys));
        if (template == null || !cells.Values.All(static cell => cell.CanBeDrawn))
            throw new InvalidDataException($"there is no piece with the cells {entry.Blocks}");
        // Looking up firstKey cannot fail, as the cells have the template's keys. The arrangePos
        // array is shared with the template, so it must not be changed in place.
        return new()
        {
            arrangePos = template.arrangePos,
            boardType = template.boardType,
            blockColor = cells[template.firstKey].blockColor,
            index = ReadBits(entry.Index, 0, 3),
            blockInfos = cells,
            firstKey = template.firstKey,
        };
    }

    // ---- the cell codes of a layout ----

    public static int CreateBlockCfg(BlockType type, BlockCollectType gem, BlockColor colour) =>
        (int)type * 1000 + (int)gem * 10 + (int)colour;

    public static int GetBlockType(int code) => code / 1000 % 10;

    /// <summary>
    /// Code 1023 has type 1, gem 2 and colour 3: the remainder 23 divided by 10 gives the 2.
    /// </summary>
    public static int GetBlockTypeChildInfo(int code) => code % 1000 / 10;

    public static int GetBlockColor(int code) => code % 10;
}
