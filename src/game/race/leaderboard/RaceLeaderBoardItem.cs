/*
 * Fills one racer's row from a RankUserData, and plays the change of its rank, score and reward.
 * Set picks the frames, nodes, name and picture, then hands the figures to ShowFigures. That
 * method and Change both end in SetRankText, SetScore and SetRewardText, so still and counting
 * figures follow the same display rules. Counts are tied to this component, and Set and Change
 * stop the running ones before they write; ShowFigures does not.
 */
namespace Race.UI;

/// <summary>One racer's row or card. The leaderboard, the race hall and the versus panel each use the parts that they need.</summary>
public sealed class RaceLeaderBoardItem : Component, ICanGetModel
{
    const int MedalRanks = 3;
    const string EnterMedalClip = "RaceLeaderBoard_1",
        LeaveMedalClip = "RaceLeaderBoard_2",
        NewRewardClip = "RaceLeaderBoard_4";

    /// <summary>
    /// Set writes to this text and to the avatar without a null check, so both must be assigned,
    /// unlike the optional parts.
    /// </summary>
    public Text textName = null!;
    public Image avatar = null!;

    [Optional]
    public Text? textTime,
        textTrophy,
        textReward,
        raceText;

    /// <summary>The medal of the first three ranks. It replaces <see cref="raceTextNode"/>; both lie in <see cref="medal"/>.</summary>
    [Optional]
    public Image? raceIma;

    [Optional]
    public SceneObject? raceTextNode,
        medal,
        myFrame,
        otherFrame,
        trophyNode,
        speedNode,
        rewardNode;

    [Optional]
    public ClipPlayer? ani;

    public void Set(RankUserData? data)
    {
        // A count still running for the row's former content would write its figures over the new
        // ones.
        Engine.Tweens.Kill(this);
        bool isOwn = data != null && data.userid == this.GetModel<UserModel>().Userid.Value,
            showsTrophies = data?.RankType == RaceLeaderBoardType.TROPHY;
        myFrame?.SetActive(isOwn);
        otherFrame?.SetActive(!isOwn);
        medal?.SetActive(data is { IsGuiding: false });
        trophyNode?.SetActive(showsTrophies);
        speedNode?.SetActive(data is { IsGuiding: false } && !showsTrophies);
        avatar.Object.SetActive(data != null);
        if (data == null)
        {
            textName.Value = "----";
            textTime?.Value = RaceTexts.NoValue;
            rewardNode?.SetActive(false);
            return;
        }

        // The player's own name and picture come from the local profile, while rank, score and
        // reward still come from the given data.
        var racer = isOwn ? RankUserData.OfPlayer() : data;
        textName.Value = racer.Name;
        int face = racer.IsComputerDriver ? ProfileFunc.Instance.GetStrangersProfileId(racer.avatarid) : racer.avatarid;
        ProfileFunc.Instance.SetProfileImage(face, racer.avatarurl, avatar);
        textTime?.Value = data.IsGuiding ? "" : RaceTexts.Time(data.score);
        ShowFigures(data.rank, data.score, showsTrophies ? data.RewardCount : 0);
        // This must follow ShowFigures, which has just written the score into the same text.
        if (data.IsGuiding)
            textTrophy?.Value = "";
    }

    public void ShowFigures(int rank, int score, int reward)
    {
        SetRankText(rank, showNumberOnly: false);
        SetScore(score);
        SetRewardText(rank, reward);
    }

    /// <summary>
    /// Rank 2 shows its medal, or a plain "2" with showNumberOnly; 0 gives "-", 20 gives "20" and
    /// 21 gives "20+".
    /// </summary>
    public void SetRankText(int rank, bool showNumberOnly)
    {
        bool showsMedal = rank is >= 1 and <= MedalRanks && !showNumberOnly;
        raceTextNode?.SetActive(!showsMedal);
        raceIma?.Object.SetActive(showsMedal);
        if (showsMedal)
            raceIma?.Sprite = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>(
                $"race/textures/main_panel/rank_{rank}.png",
                AssetBundleRes.RaceAb
            );
        raceText?.Value =
            rank <= 0 ? "-"
            : rank <= RaceLeaderBoard.COUNT ? $"{rank}"
            : $"{RaceLeaderBoard.COUNT}+";
    }

    /// <summary>
    /// The rank decides only whether the reward is visible: at rank 21 even a positive one stays
    /// hidden.
    /// </summary>
    public void SetRewardText(int rank, int reward)
    {
        rewardNode?.SetActive(rank is >= 1 and <= RaceLeaderBoard.COUNT && reward > 0);
        textReward?.Value = $"{reward}";
    }

    public void SetScore(int score) => textTrophy?.Value = $"{score}";

    /// <summary>Counts the figures from their old values to the new ones in <paramref name="time"/> seconds.</summary>
    /// <param name="showNumberOnly">Whether the first three ranks show as numbers. The row then plays no clip either.</param>
    public void Change(RaceRankUpParam param, float time, bool showNumberOnly)
    {
        const float MedalSwapSeconds = .5f,
            AfterMedalSeconds = .4f;

        Engine.Tweens.Kill(this);
        float rankDelay = 0,
            figureDelay = 0;
        // Only the upper bound is tested, so both ranks have to be 1 or more.
        bool hadMedal = param.lastRank <= MedalRanks,
            hasMedal = param.curRank <= MedalRanks;
        if (!showNumberOnly && hasMedal)
        {
            ani?.Play(EnterMedalClip);
            // From rank 3 to 1 in 2 seconds, the number 1 replaces the old medal at once, the
            // rank's count starts after .5 seconds, and score and reward follow at .9.
            rankDelay = hadMedal ? MedalSwapSeconds : 0;
            figureDelay = time > 0 ? rankDelay + AfterMedalSeconds : 0;
            if (hadMedal)
                SetRankText(param.curRank, showNumberOnly: true);
        }
        else if (!showNumberOnly && hadMedal)
        {
            ani?.Play(LeaveMedalClip);
            time = 0;
        }
        else if (!showNumberOnly && param.lastReward != param.curReward)
            ani?.Play(NewRewardClip);

        Count(param.lastRank, param.curRank, rank => SetRankText(rank, showNumberOnly), rankDelay);
        Count(param.lastScore, param.curScore, SetScore, figureDelay);
        // Visibility goes by the new rank from the start, so a reward gained on entering the board
        // can be seen counting up.
        Count(param.lastReward, param.curReward, reward => SetRewardText(param.curRank, reward), figureDelay);

        // Without time or delay the value is set within the call. A delay alone still needs the
        // tween, which then brings the value late.
        void Count(int from, int to, Action<int> show, float delay)
        {
            if (time > 0 || delay > 0)
                ValueTweens.Run(this, () => from, show, to, time).Delay(delay);
            else
                show(to);
        }
    }
}
