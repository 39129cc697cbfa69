namespace Zanth;

// This part moves the card views after the running game has changed. The cards that they uncover turn up only now, so a table that is
// rebuilt in the meantime has to turn those itself: see RepairInterruptedPileDataAfterResume.

partial class GameWinStreakActController
{
    const float SuitSeconds = .3f,
        FlipSeconds = .25f,
        CloseUpDelaySeconds = .2f,
        EndSeconds = 1;
    const int RaisedOrder = 999,
        StockCountDelayMilliseconds = 100;

    StreakBox? box;

    KlondikePileController Views => mKlondikeLogicalController.klondikePileController;
    KlondikeCardController Motion => mKlondikeLogicalController.klondikeCardController;

    public void StartStreakFlyAction(List<WinningStreakActionData> data, Dictionary<PilesType, int> fromFlyCountDic) =>
        StartRoutine(StreakFlyAction(data, new(fromFlyCountDic)));

    IEnumerator StreakFlyAction(List<WinningStreakActionData> data, Dictionary<PilesType, int> fromFlyCountDic)
    {
        mKlondikeLogicalController.Hold(this);
        Views.SetAllCardNoOptimize();
        CreateBox(level: (data.Count + 1) / 2);
        foreach (var (i, move) in data.Index())
        {
            bool isAce = i % 2 == 0;
            CheckWinningStreak(move, isAce ? i / 2 : null, fromFlyCountDic);
            if (!isAce)
                continue;
            AudioKit.PlaySound(AudioRes.MAGIC_WAND);
            yield return Wait.Seconds(SuitSeconds);
        }
        yield return Wait.Seconds(EndSeconds - StreakBox.FadeSeconds);
        box?.FadeSelf();
        yield return Wait.Seconds(StreakBox.FadeSeconds);
        yield return Wait.For(() => !mKlondikeLogicalController.HaveMovingCard());

        EndPresentation();
        if (Game.mGameCardsData.CardCount == 0)
            yield break; // The deal has been given up, and the next one waits for the server.
        if (mKlondikeLogicalController.RepairInterruptedPileDataAfterResume())
            mKlondikeLogicalController.RecoverGame();
        else
            mKlondikeLogicalController.RebuildIfOutOfSync();
        this.SendEvent(new RefreshTaskInfoEvent(NeedFlyTip: false));
        mKlondikeLogicalController.klondikeTaskController.CheckTaskDoneWithoutMove();
    }

    void CreateBox(int level)
    {
        var template = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(PrefabRes_Zanth.STREAK_GAME_BOX_ACTION)!;
        box = template.Instantiate(UIRoot.Instance.AnimationOn).Get<StreakBox>()!;
        box.UpdateView(level);
        if (UIKit.GetPanel(UICfg.MainPanel) is MainPanel hud)
            box.Transform.Position = hud.StreakEntry.Position;
    }

    /// <param name="aniIndex">The icon that flies from the box to the card first. A two has none.</param>
    /// <param name="fromFlyCountDic">The number of cards that have yet to leave each pile.</param>
    void CheckWinningStreak(WinningStreakActionData move, int? aniIndex, Dictionary<PilesType, int> fromFlyCountDic)
    {
        var source = move.IsUp ? Views.GetPileData(move.From).upCards : Views.GetPileData(move.From).downCards;
        if (move.Index >= source.Count)
            return;
        var card = source[move.Index];
        source.RemoveAt(move.Index);
        var place = Views.NextPlace(move.To);
        Views.GetPileData(move.To).upCards.Add(card);

        if (aniIndex is { } icon && Camera.Main is { } eye)
            box?.FlyAction(icon, eye.ToScreen(card.Transform.Position) with { Z = 0 });
        float delay = StreakBox.FlightSeconds;
        if (!move.IsUp)
        {
            Motion.SwitchCard(card, faceUp: true, delay);
            delay += FlipSeconds;
            Engine.Tweens.Call(StreakBox.FlightSeconds, () => card.SetSortingGroupIndex(RaisedOrder), this);
        }
        if (move.From.IsTable() && --fromFlyCountDic[move.From] == 0)
            Engine.Tweens.Call(delay, () => OpenUncoveredCard(move.From), this);

        var flight = new ViewMoveCardData(card, move.To, place)
        {
            moveDelay = delay,
            needHighLayer = MoveLayer.High,
            moveEndAction = () => mKlondikeLogicalController.klondikeTaskController.CheckTaskSuccessAndRelatedCardJump(card, move.To),
        };
        Motion.WinStreakMoveCardToTargetPos(flight, move.HaveToken);
        Views.RefreshTargetPileCardPosAndLayer(move.From, delay + CloseUpDelaySeconds, MoveLayer.Low);
        Views.DelayRefreshStockCountText(StockCountDelayMilliseconds);
    }

    static void OpenUncoveredCard(PilesType pile) =>
        GameDataController.instance.CheckOpenPileCard(pile, withCollectToken: true, isAuto: false, byUseMagic: false);

    /// <summary>Stops the wait for the buff and its flights, because the table is being cleared.</summary>
    public void CancelPendingStreakPresentation()
    {
        StopRoutines();
        Engine.Tweens.Kill(this);
        EndPresentation();
    }

    void EndPresentation()
    {
        if (box.IsAlive())
            box.Object.Destroy();
        box = null;
        mKlondikeLogicalController.LetGo(this);
        KlondikeConfig.OptimizeCard = KlondikeConfig.OpenOptimizeCard;
    }
}
