namespace Zanth;

/// <summary>
/// Computes the position of every card in every pile. The table is 7 columns wide; each card lies .1 nearer to the camera than the last.
/// </summary>
public sealed class GameCardPosFunc : OncePerRun<GameCardPosFunc>, ICanGetModel
{
    const float Depth = .1f;
    const float TableY = 2.755f,
        TopY = 4.425f,
        TaskHeight = .59f;
    internal const float HalfCard = 223 / 2f / KlondikeConst.POINTS_PER_UNIT,
        HalfCardWidth = 146 / 2f / KlondikeConst.POINTS_PER_UNIT;
    internal const int FanSize = 3;
    internal const float FanStep = .44f;

    // What follows is in screen points.
    const float UprightTop = (KlondikeConst.DESIGN_CAMERA_SIZE - TopY - HalfCard) * KlondikeConst.POINTS_PER_UNIT,
        WideTop = 28;

    /// <summary>The toolbar below the table with a small margin above it, or the margin alone where the tools stand beside the table.</summary>
    const float UprightBottom = 194 + 12,
        WideBottom = 24;

    /// <summary>The width of the rails, and the distance that the cards of a picture's deal keep to the right one.</summary>
    const float RailWidth = 320,
        RailDistance = 40;

    /// <summary>The least width of a screen that has room for a picture beside the cards.</summary>
    const float LeastWidthBesidePicture = 3300;

    static float HalfWidth => Math.Min(Engine.Screen.Width, Screen.WidestLayout) / 2;

    static readonly ColumnSteps steps = new(.125f, .5f),
        largeSteps = steps with { Up = .63f };

    /// <summary>In wide windows the longest columns are tighter. Face-down cards then give way, so that large ranks stay readable.</summary>
    static readonly ColumnSteps wideLargeSteps = largeSteps with { Closed = (8, 59) };

    /// <summary>The counts with which each column was last measured.</summary>
    readonly Dictionary<PilesType, (int down, int up)> measured = [];

    /// <summary>The number of cards that a hint shows on each column, which makes room for them.</summary>
    readonly Dictionary<PilesType, int> awaited = [];
    float? mScreenOffsetY;

    GameCardPosFunc() { }

    /// <summary>Whether the layout is right-handed, with the stock on the right.</summary>
    public bool isRightHand => this.GetModel<UserModel>().userData.userSetData[SetType.RightHand];

    /// <summary>Returns the vertical spacing between the face-up cards of a column.</summary>
    public float GetFrontCardVerticalSpace(PilesType table) => StepsOf(table).Up;

    /// <summary>Returns the column's spacing in the running game. A column that would reach the toolbar is compressed.</summary>
    ColumnSteps StepsOf(PilesType table)
    {
        var (down, up) = BelowLast(table);
        bool isLarger = this.GetModel<UserModel>().userData.userSetData[SetType.LargerNum];
        var wanted =
            !isLarger ? steps
            : Engine.Screen.IsWide ? wideLargeSteps
            : largeSteps;
        return wanted.Within(ColumnRoom, down, up);
    }

    /// <summary>How far below a column's first card its last one may lie.</summary>
    public float ColumnRoom => (Height(TableY + Shift - HalfCard) - (Engine.Screen.IsWide ? WideBottom : UprightBottom)) / PointsPerUnit;

    /// <summary>Returns the lower edge of the column's last card, in points from the bottom of the screen.</summary>
    float EndOf(PilesType table)
    {
        var (down, up) = BelowLast(table);
        return Height(TableY + Shift - StepsOf(table).To(down, up) - HalfCard);
    }

    /// <summary>Whether a column grows down to a button above an upright window's tools. In a wide one the buttons stand beside the table.</summary>
    public bool ReachesDownTo(RectTransform button)
    {
        if (Engine.Screen.IsWide)
            return false;
        Span<Vector3> corners = stackalloc Vector3[4];
        button.GetWorldCorners(corners);
        float left = corners[0].X,
            right = corners[2].X,
            top = corners[2].Y,
            half = HalfCardWidth * PointsPerUnit;
        foreach (var table in Piles.Tables)
        {
            int place = isRightHand ? table - PilesType.Table4 : PilesType.Table4 - table;
            float middle = Engine.Screen.Width / 2 + place * Pitch * PointsPerUnit;
            if (middle + half > left && middle - half < right && EndOf(table) <= top)
                return true;
        }
        return false;
    }

    /// <summary>Lets a column close up for cards that are not in it, until <see cref="AwaitNoCards"/>.</summary>
    internal void AwaitCards(PilesType pile, int count) => awaited[pile] = count;

