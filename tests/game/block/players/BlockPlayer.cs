using System.Numerics;
using Newtonsoft.Json;
using Pelvane.Protocol.Block;

namespace Pelvane.Tests;

/// <summary>Plays the block puzzle in the running game, with the pointer.</summary>
sealed class BlockPlayer(Action<int> frames)
{
    const int MaxWaitFrames = 60 * 60;

    public Hand Hand { get; } = new(frames);

    public static BlockController Puzzle => BlockController.instance;
    public static BlockModel Model => Puzzle.blockModel;
    public static BlockPanel Panel => (BlockPanel)UIKit.GetPanel(PrefabRes_Zanth.BLOCK_GAME_PANEL)!;

    public static bool IsCurtainOpen => RobotQueries.Find("RollerDoorPanel/root") == null;

    /// <summary>Everything that a resumed level must have again, as text.</summary>
    public static string State =>
        JsonConvert.SerializeObject(
            new
            {
                level = Model.CurBlockLevelData,
                board = Model.BlockInfos.Where(static cell => cell.Value.isPlaced).ToList(),
                pieces = Model.blockBoards,
                gems = Model.GetUIShowCollectProgress(Model.CurBlockLevelData.targetCollect),
                score = Model.TotalScore.Value,
                combo = Model.ComboCount.Value,
                steps = Model.OperationSteps.Value,
            }
        );

    public static BlockOperationData RecordOf(BlockGameEndEventArgs end) =>
        BlockOperationData.Parser.ParseFrom(
            Convert.FromBase64String(JsonConvert.DeserializeObject<BlockReportData>(end.extrajson)!.operationData)
        );

    public static BlockBoard ViewOf(BlockBoardInfo piece) => Panel.BlockBoards.Single(view => view.boardInfo == piece);

    /// <summary>Returns where the centre of a piece must be for the piece to lie at a position.</summary>
    public static Vector2 DropPoint(BlockBoardInfo piece, Vector2Int position) =>
        Panel.blockPlace.WorldPositionOf(position, ViewOf(piece)).AsVector2();

    public void Until(Func<bool> done)
    {
        for (int frame = 0; !done(); frame++)
        {
            if (frame > MaxWaitFrames)
                throw new TimeoutException(
                    $"The puzzle stays in {Model.GameState}: {string.Join(' ', UIKit.Table.Select(static panel => panel.GetType().Name))}"
                );
            frames(1);
        }
    }

    /// <summary>Goes from the hall into the puzzle, and waits until the curtain is open and the level has begun.</summary>
    public void Enter()
    {
        GameDataController.instance.SwitchGameType((int)GameType.Block);
        ((ProcedureTruckEnter)ProcedureManager.Instance.CurrentState!).RequestEnterGame(DealEntrance.HallPlay_NewDeal);
        Until(static () => Panel != null && Model.GameState != GameState.Start && IsCurtainOpen);
    }

    /// <summary>Waits until the tray takes presses and its pieces have appeared. An advert may have to be left first.</summary>
    public void UntilPlayable() =>
        Until(() =>
            !TryTap("AdvertPanel/skip")
            && Puzzle.CheckCanOperation()
            && CanTap("trayInput")
            && IsCurtainOpen
            && !Panel.BlockBoards.Any(static view => Engine.Tweens.IsMoving(view.Transform))
        );

    public void Place(BlockBoardInfo piece, Vector2Int position)
    {
        int steps = Model.OperationSteps.Value;
        Hand.Drag(ViewOf(piece).Transform.Position.AsVector2(), DropPoint(piece, position), frames: 3);
        if (Model.OperationSteps.Value != steps + 1)
            throw new InvalidOperationException($"Piece {piece.boardType} was not placed at {position}");
    }

    /// <summary>Makes the greedy move. Returns false when no piece fits.</summary>
    public bool Move()
    {
        if (GreedyBlockRobot.Choose(Model) is not { } move)
            return false;
        UntilPlayable();
        Place(move.Piece, move.Position);
        return true;
    }

    /// <summary>Does what the game waits for: a move, the answer to a dialog, or the way to the next level.</summary>
    public void Act()
    {
        if (TryTap("AdvertPanel/skip") || Puzzle.CheckCanOperation() && Move())
            return;
        if (TryTap("BlockGameUseMagicPanel/btn_free") || TryTap("BlockGameUseMagicPanel/close"))
            return;
        if (TryTap("BlockGameLosePanel/replayBtn") || TryTap("GameNewResultPanel/btn_nextLevel"))
            return;
        if (TryTap("GameNewResultPanel/btn_continue"))
        {
            Until(static () => UIKit.IsOpen(UICfg.TruckMainPanel) && IsCurtainOpen);
            Enter();
        }
        frames(10);
    }

    /// <summary>Plays a record back to its end, and returns the model on which it was played.</summary>
    public BlockModel PlayBack(BlockOperationData record)
    {
        GameArchitecture.Interface.SendEvent(new BlockGamePlayBackStartEventArgs(record));
        var model = Model;
        int steps = record.OperationData.Count(static word =>
            BlockUtils.GetPlayerBlockOperationData(word).operationType != BlockOperationType.noUseMagic
        );
        for (int step = 1; step <= steps; step++)
            Until(() => model.OperationSteps.Value >= step);
        return model;
    }

    static Vector2? PointOn(string path) => RobotQueries.Find(path) is { } target ? ScreenPlace.PointOn(target, out _) : null;

    static bool CanTap(string path) => PointOn(path) != null;

    bool TryTap(string path)
    {
        if (PointOn(path) is not { } point)
            return false;
        Hand.Tap(point);
        frames(30);
        return true;
    }
}
