namespace Zanth;

/// <summary>
/// The tutorial of the first deal. A mask dims everything but the one card that can move, and a ghost of that card glides to its target.
/// The last step is a draw from the stock.
/// </summary>
public sealed class KlondikeGuideController(KlondikeLogicalController logicalController) : ICanGetModel, ICanSendEvent
{
    const int None = -1,
        AboveMask = 95;
    const float PauseSeconds = .5f,
        GlideSeconds = .8f,
        FadeIn = .2f,
        FadeOut = .6f,
        LevelCheckSeconds = .02f;

    static readonly Color dimmed = new(.5f, .5f, .5f);

    sealed record GuideMove(string Card, PilesType From, PilesType To);

    /// <summary>The tutorial's moves. The first deal of new players is laid out for them.</summary>
    static readonly GuideMove blossomA = new("0", PilesType.Table1, PilesType.Foundation1),
        blossomK = new("c", PilesType.Table7, PilesType.Table1),
        diamond3 = new("f", PilesType.Table5, PilesType.Table7);

    static readonly GuideMove[] moves = [blossomA, blossomK, diamond3];

    /// <summary>The step that asks for a draw.</summary>
    internal const int DrawStep = 4;

    readonly KlondikeLogicalController mKlondikeLogicalController = logicalController;
    SceneObject? hint_bg,
        drawHint,
        ghost;
    ClickBlock? block;
    Shortcut? enter;
    GameCard? raised;

    /// <summary>The current tutorial step, counted from 1; -1 when no tutorial runs.</summary>
    public PlayerPrefsIntProperty mCurGameGuideId { get; } = new(CardTutorial.StepKey, None, min: None, max: DrawStep);

    public bool HaveGameGuide() => mCurGameGuideId.Value > 0;

    /// <summary>Whether the step asks for something else than a draw.</summary>
    public bool LocksStock => HaveGameGuide() && mCurGameGuideId.Value != DrawStep;

    /// <summary>The card on which the step's card is to be laid. It takes no press, but it takes that card.</summary>
    public GameCard? TargetCard =>
        mCurGameGuideId.Value is var step and > 0 and < DrawStep ? Views.GetTargetBottomUpCard(moves[step - 1].To) : null;

    KlondikePileController Views => mKlondikeLogicalController.klondikePileController;
    Transform Root => mKlondikeLogicalController.GetGameRoot().Transform;
    static GuideCardPanel? TextPanel => UIKit.GetPanel(UICfg.GuideCardPanel) as GuideCardPanel;

    /// <summary>Shows the current tutorial step, after the deal or after the previous step.</summary>
    /// <param name="delay">Milliseconds until the step is shown.</param>
    public void CheckGameGuide(int delay, bool delayShowMask)
    {
        if (!CardTutorial.HasBegun)
            StartIfFirstDeal();
        if (!HaveGameGuide())
        {
            if (hint_bg.IsAlive())
                RemoveFromTable(); // The player whom it taught has signed in to another account.
            return;
        }
        // Newer progress from another computer has brought another deal.
        if (!IsLaidOutFor(mCurGameGuideId.Value))
        {
            ClearGuide(showHintDelay: 3000);
            return;
        }
        TextPanel?.ChangeDesTipShowState(show: false);
        block?.Release();
        block = UIKit.Root.BlockClicks(Root.Object, delay / 1000f + 1);
        ClearAllGuideCard();
        if (!delayShowMask)
            ShowMask();
        DimMenu(true);
        int step = mCurGameGuideId.Value;
        mKlondikeLogicalController.After(delay / 1000f, Begin);

        void Begin()
        {
            if (mCurGameGuideId.Value != step)
                return; // The tutorial has ended meanwhile, and the table is the player's.
            if (KlondikeLogicalController.IsLevelIntroduced)
            {
                // An advert may come first, which has to be left by a press.
                ChangeCardColliderState(isEnable: false);
                block.Release();
                mKlondikeLogicalController.After(LevelCheckSeconds, Begin);
                return;
            }
            if (delayShowMask)
                ShowMask();
            ChangeCardColliderState(isEnable: false);
            block.Release();
            StartStep(step);
        }
    }

    void StartStep(int step)
    {
        switch (step)
        {
            case 1:
                StartGameGuideCard_MoveBlossomA_01();
                break;
            case 2:
                StartGameGuideCard_MoveBlossomK_02();
                break;
            case 3:
                StartGameGuideCard_MoveDiamond3_03();
                break;
            case DrawStep:
                StartGameGuideCard_04();
                break;
        }
    }

