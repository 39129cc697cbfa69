namespace Race.UI;

public sealed class RaceVsPanelData : UIPanelData
{
    /// <summary>Runs when the two halves have met and hide what lies below.</summary>
    public Action? halvesMetCallback;

    /// <summary>Runs when the player has had time to read the cards.</summary>
    public Action? animationFinishCallback;
    public RankUserData? playerData,
        opponentData;
}

/// <summary>Presents both racers, and covers the screen while the race scene loads.</summary>
public sealed class RaceVsPanel : UIPanel, IBackKeyHandler
{
    sealed class TipOrder
    {
        public readonly List<int> TipsList = [1, 2, 3, 4, 5];
        public int TipsIndex;

        public TipOrder() => Extension.Shuffle(TipsList);
    }

    const string OpenClip = "RaceVsPanel_open",
        CloseClip = "RaceVsPanel_close";
    const float SecondSoundDelaySeconds = 1;

    static readonly PerRun<TipOrder> tips = new(static () => new());

    public RaceLeaderBoardItem playerHud = null!,
        opponentHud = null!;
    public ClipPlayer ani = null!;
    public LocalizationText_Zanth textTips = null!;

    /// <summary>The opponent's truck stays a silhouette where it cannot be rendered.</summary>
    public Image playerTruck = null!,
        opponentTruck = null!;

    /// <summary>Each holds a racer's truck and card.</summary>
    public RectTransform playerSide = null!,
        opponentSide = null!;

    /// <summary>Each holds a truck with its shadow.</summary>
    public Transform playerStand = null!,
        opponentStand = null!;

    readonly RaceTruckPictures pictures = new();
    Action? halvesMet,
        mAnimationFinishedCallback;
    bool isPauseAsked;

    /// <summary>Opens the panel for the match that the race hall has made.</summary>
    public static void Open(Action onMet, Action onCovered)
    {
        var hall = RaceHallManager.Instance;
        var standing = GameArchitecture.Interface.GetModel<RaceModel>().PlayerRaceData ?? new();
        var player = RankUserData.OfPlayer();
        player.score = standing.speedscore;
        player.rank = standing.mycuprank;
        var opponent = RankUserData.Of(hall.OpponentDetailData ?? new());
        foreach (var card in (RankUserData[])[player, opponent])
        {
            card.IsGuiding = hall.IsGuiding;
            card.RankType = RaceLeaderBoardType.SPEED;
        }
        var data = new RaceVsPanelData
        {
            halvesMetCallback = onMet,
            animationFinishCallback = onCovered,
            playerData = player,
            opponentData = opponent,
        };
        UIKit.OpenPanel(UICfg.RaceVsPanel, UILevel.TruckHallMenu, uiData: data);
    }

    protected override void OnOpen(IUIData? uiData)
    {
        var data = uiData as RaceVsPanelData ?? new();
        halvesMet = data.halvesMetCallback;
        mAnimationFinishedCallback = data.animationFinishCallback;
        StartRoutine(PlayOpening());
        SpreadRacers();
        playerHud.Set(data.playerData);
        opponentHud.Set(data.opponentData);
        ShowTrucks(RaceHallManager.Instance.TruckId);
        AudioKit.StopAllSound();
        AudioKit.PlaySound(AudioRes.RACE_MATCH_1, AssetBundleRes.RaceAb);
        Engine.Tweens.Call(
            SecondSoundDelaySeconds,
            static () => AudioKit.PlaySound(AudioRes.RACE_MATCH_2, AssetBundleRes.RaceAb),
            this,
            unscaled: true
        );
        SetTips();
    }

    protected override void OnScreenResize() => SpreadRacers();

    /// <summary>In a wide window the racers stand larger and apart, each where the slanted edge leaves its half more room.</summary>
    void SpreadRacers()
    {
        const float Aside = 700,
            TowardsMiddle = 130,
            Growth = .2f,
            TruckGrowth = .2f,
            FullWidth = 2940; // In any narrower window, trucks that stand as far apart and as large as this would be cut off.
        float share = Math.Clamp((Engine.Screen.Width - Screen.Reference.X) / (FullWidth - Screen.Reference.X), 0, 1);
        var offset = new Vector2(Aside, TowardsMiddle) * share;
        playerSide.At = offset;
        opponentSide.At = -offset;
        playerSide.LocalScale = opponentSide.LocalScale = new(1 + Growth * share);
        playerStand.LocalScale = opponentStand.LocalScale = new(1 + TruckGrowth * share);
    }

    /// <summary>Rendering the opponent's truck makes a long frame, which must not count as time of the clip.</summary>
    IEnumerator PlayOpening()
    {
        ani.Play(OpenClip);
        ani.Speed = 0;
        yield return null;
        yield return null;
        ani.Speed = 1;
    }

    void ShowTrucks(int truckId)
    {
        var builtIn = RaceTruckPictures.BuiltIn(truckId, TruckListItemState.Completed);
        if (truckId != 0 && pictures.NeedsRender(truckId)) // It may have been painted since it was signed up.
            Guard.Run("The picture of the player's truck", () => pictures.RenewPicture(truckId));
        playerTruck.Sprite = pictures.GetTruckPersistenceSprite(truckId) ?? builtIn;
        Sprite? rendered = null;
        if (truckId != 0)
            Guard.Run("The picture of the opponent's truck", () => rendered = pictures.RenderOther(RaceSimulator.OpponentRefit(truckId)));
        opponentTruck.Sprite = rendered ?? builtIn;
        if (rendered != null)
            opponentTruck.Color = Color.White;
        else
            opponentTruck.Transform.LocalScale = new(-1, 1, 1); // The trucks face each other.
    }

    protected override void OnClose()
    {
        base.OnClose();
        pictures.Dispose();
    }

    public void SetTips()
    {
        var order = tips.Value;
        textTips.ChangeKey_Zanth($"DragRace_Match_tips_{order.TipsList[order.TipsIndex]}");
        order.TipsIndex = (order.TipsIndex + 1) % order.TipsList.Count;
    }

    /// <summary>The opening clip calls this as soon as nothing shows between the halves.</summary>
    public void MeetHalves() => halvesMet?.Invoke();

    /// <summary>The opening clip calls this at its end.</summary>
    public void AnimationMiddle()
    {
        AudioKit.StopAllSound();
        mAnimationFinishedCallback?.Invoke();
    }

    public void PlayCloseAnimation() => ani.Play(CloseClip);

    public void ClosePanel()
    {
        CloseSelf();
        if (isPauseAsked || !Engine.Input.HasFocus) // The player may have turned to another window since he pressed the button.
            RaceSimulator.Instance?.AskWhetherToGoOn();
    }

    /// <summary>A match cannot be called off, and the back key must not offer to quit over it. It pauses the race as soon as that is there.</summary>
    public void OnBackKey() => isPauseAsked = true;
}
