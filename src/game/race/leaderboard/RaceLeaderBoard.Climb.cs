namespace Race.UI;

// This part animates the player's climb. The board takes no input meanwhile.

partial class RaceLeaderBoard
{
    const float TextOnlySeconds = 1.2f,
        EffectLingerSeconds = 2;
    const float LiftedScale = 1.05f,
        LiftSeconds = 1.75f,
        LandSeconds = .1f;

    /// <summary>The list keeps the row of this index hidden while a copy of it flies there.</summary>
    int mPlayingAnimationHideIndex = -1;
    bool mPlayingAnimation;

    CustomList List => _scrollRect.CustomList;

    public void OpenWithData(RaceLeaderBoardData data)
    {
        mEnterType = data.enterType;
        var board = data.raceRankResultData;
        Set(board, data.rankType);
        if (!data.playAnimation)
            return;
        var climb = new RaceRankUpParam(
            data.lastRank,
            board.myrank,
            data.lastScore,
            board.myscore,
            board.GetRewardCount(data.lastRank),
            board.GetRewardCount(board.myrank)
        );
        fxRankUp.GetInChildren<Text>(inactive: true)!.Value = Localization_Zanth.Format("race_rank_up", climb.curRank);
        if (ChooseAnimation(climb) is { } animation)
            StartRoutine(animation);
    }

    IEnumerator? ChooseAnimation(RaceRankUpParam climb) =>
        climb switch
        {
            { lastRank: <= 0, curRank: <= COUNT } => PlayRankAnimation3(climb),
            { lastRank: <= 0 } => PlayRankTextAnimation(climb, time: 0),
            { lastRank: > COUNT, curRank: <= COUNT } => PlayRankAnimation1(climb),
            { lastRank: > COUNT } => PlayRankTextAnimation(climb, TextOnlySeconds),
            // A board that ends above the old rank has no row to start from.
            _ when climb.curRank < climb.lastRank && climb.lastRank <= Rows.Count => PlayRankAnimation2(climb),
            _ => null,
        };

    static float ClimbSeconds(int places, float least, float most) => Math.Clamp(places * .1f + .5f, least, most);

    /// <summary>Blocks input and the list's springing until the returned action is called.</summary>
    Action TakeControl(Ease scrollEase)
    {
        var block = UIRoot.Instance.BlockClicks(this);
        bool wasElastic = _scrollRect.ScrollRect.Elastic;
        _scrollRect.ScrollRect.Elastic = false;
        List.ease = scrollEase;
        return () =>
        {
            List.ease = Ease.Linear;
            _scrollRect.ScrollRect.Elastic = wasElastic;
            block.Release();
        };
    }

    /// <summary>Counts up the pinned row of a player who stays below the board.</summary>
    public IEnumerator PlayRankTextAnimation(RaceRankUpParam param, float time)
    {
        var release = TakeControl(Ease.Linear);
        ScrollToBottom(COUNT - 1, seconds: 0);
        selfItem.Change(param with { lastRank = COUNT + 1 }, time, showNumberOnly: false);
        fxRankUp.SetActive(time > 0);
        yield return Wait.Seconds(time);
        release();
        PlayRecordSound();
        yield return Wait.Seconds(EffectLingerSeconds);
        HideClimb();
    }

    /// <summary>Scrolls up from the board's end to the row of a player who was below it.</summary>
    public IEnumerator PlayRankAnimation1(RaceRankUpParam param)
    {
        var release = TakeControl(Ease.OutQuad);
        ScrollToBottom(COUNT - 1, seconds: 0);
        selfItem.ShowFigures(param.lastRank, param.lastScore, param.lastReward);
        yield return Wait.Seconds(.4f);

        float seconds = ClimbSeconds(COUNT - param.curRank, least: 1.2f, most: 3);
        ScrollToBottom(param.curRank - 1, seconds);
        selfItem.Change(param, seconds, showNumberOnly: true);
        fxRankUp.SetActive(true);
        yield return Wait.Seconds(seconds);

        selfItem.Change(param, 0, showNumberOnly: false);
        yield return Wait.Seconds(.25f);
        HideClimb();
        release();
    }

    /// <summary>Scrolls to the row of a player who had no rank.</summary>
    public IEnumerator PlayRankAnimation3(RaceRankUpParam param)
    {
        var release = TakeControl(Ease.OutQuad);
        float seconds = ClimbSeconds(param.curRank, least: 1, most: 3);
        ScrollToBottom(param.curRank - 1, seconds);
        yield return Wait.Seconds(seconds + .2f);
        release();
    }

