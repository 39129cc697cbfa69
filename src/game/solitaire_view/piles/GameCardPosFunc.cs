namespace Zanth;

/// <summary>
/// Computes the position of every card in every pile. The table is 7 columns wide; each card lies .1 nearer to the camera than the last.
/// </summary>
public sealed class GameCardPosFunc : ICanGetModel
{
    const float Pitch = 1.01f,
        Depth = .1f,
        FanStep = .44f;
    const float TableY = 2.755f,
        TopY = 4.425f,
        TaskHeight = .59f,
        StockX = 3 * Pitch,
        WasteX = 2 * Pitch;

    /// <summary>The height in points of the toolbar below the table, with a small margin above it.</summary>
    const float ToolsHeight = 194 + 12;
    const float HalfCard = 223 / 2f / KlondikeConst.POINTS_PER_UNIT;
    internal const int FanSize = 3;

    static readonly ColumnSteps steps = new(.125f, .5f),
        largeSteps = steps with { Up = .63f };

    static readonly PerRun<GameCardPosFunc> made = new(static () => new());
    public static GameCardPosFunc instance => made.Value;

    /// <summary>The counts with which each column was last measured.</summary>
    readonly Dictionary<PilesType, (int down, int up)> measured = [];
    float? mScreenOffsetY;

    GameCardPosFunc() { }

    /// <summary>Whether the layout is right-handed, with the stock on the right.</summary>
    public bool isRightHand { get; private set; } = true;

    public void SetHandState(bool right) => isRightHand = right;

    /// <summary>Returns the vertical spacing between the face-up cards of a column.</summary>
    public float GetFrontCardVerticalSpace(PilesType table) => StepsOf(table).Up;

    /// <summary>Returns the column's spacing in the running game. A column that would reach the toolbar is compressed.</summary>
    /// <param name="arriving">The number of further cards for which the column makes room.</param>
    ColumnSteps StepsOf(PilesType table, int arriving = 0)
    {
        var (down, up) = BelowLast(table, arriving);
        float room = Height(TableY + Shift - HalfCard) - ToolsHeight;
        return (this.GetModel<UserModel>().userData.userSetData[SetType.LargerNum] ? largeSteps : steps).Within(
            room / KlondikeConst.POINTS_PER_UNIT,
            down,
            up
        );
    }

    /// <summary>Returns the lower edge of the column's last card, in points from the bottom of the screen.</summary>
    public float EndOf(PilesType table)
    {
        var (down, up) = BelowLast(table);
        return Height(TableY + Shift - StepsOf(table).To(down, up) - HalfCard);
    }

    /// <summary>Counts the face-down and face-up cards below the column's last card.</summary>
    (int down, int up) BelowLast(PilesType table, int arriving = 0)
    {
        var game = this.GetModel<GameModel>().mGameCardsData;
        // A win empties the game's piles, while the cards of a task that was won early stay on the table.
        if (game.isVictory)
            return measured.GetValueOrDefault(table);
        var pile = game.cardsData[table];
        int below = Math.Max(0, pile.GetTotalCount() + arriving - 1),
            down = Math.Min(pile.GetDownCount(), below);
        if (arriving == 0)
            measured[table] = (down, below - down);
        return (down, below - down);
    }

    float Height(float y) => (y + TableOffsetY + MainCameraAdapter.SizeFor(Engine.Screen)) * KlondikeConst.POINTS_PER_UNIT;

    /// <summary>The vertical offset of all cards. They lie lower while a journey task or a picture's progress is shown above them.</summary>
    float Shift =>
        GetScreenOffsetYPos() - (PushMapDataQuery.instance.IsTaskShown() || StripDataQuery.instance.IsPictureDeal ? TaskHeight : 0);

    /// <summary>Returns the position of a card in a pile with the given card counts.</summary>
    /// <param name="curPileFrontCardCount">
    /// The number of face-up cards. For the waste, pass all of them: its fan depends on the distance from the top.
    /// </param>
    /// <param name="targetIndex">The card's index from the bottom; -1 means the next free position.</param>
    /// <param name="arriving">How many cards the running game does not count in this column yet. They may make it close up.</param>
    public Vector3 GetCardPosByPileTypeAndCount(
        PilesType pilesType,
        int curPileBackCardCount,
        int curPileFrontCardCount,
        int targetIndex = -1,
        int arriving = 0
    )
    {
        if (targetIndex == -1)
            targetIndex = curPileBackCardCount + curPileFrontCardCount;
        var (x, y) = pilesType switch
        {
            PilesType.Waste => (WasteX + Fan(curPileFrontCardCount - 1 - targetIndex), TopY),
            PilesType.Stock => (StockX, TopY),
            _ when pilesType.IsFoundation() => ((pilesType - PilesType.Foundation4) * Pitch, TopY),
            _ => ((pilesType - PilesType.Table4) * Pitch, TableY - Below()),
        };
        return new(isRightHand ? x : -x, y + Shift, -Depth * targetIndex);

        float Below()
        {
            int below = Math.Min(targetIndex, curPileBackCardCount + curPileFrontCardCount),
                down = Math.Min(below, curPileBackCardCount);
            return StepsOf(pilesType, arriving).To(down, below - down);
        }
    }

    /// <summary>Returns a waste card's horizontal offset in the fan. The newest card is rightmost in both layouts.</summary>
    float Fan(int fromTop) =>
        -FanStep * (isRightHand ? Math.Clamp(fromTop, 0, FanSize - 1) : FanSize - 1 - Math.Clamp(fromTop, 0, FanSize - 1));

    /// <summary>Returns the offset that keeps the table at the top of a tall screen, below the safe-area inset.</summary>
    public float GetScreenOffsetYPos() => mScreenOffsetY ??= CurrentScreenOffsetY;

    /// <summary>
    /// How far <see cref="GameInstance"/> moves the whole table up to keep it at the upper edge of a resized screen. The cards' local
    /// positions never change with the window, so a resize disturbs no deal, flight or hint.
    /// </summary>
    public float TableOffsetY => CurrentScreenOffsetY - GetScreenOffsetYPos();

    static float CurrentScreenOffsetY =>
        MainCameraAdapter.SizeFor(Engine.Screen) - KlondikeConst.DESIGN_CAMERA_SIZE - Engine.Screen.SafeArea.Top / 100;
}
