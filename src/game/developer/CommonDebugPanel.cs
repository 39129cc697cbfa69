namespace Zanth;

/// <summary>
/// The developers' panel. It stays open through all scenes, with its values over the game and its tools in a list that can be hidden. Its
/// words are not translated.
/// </summary>
public sealed partial class CommonDebugPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    /// <summary>The scrolling list of tools.</summary>
    public SceneObject ctn_testBtnScroll = null!;

    /// <summary>The groups of tools that are shown in the truck hall, in any game, at the card table and in the block puzzle.</summary>
    public List<SceneObject> truckBtn = [],
        gameBtn = [],
        solitaireGameBtn = [],
        blockGameBtn = [];

    UserModel User => this.GetModel<UserModel>();
    GameModel Game => this.GetModel<GameModel>();

    /// <summary>While the tools are hidden, the back key belongs to the game below.</summary>
    public bool HandlesBackKey => ctn_testBtnScroll.ActiveSelf;

    protected override void OnInit(IUIData? uiData)
    {
        base.OnInit(uiData);
        ListPieces();
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        ShowPlans();
        ShowGroup();
        ShowLanguage();
        ShowLevel();
        Hear<GameNoOpDurationChangeEvent>(ShowIdleTime);
        Hear<KlondikeMoveCountChangeEvent>(_ => ShowMoves());
        Hear<KlondikeDurationChangeEvent>(ShowPlayTime);
        Hear<KlondikeDealCardsEventArgs>(_ => ShowLevel());
        Hear<BlockGameStartEventArgs>(ShowBlockLevel);
        Hear<BlockStrategyChangeEventArgs>(ShowBlockStrategy);
        Hear<NoAdsRemainingTimeChangeEvent>(ShowTimeWithoutAds);
        Hear<SceneChangeCompleteEvent>(e => ShowToolsOf(e.sceneName));
        new OpenTestPanelTAEvent().Track();
        text_deviceId.Value = $"deviceId: {User.deviceId.Value}";
        ListProps();
        BindChoices();
        ShowToolsOf(Engine.Scenes.Active.Name == SceneRes.BlockGame ? SceneRes.Game : Engine.Scenes.Active.Name);
    }

    /// <summary>Shows the tools and values that belong to a scene. Both games announce theirs as <see cref="SceneRes.Game"/>.</summary>
    void ShowToolsOf(string scene)
    {
        if (scene is not (SceneRes.Truck or SceneRes.Game))
            return;
        bool isGame = scene == SceneRes.Game,
            isBlock = isGame && Game.CurGameType.Value == (int)GameType.Block,
            isCards = isGame && !isBlock;
        truckBtn.ForEach(group => group.SetActive(!isGame));
        gameBtn.ForEach(group => group.SetActive(isGame));
        solitaireGameBtn.ForEach(group => group.SetActive(isCards));
        blockGameBtn.ForEach(group => group.SetActive(isBlock));
        foreach (var label in (Text[])[text_level, text_levelConfig, text_levelTime, text_validMove])
            label.Object.SetActive(isGame);
        text_noOpDuration.Object.SetActive(isCards);
        block_Strategy_Text.Object.SetActive(isBlock);
        block_Strategy_Statistics_Text.Object.SetActive(isBlock);
    }

    public void ChangeTestBtnShowState()
    {
        ctn_testBtnScroll.SetActive(!ctn_testBtnScroll.ActiveSelf);
        ShowGroup();
    }

    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => OnClickClose();
}
