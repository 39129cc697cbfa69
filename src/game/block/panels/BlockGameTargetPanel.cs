namespace Zanth.Block;

/// <summary>Shows the level's goal above the board, or beside it in a wide window. It is a panel of its own, so that it can stay bright above a dialog.</summary>
public sealed class BlockGameTargetPanel : UIPanel
{
    public BlockGameScoreBar scoreBar = null!;
    public BlockCollectBar collectBar = null!;
    public Canvas canvas = null!;

    bool isRaised;

    public BlockGameScoreBar ScoreBar => scoreBar;
    public BlockCollectBar BlockCollectBar => collectBar;

    protected override void OnOpen(IUIData? uiData)
    {
        Hear<BlockGameUseMagicEventArgs>(_ => scoreBar.SetScoreFrameActivity(showFrame: false));
        OnBlockGameTargetPanelInit();
    }

    public void OnBlockGameTargetPanelInit()
    {
        scoreBar.Object.SetActive(false);
        collectBar.Object.SetActive(false);
        ResetTargetPanel();
        canvas.SortsItself = false; // The new level's notice has a shade of its own, which covers the goal from the start.
    }

    public void OnBlockGameScoreBarInit(int maxScore, int currentScore)
    {
        scoreBar.Object.SetActive(true);
        scoreBar.ResetScoreBar(maxScore);
        scoreBar.RefreshBlockGameScore(currentScore, addScoreTime: 0);
    }

    /// <param name="collectionInfo">The gems still needed, by gem type.</param>
    public void OnBlockCollectBarInit(Dictionary<int, int> collectionInfo)
    {
        collectBar.Object.SetActive(true);
        collectBar.InitBlockCollectBar(collectionInfo);
    }

    public void RefreshBlockGameScore(int score, float addScoreTime) => scoreBar.RefreshBlockGameScore(score, addScoreTime);

    /// <summary>Draws the goal just above the canvas with the given order.</summary>
    public void SetTargetPanelTop(int targetSortingOrder)
    {
        isRaised = true;
        canvas.SortsItself = true;
        canvas.Order = targetSortingOrder + 1;
        scoreBar.SetScoreFrameActivity(showFrame: true);
    }

    /// <summary>The shop opens on the layer of the dialog that the goal stands above, and must cover both.</summary>
    protected override void OnUpdate()
    {
        if (isRaised)
            canvas.SortsItself = !UIKit.IsOpen(UICfg.CommonShopPanel);
    }

    /// <summary>The goal goes below the dialog's shade only when that has faded away, and so never turns dark.</summary>
    public void ResetTargetPanel()
    {
        isRaised = false;
        Engine.Tweens.Call(PanelOpenFade.FadeSeconds, () => canvas.SortsItself = isRaised, this, unscaled: true);
        scoreBar.SetScoreFrameActivity(showFrame: false);
    }
}