    /// <summary>Lifts the player's row out of its old place, and carries it past the overtaken rows to the new one.</summary>
    public IEnumerator PlayRankAnimation2(RaceRankUpParam param)
    {
        int to = param.curRank - 1,
            from = param.lastRank - 1;
        var release = TakeControl(Ease.InOutQuad);
        MoveRow(to, from);
        List.refreshCell();
        ScrollToBottom(from, seconds: 0, leavesSpacing: false);
        foreach (var item in (RaceLeaderBoardItem[])[ItemAt(from)!, selfItem])
            item.ShowFigures(param.lastRank, param.lastScore, param.lastReward);
        yield return Wait.Seconds(.3f);

        var flying = Lift(ItemAt(from)!);
        bool isTargetInView = ItemAt(to) is { } target && HeightInView(target) + List.cellHeight / 2 <= 0;
        float targetHeight = isTargetInView ? HeightInView(ItemAt(to)!) : HeightAtTop(to, from);
        float seconds = isTargetInView ? ClimbSeconds(from - to, least: 1, most: 3) : ClimbSeconds(from - to, least: 1.2f, most: 4);
        float delay = isTargetInView ? 0 : .25f;
        MoveRow(from, to);
        HideRow(to);
        SlideDown(to + 1, from, isTargetInView ? seconds : delay);
        if (!isTargetInView)
            _scrollRect.MoveTo(to, seconds + .2f, top: true, bottomSpacing: false);
        flying.Transform.LocalMoveYTo(targetHeight, seconds).Delay(delay).Ease(Ease.OutQuad);
        flying.Change(param, seconds, showNumberOnly: true);
        selfItem.Change(param, seconds, showNumberOnly: true);
        fxRankUp.SetActive(true);
        yield return Wait.Seconds(seconds + (isTargetInView ? .05f : .4f));

        Engine.Tweens.Kill(flying.Transform);
        yield return flying.Transform.ScaleTo(1, LandSeconds);
        flying.Object.Destroy();
        HideRow(-1);
        ItemAt(to)?.Change(param, 0, showNumberOnly: false);
        selfItem.Change(param, 0, showNumberOnly: false);
        if (param.lastReward != param.curReward)
            Engine.Tweens.Call(.2f, PlayRecordSound, this);
        HideClimb();
        release();
    }

    /// <summary>Returns the row of an index, or null while it is out of view.</summary>
    RaceLeaderBoardItem? ItemAt(int index) => List.GetCellFormIndex(index)?.Get<RaceLeaderBoardItem>();

    /// <summary>Returns the height of a row's middle, which is 0 at the view's upper edge and negative below.</summary>
    float HeightInView(RaceLeaderBoardItem row) => _scrollRect.Transform.ToLocalPoint(row.Transform.Position).Y - List.cellHeight / 2;

    /// <summary>Measures where a row will be once it has been scrolled to the top, and scrolls back.</summary>
    float HeightAtTop(int index, int bottomIndex)
    {
        _scrollRect.MoveTo(index, 0, top: true, bottomSpacing: false);
        float height = HeightInView(ItemAt(index)!);
        ScrollToBottom(bottomIndex, seconds: 0, leavesSpacing: false);
        return height;
    }

    /// <summary>Puts a copy of a row above the list, where scrolling does not move it.</summary>
    RaceLeaderBoardItem Lift(RaceLeaderBoardItem row)
    {
        var copy = row.Object.Instantiate(_scrollRect.Transform).Get<RaceLeaderBoardItem>()!;
        copy.Name = "flyingRow";
        copy.Transform.Position = row.Transform.Position;
        copy.Rect.SetPivot(.5f, .5f);
        copy.Transform.ScaleTo(LiftedScale, LiftSeconds).Ease(Ease.OutQuad);
        return copy;
    }

    void MoveRow(int from, int to)
    {
        var row = Rows[from];
        Rows.RemoveAt(from);
        Rows.Insert(to, row);
    }

    /// <summary>Fills the rows again, with the one of this index hidden.</summary>
    void HideRow(int index)
    {
        mPlayingAnimation = index >= 0;
        mPlayingAnimationHideIndex = index;
        List.refreshCell();
        foreach (var cell in List.cellList)
            cell.ResetPosition();
    }

    /// <summary>Lets the overtaken rows slide from the place above into their own.</summary>
    void SlideDown(int first, int last, float seconds)
    {
        for (int index = first; index <= last; index++)
            if (ItemAt(index) is { Rect: var row })
            {
                row.At = List.cellList[index - 1].pos;
                row.AtTo(List.cellList[index].pos, seconds).Ease(Ease.OutQuad);
            }
    }

    /// <summary>Fades the note about the new place. Each opening of the board shows it once at most.</summary>
    void HideClimb() => fxRankUp.GetOrAdd<CanvasGroup>().FadeTo(0, PanelOpenFade.FadeSeconds);

    static void PlayRecordSound() => AudioKit.PlaySound(AudioRes.RACE_NEW_RECORD, AssetBundleRes.RaceAb);
}
