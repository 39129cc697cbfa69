namespace Zanth;

/// <summary>The measures of the table on which a solution is played, in hundredths of a world unit.</summary>
public sealed class KlondikeLayoutConfig
{
    public const int Columns = 7;

    /// <summary>The number of columns above which the foundations lie.</summary>
    public const int RecycleCol = 4;

    /// <summary>The gap between two columns. It is that of the card table.</summary>
    public float DealSpace = 3;

    /// <summary>The distance between two cards of the waste's fan.</summary>
    public float CardHSpace = 44;

    /// <summary>The distances between two cards of a column, face down and face up.</summary>
    public float CardVSpace = 20,
        CardVSpaceFaceUp = 46;

    /// <summary>The distance from the screen's upper edge to the upper row, and from there to the columns.</summary>
    public float UpDis = 125,
        UpAndDownDis = 22;
    public Vector2 CardSize = new(98, 145);

    /// <summary>Computes the position of every pile. That of the waste is the newest card's, which is rightmost in both layouts.</summary>
    public void UpdateLayout(Dictionary<PilesType, Vector2> pos, bool leftHand)
    {
        DealSpace = GameCardPosFunc.Pitch * GameConfig_Zanth.PixelsPerUnit_Zanth - CardSize.X;
        float top =
                GameConfig_Zanth.DesignResolution_Zanth.Y / 2 / GameConfig_Zanth.PixelsPerUnit_Zanth
                + GameCardPosFunc.instance.GetScreenOffsetYPos(),
            upperRow = top - (CardSize.Y / 2 + UpDis) / GameConfig_Zanth.PixelsPerUnit_Zanth,
            lowerRow = upperRow - (CardSize.Y + UpAndDownDis) / GameConfig_Zanth.PixelsPerUnit_Zanth;
        for (int column = 0; column < Columns; column++)
            pos[Piles.Tables[column]] = new(X(column), lowerRow);
        for (int column = 0; column < RecycleCol; column++)
            pos[Piles.Foundations[column]] = new(X(column), upperRow);
        pos[PilesType.Stock] = new(X(Columns - 1), upperRow);
        pos[PilesType.Waste] = new(X(Columns - 2) + (leftHand ? WasteOffset(GameCardPosFunc.FanSize - 1) : 0), upperRow);

        float X(int column)
        {
            float x = (column - (Columns - 1) / 2f) * (CardSize.X + DealSpace) / GameConfig_Zanth.PixelsPerUnit_Zanth;
            return leftHand ? -x : x;
        }
    }

    /// <summary>Returns how far left of the newest card a card of the waste's fan lies.</summary>
    /// <param name="fromTop">The number of cards above it.</param>
    public float WasteOffset(int fromTop) =>
        Math.Min(fromTop, GameCardPosFunc.FanSize - 1) * CardHSpace / GameConfig_Zanth.PixelsPerUnit_Zanth;

    /// <summary>The spacing of a column that the screen has room for.</summary>
    internal ColumnSteps Steps =>
        new(CardVSpace / GameConfig_Zanth.PixelsPerUnit_Zanth, CardVSpaceFaceUp / GameConfig_Zanth.PixelsPerUnit_Zanth);
}
