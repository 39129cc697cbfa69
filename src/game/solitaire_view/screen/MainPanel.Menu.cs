namespace Zanth;

partial class MainPanel
{
    const int MenuSlideMilliseconds = 260;
    const int Passes = 2,
        Hops = 4;
    const float HopHeight = 50,
        HopHeightInColumn = 18,
        HopSeconds = .2f,
        HopPauseSeconds = .3f,
        ToolsFadeSeconds = .2f;

    public SceneObject ctn_btnGroup_1 = null!;
    public ClipPlayer ani_mainPanel = null!;

    /// <summary>The picture on the hint button. The button itself stays where the toolbar's layout puts it.</summary>
    public Transform hintBtnTrans = null!;

    bool mIsChangingMenuShowState,
        mBlockMenu,
        isMenuHidden;

    DropMenu Menu => ctn_btnGroup_1.Get<DropMenu>()!;
    public bool IsMenuOpen => Menu.IsOpen;
    bool IBackKeyHandler.HandlesBackKey => Menu.IsOpen || KlondikeLogicalController.OnScreen is { HaveReceivedVictoryEvent: true };

    /// <summary>Closes the menu, or ends the celebration of a won deal as a click does.</summary>
    void IBackKeyHandler.OnBackKey()
    {
        if (Menu.IsOpen)
            Menu.Close();
        else
            KlondikeLogicalController.OnScreen?.EndVictoryAni();
    }

    /// <summary>Opens or closes the menu. A running hint ends, because its text would lie over the menu.</summary>
    public void OnMenuBtnClick()
    {
        KlondikeLogicalController.OnScreen?.klondikeHintController.EndHint(hasVisibleOperation: false);
        Menu.Toggle();
        Engine.Input.EndSeries(); // The second click would close it again.
    }

    /// <summary>Closes the menu and locks the buttons. They act on the running deal, and the result comes only when the last card has landed.</summary>
    void LetGoOfDeal()
    {
        ctn_all.TakesHits = false;
        Menu.Close();
    }

    /// <summary>
    /// Hides and locks the toolbar during the tutorial, or restores it. So with the buttons over the table, which lead to other deals.
    /// </summary>
    public void ChangeBlockMenu(bool block)
    {
        mBlockMenu = block;
        if (block)
            ShowTools(false);
        else
            FadeTools(show: true);
    }

    void ShowTools(bool show)
    {
        foreach (var tools in Tools)
        {
            Engine.Tweens.Kill(tools); // They may still be fading.
            tools.Alpha = 1;
            tools.TakesHits = true;
            tools.Object.SetActive(show);
        }
    }

    /// <summary>While the tools fade out, they take no press any more.</summary>
    void FadeTools(bool show)
    {
        foreach (var tools in Tools)
        {
            Engine.Tweens.Kill(tools);
            tools.TakesHits = show;
            if (show)
            {
                tools.Object.SetActive(true);
                tools.FadeTo(1, ToolsFadeSeconds).From(0);
            }
            else
                tools.FadeTo(0, ToolsFadeSeconds).OnComplete(() => tools.Object.SetActive(false));
        }
    }

    /// <summary>The toolbar, and the buttons over the table.</summary>
    CanvasGroup[] Tools => [ctn_middle.GetOrAdd<CanvasGroup>(), ctn_bottom.Object.GetOrAdd<CanvasGroup>()];

    /// <summary>
    /// Shows or hides the toolbar, unless the player's settings keep it open. Beside a wide table it is in nobody's way and always stays.
    /// </summary>
    void OnChangeGameMenuShowStateEvent(ChangeGameMenuShowStateEvent e)
    {
        if (
            this.GetModel<UserModel>().userData.userSetData[SetType.ToggleToolbar]
            || Engine.Screen.IsWide
            || mBlockMenu
            || mIsChangingMenuShowState
        )
            return;
        ShowMenu(e.showState == 0 ? !ctn_btnGroup_1.ActiveSelf : e.showState == 1);
        mIsChangingMenuShowState = true;
        TimerManager.InstanceZanth.SetTimeout(
            _ =>
            {
                mIsChangingMenuShowState = false;
                e.callBack?.Invoke();
            },
            Object,
            MenuSlideMilliseconds
        );
    }

    void ShowMenu(bool show)
    {
        isMenuHidden = !show;
        ani_mainPanel.Play(show ? "ani_main_panel_show_menu" : "ani_main_panel_hide_menu");
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Engine.Input.KeyDown += OnKeyDown;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Engine.Input.KeyDown -= OnKeyDown;
    }

    bool IsHiddenForSearch => !ctn_all.Object.ActiveSelf && StripDataQuery.instance.GetMagnifierStateQuery() != StripConst.NoMagnifier;

    /// <summary>A key presses a button that is seen, so a hidden tool comes back before its key acts.</summary>
    void OnKeyDown(KeyPress key)
    {
        if (UIRoot.Instance.HasSheetAbove(this))
            return;
        // The button is hidden while the player searches a picture, but he may leave all the same.
        if (IsHiddenForSearch && img_backHome.Object.Get<Shortcut>()!.Keys.Contains(key))
            OnBackBtnClick();
        if (!isMenuHidden)
            return;
        if (ctn_btnGroup_1.GetAllInChildren<Shortcut>(inactive: true).Exists(tool => tool.Keys.Contains(key)))
            OnChangeGameMenuShowStateEvent(new(1, () => Engine.Input.Press(key)));
    }

    void PlayHintBtnShakeAni()
    {
        if (isMenuHidden)
            OnChangeGameMenuShowStateEvent(new(1, PlayHintBtnAni));
        else
            PlayHintBtnAni();
    }

    /// <summary>Bounces the hint button's picture in two series of shrinking hops.</summary>
    void PlayHintBtnAni()
    {
        EndHintBtnAni();
        float ground = hintBtnTrans.LocalPosition.Y,
            height = Engine.Screen.IsWide ? HopHeightInColumn : HopHeight; // In a column, another tool stands right above.
        var hops = Engine.Tweens.Sequence(hintBtnTrans);
        for (int pass = 0; pass < Passes; pass++)
        {
            for (int hop = 0; hop < Hops; hop++)
            {
                float part = 1f / (1 << hop);
                hops.Append(hintBtnTrans.LocalMoveYTo(ground + height * part, HopSeconds * part).Ease(Ease.OutQuad));
                hops.Append(hintBtnTrans.LocalMoveYTo(ground, HopSeconds * part).Ease(Ease.InQuad));
            }
            hops.AppendPause(HopPauseSeconds);
        }
    }

    /// <summary>Puts the picture back on the button.</summary>
    void EndHintBtnAni() => Engine.Tweens.Kill(hintBtnTrans, complete: true);
}
