namespace Zanth;

/// <summary>Knows where each card of each pile lies. The table is 7 columns wide; z goes towards the player, .1 a card.</summary>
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

    /// <summary>Points: the tools below the table, with a little felt above them.</summary>
    const float ToolsHeight = 194 + 12;
    const float HalfCard = 223 / 2f / KlondikeConst.POINTS_PER_UNIT;
    internal const int FanSize = 3;

    static readonly ColumnSteps steps = new(.125f, .5f),
        largeSteps = steps with { Up = .63f };

    static readonly PerRun<GameCardPosFunc> made = new(static () => new());
    public static GameCardPosFunc instance => made.Value;

    float? mScreenOffsetY;

    GameCardPosFunc() { }

    /// <summary>The stock lies on the right.</summary>
    public bool isRightHand { get; private set; } = true;

    public void SetHandState(bool right) => isRightHand = right;

    /// <summary>From one face-up card of a table to the next.</summary>
    public float GetFrontCardVerticalSpace(PilesType table) => StepsOf(table).Up;

    /// <summary>How the cards of a table lie in the running game: a column that would reach below the tools closes up.</summary>
    ColumnSteps StepsOf(PilesType table)
    {
        var (down, up) = BelowLast(table);
        float room = Height(TableY + Shift - HalfCard) - ToolsHeight;
        return (this.GetModel<UserModel>().userData.userSetData[SetType.LargerNum] ? largeSteps : steps).Within(
            room / KlondikeConst.POINTS_PER_UNIT,
            down,
            up
        );
    }

    /// <summary>Where the last card of a table ends, in points from the lower edge of the screen.</summary>
    public float EndOf(PilesType table)
    {
        var (down, up) = BelowLast(table);
        return Height(TableY + Shift - StepsOf(table).To(down, up) - HalfCard);
    }

    /// <summary>The cards of a table that its last one lies on.</summary>
    (int down, int up) BelowLast(PilesType table)
    {
        var pile = this.GetModel<GameModel>().mGameCardsData.cardsData[table];
        int below = Math.Max(0, pile.GetTotalCount() - 1),
            down = Math.Min(pile.GetDownCount(), below);
        return (down, below - down);
    }

    float Height(float y) => (y + TableOffsetY + MainCameraAdapter.SizeFor(Engine.Screen)) * KlondikeConst.POINTS_PER_UNIT;

    /// <summary>Where a task stands above them, all cards lie lower.</summary>
    float Shift => GetScreenOffsetYPos() - (PushMapDataQuery.instance.IsTaskShown() ? TaskHeight : 0);

    /// <summary>The next free place of a pile that holds so many cards, or one below it.</summary>
    /// <param name="curPileFrontCardCount">For the waste, of all its cards: the fan goes by the distance from the top.</param>
    /// <param name="targetIndex">Counted from the bottom; -1: on top of them all.</param>
    public Vector3 GetCardPosByPileTypeAndCount(
        PilesType pilesType,
        int curPileBackCardCount,
        int curPileFrontCardCount,
        int targetIndex = -1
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
            return StepsOf(pilesType).To(down, below - down);
        }
    }

    /// <summary>The newest card is the rightmost one for both hands.</summary>
    float Fan(int fromTop) =>
        -FanStep * (isRightHand ? Math.Clamp(fromTop, 0, FanSize - 1) : FanSize - 1 - Math.Clamp(fromTop, 0, FanSize - 1));

    /// <summary>The table keeps to the upper edge of a tall screen, below what a phone's camera takes of it.</summary>
    public float GetScreenOffsetYPos() => mScreenOffsetY ??= CurrentScreenOffsetY;

    /// <summary>
    /// How far <see cref="GameInstance"/> moves the whole table up to keep it at the upper edge of a resized screen. The cards' local
    /// positions never change with the window, so a resize disturbs no deal, flight or hint.
    /// </summary>
    public float TableOffsetY => CurrentScreenOffsetY - GetScreenOffsetYPos();

    static float CurrentScreenOffsetY =>
        MainCameraAdapter.SizeFor(Engine.Screen) - KlondikeConst.DESIGN_CAMERA_SIZE - Engine.Screen.SafeArea.Top / 100;
}
