namespace Zanth;

/// <summary>Shows hints: on request, after an idle time, and after a pass through the stock without a useful move.</summary>
public sealed partial class KlondikeHintController : ICanGetModel, ICanSendEvent, ICanRegisterEvent
{
    readonly KlondikeLogicalController mKlondikeLogicalController;
    readonly HintGhosts ghosts;
    Routine? showing;

    internal KlondikeHintController(KlondikeLogicalController logicalController)
    {
        mKlondikeLogicalController = logicalController;
        ghosts = new(logicalController);
        ResetLoopCheckClickHintCd();
        this.RegisterEvent<KlondikeMoveCountChangeEvent>(OnMovesAdded);
    }

    void OnMovesAdded(KlondikeMoveCountChangeEvent e) => ResetLoopCheckClickHintCd();

    GameModel Game => this.GetModel<GameModel>();
    Dictionary<PilesType, PileCardData> Cards => Game.mGameCardsData.cardsData;
    bool AutoHint => this.GetModel<UserModel>().userData.userSetData[SetType.AutoHint];
    KlondikeDelayController Host => mKlondikeLogicalController.klondikeDelayController;

    bool IsHinting => showing is { IsOver: false };

    /// <param name="isAutoHint">Whether the hint appears without the player's request.</param>
    /// <param name="isFlopHint">Whether to hint only at a move of the card just drawn.</param>
    public void StartHint(bool isAutoHint, bool isFlopHint)
    {
        // The last move may turn a card that could be played, but "No more moves" is already coming.
        bool isWanted = !isAutoHint || AutoHint && !PushMapDataQuery.instance.IsLevelOver();
        if (!isWanted || mKlondikeLogicalController.klondikeGuideController.HaveGameGuide())
            return;
        var reason = isFlopHint ? BEGINNER_GUIDE_TYPE.flipOnceNoOperation : guideType;
        ClearHint(hasVisibleOperation: false);
        AudioKit.PlaySound(AudioRes.GAME_HINT, volume: isAutoHint ? .4f : 1);
        // Only a requested hint starts the input cooldown; an automatic one must not swallow the next tap.
        if (!mKlondikeLogicalController.CanPlay || !isAutoHint && !mKlondikeLogicalController.OperationCoolDown)
        {
            StartLoopCheckAutoHint(isGameStart: false);
            return;
        }
        var (found, plan) = GameDataController.instance.FindWayOn();
        if (plan.Count > 0)
        {
            Show(ghosts.ShowSmartLoopHint(plan));
            GameDataController.instance.ReportedNoSolutionTwoTA();
            return;
        }
        var hints = isFlopHint ? GameCardRuleFunc.instance.GetWasteHintDatas(Cards) : GameCardRuleFunc.instance.GetRandomHintData(Cards);
        Game.lastHintData = hints;
        if (found && hints is [var hint, ..])
        {
            Show(ghosts.ShowLoopHint(hint));
            if (isAutoHint)
                Report(reason);
        }
        else if (isAutoHint)
            StartLoopCheckAutoHint(isGameStart: false);
        else
        {
            GameDataRecordController.Instance.AddDeadCount(hintDead: true);
            UIKit.OpenPanel(UICfg.GameLosePanel);
        }
    }

    void Show(IEnumerator steps)
    {
        Guard.Run(nameof(GameHintPanel), static () => UIKit.OpenPanel(UICfg.GameHintPanel));
        showing = Host.StartRoutine(Run());

        IEnumerator Run()
        {
            yield return null;
            yield return steps;
            EndHint(hasVisibleOperation: false);
        }
    }

    static void Report(BEGINNER_GUIDE_TYPE reason) => new BeginnerGuideTAEvent { beginnerguidetype = (int)reason }.Track();

    /// <summary>Ends the running hint and restarts the idle countdown. Every touch of the table and every card move calls it.</summary>
    public void EndHint(bool hasVisibleOperation)
    {
        if (!IsHinting)
            return;
        ClearHint(hasVisibleOperation);
        if (!Game.mGameCardsData.isVictory)
            StartLoopCheckAutoHint(isGameStart: false);
    }

    public void ClearHint(bool hasVisibleOperation)
    {
        StopAutoHintCountDown();
        Host.StopRoutine(showing);
        showing = null;
        ghosts.Clear();
        UIKit.ClosePanel(UICfg.GameHintPanel);
        ResetLoopCheckAutoHint(hasVisibleOperation);
    }
}
