namespace Zanth.Block;

/// <summary>The puzzle's screen, with the board and the tray of pieces. It draws and forwards input; the controller decides.</summary>
public sealed partial class BlockPanel : UIPanel, IBackKeyHandler, ICanGetModel
{
    const float ShrinkSeconds = .2f;

    /// <summary>The parent of the offered pieces.</summary>
    public RectTransform blockStayLayer = null!;
    public BlockGamePlace blockPlace = null!;

    /// <summary>The parents of the board's cells and of flying gems.</summary>
    public Transform placedLayer = null!,
        effectLayer = null!;
    public Transform magicWandTargetTrans = null!;
    public Text levelText = null!;
    public ScaleAniBtn_Zanth_Zanth closeBtn = null!,
        replayBtn = null!,
        newPlayBtn = null!;

    readonly List<BlockBoard> blockBoards = [];

    /// <summary>The views of the offered pieces, in the order of their slots.</summary>
    public IReadOnlyList<BlockBoard> BlockBoards => blockBoards;
    public Transform MagicWandTargetTrans => magicWandTargetTrans;

    static BlockController Puzzle => BlockController.instance;

    protected override bool CoversPlay => false;

    protected override void OnInit(IUIData? uiData)
    {
        blockPlace.OnBlockGamePlaceInit(placedLayer);
        StopHandGuideAni();
        ListenToKeys();
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        Hear<CloudCopyAppliedEvent>(_ => OnProgressOfAnotherComputer());
    }

    /// <summary>The player may be further in the levels there, and may have begun to earn double.</summary>
    void OnProgressOfAnotherComputer()
    {
        if (BlockModel.OfPlayer.CheckLastLevelIsOver()) // The result is about the level that was won here.
            return;
        var game = this.GetModel<GameModel>();
        ShowLevel(game.GetLevelProgress() + 1);
        game.JoinWrenchBonus();
        Puzzle.ReplaceWonLevel();
    }

    void ShowLevel(int level) => levelText.Value = Localization_Zanth.Format("push_map_level_title", level);

    protected override void OnClose()
    {
        base.OnClose();
        StopRoutines();
    }

    /// <summary>Removes the pieces and effects of the last level, and shows the number of the next.</summary>
    public void OnEnterGame(int level)
    {
        ShowLevel(level);
        EndGuide();
        ClearGameBoard();
        blockPlace.StopEffects();
    }

    // ---- buttons ----

    /// <summary>Goes to the hall. A level that is won at this moment has been paid already.</summary>
    public void OnClickCloseBtn() => PlayerPlace.GoTo(ProcedureState.TruckEnter);

    public void OnBackKey()
    {
        if (!PutBackFromKeys())
            OnClickCloseBtn();
    }

    public void OnClickReplayBtn() => GiveUp("block_restart", Puzzle.OnReplayBlockGame);

    public void OnClickNewPlayBtn() => GiveUp("block_new", Puzzle.OnNewPlayBlockGame);

    /// <summary>Starts anew, after a question when that throws away what the player has placed.</summary>
    /// <param name="action">The key of the button's words.</param>
    static void GiveUp(string action, Action start)
    {
        // While a level starts or ends, this would count a second loss or skip the result of a win.
        if (!Puzzle.CheckCanOperation())
            return;
        if (Puzzle.blockModel.OperationSteps.Value == 0)
        {
            start();
            return;
        }
        string words = Localization_Zanth.GetString_Zanth("block_give_up");
        UIKit.OpenPanel(
            UICfg.CommonQuestionTipPanel,
            uiData: new CommonQuestionTipPanelData(start, static () => { }, words, btnYes_style: BtnStyle.red, textYesKey: action)
        );
    }

    // ---- the tray ----

    /// <param name="isCustom">Whether the pieces sparkle.</param>
    /// <param name="boardCnt">The number of pieces in the whole set, of which some may have been placed.</param>
    public void RefreshNewBlockBoards(List<BlockBoard> boards, bool isCustom, int boardCnt)
    {
        slotCount = boardCnt;
        foreach (var board in boards)
        {
            blockBoards.Add(board);
            board.Transform.SetParent(blockStayLayer, keepWorld: false);
            SetPosNode(board);
            board.SetOriginalState();
            board.PlayBlockBoardAppearAni();
            if (isCustom)
                board.Sparkle();
        }
    }

    public void ClearGameBoard()
    {
        ReleasePiece();
        RecoverPreviewBlock();
        foreach (var board in blockBoards)
            BlockBoardFactory.Instance.RecycleBlockBoard(board);
        blockBoards.Clear();
    }

    /// <summary>Shrinks the offered pieces away.</summary>
    public void PlayBlockBoardRecycleAni()
    {
        ReleasePiece();
        foreach (var board in blockBoards)
        {
            Engine.Tweens.Kill(board.Transform);
            board.Transform.ScaleTo(0, ShrinkSeconds).OnComplete(() => BlockBoardFactory.Instance.RecycleBlockBoard(board));
        }
        blockBoards.Clear();
    }

    /// <summary>Removes the held piece, whose cells now belong to the board.</summary>
    public void OnPlaceEnd()
    {
        if (CurBlockBoard is { } placed)
        {
            blockBoards.Remove(placed);
            BlockBoardFactory.Instance.RecycleBlockBoard(placed);
        }
        ReleasePiece();
    }

    // ---- the board ----

    public void PlaceBlockBoardToTarget(Dictionary<Vector2Int, BlockInfo> blockInfos, bool needAni, bool needEffect) =>
        blockPlace.PlaceBlockBoard(blockInfos, needAni, needEffect);

    public void PreviewBlockBoard(Dictionary<Vector2Int, BlockInfo> blockInfos) => blockPlace.PreviewPlaceBlockBoard(blockInfos);

    public void StartPreviewMerge(
        Dictionary<Vector2Int, BlockInfo> blockInfos,
        List<int> mergeRow,
        List<int> mergeCol,
        BlockBoardInfo piece
    ) => blockPlace.StartPreviewMerge(blockInfos, mergeRow, mergeCol, (BlockColor)piece.blockColor);

    public void RecoverPreviewBlock()
    {
        blockPlace.RemovePreviewBlock();
        blockPlace.RecoverPreview();
    }

    public void StartMerge(Dictionary<Vector2Int, BlockInfo> blockInfos, List<int> mergeRow, List<int> mergeCol, BlockColor colour) =>
        blockPlace.StartMergeBlock(blockInfos, mergeRow, mergeCol, colour);

    public void PlayShakeAni() => blockPlace.PlayShakeAni();

    public void RecycleBlockEffect() => blockPlace.RecycleEffect();

    public void ClearGamePlace() => blockPlace.ClearAllBlocks();

    public void RecoverGamePlace(Dictionary<Vector2Int, BlockInfo> blockInfos) => blockPlace.RecoverGamePlace(blockInfos);

    public void PlayComboEffect(int combo) => blockPlace.PlayAddComboEffect(combo);

    public void PlayAddScoreEffect(int score, Transform target, bool isNormal) =>
        blockPlace.PlayAddScoreEffect(score, target.Position, isNormal);

    public IEnumerator PlayBoardAni(Dictionary<Vector2Int, BlockInfo> blockInfos) => blockPlace.PlayBlockBoardAni(blockInfos);

    /// <param name="callback">Runs while the board is covered.</param>
    public void PlayBoardAniSync(Dictionary<Vector2Int, BlockInfo> blockInfos, Action callback) =>
        StartRoutine(blockPlace.PlayBlockBoardAni(blockInfos, callback));
}