    void StartGameGuideCard_MoveBlossomA_01() => StartMoveStep(blossomA, "guidance1");

    void StartGameGuideCard_MoveBlossomK_02() => StartMoveStep(blossomK, "guidance2");

    void StartGameGuideCard_MoveDiamond3_03() => StartMoveStep(diamond3, "guidance3");

    void StartMoveStep(GuideMove move, string text)
    {
        if (ActiveTargetCardCollider(move.Card) is { } card)
        {
            PressWithEnter(card.CardView);
            ShowCardGuide(card, move.To);
        }
        CheckRefreshGuidePanel(text);
    }

    /// <summary>Lets Enter make the step's move, as in the tutorial's other parts.</summary>
    void PressWithEnter(SceneObject target)
    {
        enter = target.Add<Shortcut>();
        enter.Keys = [new(Key.Enter)];
    }

    void StartGameGuideCard_04()
    {
        ChangeDrawHintShowState(show: true);
        PressWithEnter(Views.ctn_stockRayTarget);
        CheckRefreshGuidePanel("guidance4");
    }

    /// <summary>
    /// Starts the tutorial if the player's very first deal has the cards that it needs, and otherwise disables it for good.
    /// </summary>
    void StartIfFirstDeal()
    {
        mCurGameGuideId.Value = IsLaidOutFor(step: 1) ? 1 : None;
    }

    /// <summary>Whether the cards lie where the tutorial wants them from a step on.</summary>
    bool IsLaidOutFor(int step) =>
        moves.Skip(step - 1).All(move => Views.GetTargetBottomUpCard(move.From)?.GetCardData().cardId == move.Card);

    /// <summary>Advances or ends the tutorial after a move or a draw.</summary>
    /// <param name="delay">Milliseconds until the next step is shown.</param>
    public void CheckNextGameGuide(int delay)
    {
        if (!HaveGameGuide())
            return;
        if (mCurGameGuideId.Value == DrawStep)
        {
            ClearGuide(showHintDelay: 3000);
            return;
        }
        mCurGameGuideId.Value++;
        CheckGameGuide(delay, delayShowMask: false);
    }

    public void SkipGuide()
    {
        if (HaveGameGuide())
            ClearGuide(showHintDelay: 1000);
    }

    /// <summary>Ends the tutorial and gives the table back to the player.</summary>
    /// <param name="showHintDelay">Milliseconds until a hint is shown.</param>
    public void ClearGuide(int showHintDelay)
    {
        mCurGameGuideId.Value = None;
        RemoveFromTable();
        mKlondikeLogicalController.After(showHintDelay / 1000f, () => this.SendEvent(new KlondikeHintEvent()));
    }

    void RemoveFromTable()
    {
        block?.Release();
        DimMenu(false);
        FadeMaskOut();
        ClearAllGuideCard();
        Views.RefreshAllPileCardPoAndLayer(useTween: false);
        ChangeCardColliderState(isEnable: true);
        ChangeDrawHintShowState(show: false);
        UIKit.ClosePanel(UICfg.GuideCardPanel);
    }

    // ---- what the player sees ----

    static void DimMenu(bool dim)
    {
        if (UIKit.GetPanel(UICfg.MainPanel) is not MainPanel panel)
            return;
        panel.ChangeBlockMenu(dim);
        panel.img_backHome.Color = dim ? dimmed : Color.White;
    }

    void ChangeCardColliderState(bool isEnable)
    {
        foreach (var card in mKlondikeLogicalController.klondikeObjController.GetAllCurCards())
            card.SetColliderEnable(isEnable);
    }

    static void CheckRefreshGuidePanel(string key)
    {
        if (TextPanel == null)
            UIKit.OpenPanel(UICfg.GuideCardPanel);
        TextPanel?.RefreshDes(key);
    }

    static SceneObject InstantiateTemplate(string template, Transform parent) =>
        ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(template, AssetBundleRes.CommonAb)!.Instantiate(parent);

    void FadeMaskOut()
    {
        if (!hint_bg.IsAlive())
            return;
        var shade = hint_bg.Get<SpriteRenderer>()!;
        hint_bg = null;
        var lit = raised;
        raised = null; // Below the fading mask it would be dark for a moment.
        Engine.Tweens.Kill(shade);
        shade
            .FadeTo(0, FadeIn)
            .OnComplete(() =>
            {
                shade.Object.Destroy();
                lit?.LeastOrder = 0;
            });
    }

