namespace Zanth.Block;

// This part handles a board without room: the player uses the wand or loses the level.
partial class BlockController
{
    const float NoSpaceDelaySeconds = 5 / 6f,
        MaxDragSeconds = 5,
        WandSeconds = 1.1f,
        WandLingerSeconds = .5f,
        NoSpaceNoticeSeconds = 1;

    static readonly BlockBoardType[] wandPieces = [BlockBoardType.SingleStyle, BlockBoardType.SingleStyle, BlockBoardType.SingleStyle];

    /// <summary>Gives the player a moment to see that nothing fits, to finish trying a piece, and to answer a question that is open.</summary>
    IEnumerator GameFaliStep()
    {
        yield return Wait.Seconds(NoSpaceDelaySeconds);
        float deadline = Engine.Clock.Time + MaxDragSeconds;
        yield return Wait.For(() => panel.CurBlockBoard == null || Engine.Clock.Time > deadline);
        yield return Wait.For(() => BackKey.Top == (IPanel)panel);
        OnNoSpaceLeft();
    }

    /// <summary>Offers the wand. A playback offers nothing, since its record holds the answer.</summary>
    public void OnNoSpaceLeft()
    {
        if (!CheckCanOperation())
            return;
        panel.ForceStopDragBlockBoard();
        blockModel.GameState = GameState.GameLose;
        UIKit.OpenPanel(PrefabRes_Zanth.BLOCK_USE_MAGIC_PANEL, uiData: new BlockGameUseMagicPanelData(AcceptMagic, DeclineMagic));
        RaiseTargetPanel();
    }

    void RaiseTargetPanel() => gameTargetPanel.SetTargetPanelTop(UIKit.Root.GetPanelParent(UILevel.Default).Object.Get<Canvas>()!.Order);

    void AcceptMagic()
    {
        blockReportModel.AddOperationData(BlockOperationType.useMagic);
        // Reports count a revive as two steps.
        blockModel.OperationSteps.Value++;
        SelectUseMagic();
        blockModel.AddReviveOperationNode();
        SaveData();
        gameTargetPanel.ResetTargetPanel();
    }

    void DeclineMagic()
    {
        blockReportModel.AddOperationData(BlockOperationType.noUseMagic);
        SetGameOver(isWin: false);
        OnGameLose();
    }

    /// <summary>Replaces the pieces with single cells. They are stored before the wand waves, so leaving cannot cost the player them.</summary>
    Routine SelectUseMagic()
    {
        blockModel.OperationSteps.Value++;
        panel.ClearGameBoard();
        DealSet(wandPieces);
        this.SendEvent(new BlockGameUseMagicEventArgs());
        return panel.StartRoutine(WaveWand());
    }

    IEnumerator WaveWand()
    {
        var wand = UIKit.OpenPanel(UICfg.GameMagicWandEffectPanel);
        for (var waving = Wait.Seconds(WandSeconds); !waving.IsOver; )
        {
            wand.Transform.Position = panel.MagicWandTargetTrans.Position; // The tray moves when the window changes its shape.
            yield return null;
        }
        ShowPieces(isCustom: true);
        yield return Wait.Seconds(WandLingerSeconds);
        UIKit.ClosePanel(wand);
        if (blockModel.GameState != GameState.GameLose)
            yield break;
        blockModel.GameState = GameState.Game;
        BlockCanNotMergeStep();
    }

    public void OnGameLose() => panel.StartRoutine(ShowLoss());

    IEnumerator ShowLoss()
    {
        AudioKit.PlaySound(AudioRes.BLOCK_COLLECT_NO_SPACE);
        var notice = UIKit.OpenPanel(PrefabRes_Zanth.BLOCK_GAME_NO_SPACE);
        yield return Wait.Seconds(NoSpaceNoticeSeconds);
        UIKit.ClosePanel(notice);
        UIKit.OpenPanel(PrefabRes_Zanth.BLOCK_GAME_LOSE);
        RaiseTargetPanel();
    }
}