    internal void AwaitNoCards() => awaited.Clear();

    /// <summary>Counts the face-down and face-up cards below the column's last card.</summary>
    (int down, int up) BelowLast(PilesType table)
    {
        var game = this.GetModel<GameModel>().mGameCardsData;
        // A win empties the game's piles, while the cards of a task that was won early stay on the table.
        if (game.isVictory)
            return measured.GetValueOrDefault(table);
        var pile = game.cardsData[table];
        int arriving = awaited.GetValueOrDefault(table);
        int below = Math.Max(0, pile.GetTotalCount() + arriving - 1),
            down = Math.Min(pile.GetDownCount(), below);
        if (arriving == 0)
            measured[table] = (down, below - down);
        return (down, below - down);
    }

    float Height(float y) => (y + TableOffsetY + MainCameraAdapter.SizeFor(Engine.Screen)) * PointsPerUnit;

    static float PointsPerUnit => KlondikeConst.POINTS_PER_UNIT * MainCameraAdapter.ZoomFor(Engine.Screen);

    /// <summary>The distance between two columns. Wide windows have more felt to show, unless a picture takes the room.</summary>
    public static float Pitch => Engine.Screen.IsWide && !StripDataQuery.instance.IsPictureDeal ? 1.12f : 1.01f;

    /// <summary>Whether a hidden picture stands beside the cards and not behind them.</summary>
    public static bool IsBesidePicture =>
        StripDataQuery.instance.IsPictureDeal && Engine.Screen.WidthWithoutFooter >= LeastWidthBesidePicture;

    /// <summary>The vertical offset of all cards. They lie lower while a journey task or a picture's progress is shown above them.</summary>
    float Shift => GetScreenOffsetYPos() - (HasLineAbove ? TaskHeight : 0);

    static bool HasLineAbove =>
        StripDataQuery.instance.IsPictureDeal && !IsBesidePicture || PushMapDataQuery.instance.IsTaskShown() && !Engine.Screen.IsWide;

    /// <summary>Returns the position of a card in a pile with the given card counts.</summary>
    /// <param name="curPileFrontCardCount">
    /// The number of face-up cards. For the waste, pass all of them: its fan depends on the distance from the top.
    /// </param>
    /// <param name="targetIndex">The card's index from the bottom; -1 means the next free position.</param>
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
            PilesType.Waste => (2 * Pitch + Fan(curPileFrontCardCount - 1 - targetIndex), TopY),
            PilesType.Stock => (3 * Pitch, TopY),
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

    /// <summary>Returns a waste card's horizontal offset in the fan. The newest card is rightmost in both layouts.</summary>
    float Fan(int fromTop) =>
        -FanStep * (isRightHand ? Math.Clamp(fromTop, 0, FanSize - 1) : FanSize - 1 - Math.Clamp(fromTop, 0, FanSize - 1));

    /// <summary>Returns the offset that keeps the table at the top of a tall screen, below the safe-area inset.</summary>
    public float GetScreenOffsetYPos() => mScreenOffsetY ??= CurrentScreenOffsetY;

    /// <summary>
    /// How far <see cref="GameInstance"/> moves the whole table up to keep it at the upper edge of a resized screen. The cards' local
    /// positions change only where the window's layout does, so few resizes disturb a deal, a flight or a hint.
    /// </summary>
    public float TableOffsetY => CurrentScreenOffsetY - GetScreenOffsetYPos();

    /// <summary>How far the whole table lies to the right, to leave room for the picture beside it.</summary>
    public float TableOffsetX => IsBesidePicture ? (HalfWidth - RailWidth - RailDistance) / PointsPerUnit - 3 * Pitch - HalfCardWidth : 0;

    /// <summary>How far the hidden picture stands from the middle of the screen, in points: in the middle of what the cards leave free.</summary>
    public float PictureX => IsBesidePicture ? (RailWidth - HalfWidth + TableLeft) / 2 : 0;

    /// <summary>The left edge of the first column, in points from the middle of the screen.</summary>
    public float TableLeft => (TableOffsetX - 3 * Pitch - HalfCardWidth) * PointsPerUnit;

    static float CurrentScreenOffsetY =>
        MainCameraAdapter.SizeFor(Engine.Screen)
        - TopY
        - HalfCard
        - (Engine.Screen.IsWide ? WideTop : UprightTop) / PointsPerUnit
        - Engine.Screen.SafeArea.Top / 100;
}