    /// <summary>Creates the dimming mask. An existing mask fades out briefly instead, to mark the change of step.</summary>
    void ShowMask()
    {
        if (hint_bg.IsAlive())
        {
            var shade = hint_bg.Get<SpriteRenderer>()!;
            shade.FadeTo(0, .1f);
            shade.FadeTo(.5f, .5f).Delay(1);
        }
        else
        {
            hint_bg = InstantiateTemplate("common/UI/prefab/game/GameHintBg.prefab", Root);
            var shade = hint_bg.Get<SpriteRenderer>()!;
            shade.FadeTo(shade.Alpha, FadeIn).From(0); // The table has just become bright after the level's card.
        }
    }

    /// <summary>Lights up the stock, or removes that light.</summary>
    void ChangeDrawHintShowState(bool show)
    {
        if (!show)
        {
            drawHint?.Destroy();
            drawHint = null;
            Views.RaiseStockCount(null);
            return;
        }
        Views.RaiseStockCount(AboveMask);
        if (Views.GetPileData(PilesType.Stock).downCards is [.., var top])
            Raise(top);
        if (drawHint.IsAlive())
        {
            PlaceDrawHint(); // The player may have changed the side of the stock in the hall.
            return;
        }
        drawHint = InstantiateTemplate("common/UI/prefab/game/GameDrawGuideHint.prefab", Root);
        PlaceDrawHint();
        var light = drawHint.Get<SpriteRenderer>()!;
        light.Alpha = .1f;
        light.FadeTo(1, .6f).Delay(1).Loop(-1, Looping.Yoyo);
    }

    void PlaceDrawHint() =>
        drawHint?.Transform.LocalPosition = GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(PilesType.Stock, 0, 0);

    /// <summary>Raises a card above the mask and enables its hit box, so that it is the only one that the player can touch.</summary>
    GameCard? ActiveTargetCardCollider(string cardId)
    {
        var card = mKlondikeLogicalController.klondikeObjController.GetCurGameCardByCardId(cardId);
        if (card == null)
            return null;
        Raise(card);
        card.SetColliderEnable(true);
        return card;
    }

    void Raise(GameCard card)
    {
        raised = card;
        card.LeastOrder = AboveMask;
    }

    /// <summary>Starts the ghost that demonstrates the move.</summary>
    void ShowCardGuide(GameCard card, PilesType targetPile)
    {
        ghost = card.Copy(mKlondikeLogicalController.klondikeCardController.AniRootTrans);
        mKlondikeLogicalController.klondikeDelayController.StartRoutine(LoopMoveHintCard(ghost, card.CurBelongPileType, targetPile));
    }

    IEnumerator LoopMoveHintCard(SceneObject ghost, PilesType from, PilesType to)
    {
        var parts = ghost.GetAllInChildren<SpriteRenderer>(inactive: true);
        while (ghost.IsAlive())
        {
            ghost.Transform.LocalPosition = Views.LastPlace(from);
            yield return Wait.Seconds(PauseSeconds);
            if (!ghost.IsAlive())
                yield break;
            ghost.Transform.LocalMoveTo(Views.NextPlace(to), GlideSeconds).Ease(Ease.InOutQuad);
            yield return FadeShowAndHideCard(parts);
        }
    }

    /// <summary>Fades the ghost in while it glides, and out when it has arrived.</summary>
    static IEnumerator FadeShowAndHideCard(IReadOnlyCollection<SpriteRenderer> parts)
    {
        foreach (var part in parts)
        {
            part.Alpha = 0;
            part.FadeTo(1, FadeIn);
        }
        yield return Wait.Seconds(GlideSeconds);
        foreach (var part in parts)
            part.FadeTo(0, FadeOut);
        yield return Wait.Seconds(FadeOut);
    }

    void ClearAllGuideCard()
    {
        ghost?.Destroy();
        ghost = null;
        enter?.Destroy();
        enter = null;
        raised?.LeastOrder = 0;
        raised = null;
    }

    /// <summary>Shows the step again where the table's new layout has its cards.</summary>
    public void FollowWindow()
    {
        PlaceDrawHint();
        if (!ghost.IsAlive())
            return;
        ClearAllGuideCard();
        StartStep(mCurGameGuideId.Value);
    }
}
