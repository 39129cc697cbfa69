namespace Zanth;

// The debug panel's tools for the player's test groups, language and props.
partial class CommonDebugPanel
{
    const int GroupCount = 12,
        Grant = 10_000;

    public DropDown propDropDown = null!;
    public InputField propInput = null!;

    /// <summary>The prop whose count is set. It is the wrench until the tester has chosen another, whatever the list shows.</summary>
    GamePropId _propId;

    static GamePropController Props => GamePropController.instance;

    public void OnChangePlan()
    {
        Swap(User.devicePlan);
        ShowPlans();
    }

    public void OnChangePlan2()
    {
        Swap(User.devicePlan2);
        ShowPlans();
    }

    static void Swap(PlayerPrefsIntProperty plan)
    {
        if (plan.Value is 1 or 2)
            plan.Value = 3 - plan.Value;
    }

    /// <summary>Moves the player to the next test group and chooses the tables anew that depend on it.</summary>
    public void OnChangeGroupIndex()
    {
        User.playerGroup.Value = User.playerGroup.Value >= GroupCount ? 1 : User.playerGroup.Value + 1;
        TruckFunc.Instance.RefreshTruckSequence();
        WrenchParamFunc.instance.RefreshConfigData();
        ShowGroup();
    }

    /// <summary>Switches to the next language. Texts that are already on the screen keep theirs until they are shown again.</summary>
    public void OnClickSwitchEnglishLanguage()
    {
        var next = Localization_Zanth.GetCurrentLangageType_Zanth() + 1;
        Localization_Zanth.SwitchLanguage_Zanth(Enum.IsDefined(next) ? next : LanguageType_Zanth.en);
        ShowLanguage();
    }

    public void OnClickResetGuide()
    {
        GuideManager.Instance.ResetGuide();
        ctn_testBtnScroll.SetActive(false);
    }

    // ---- props ----

    void ListProps()
    {
        propDropDown.Options = [.. Enum.GetNames<GamePropId>().OrderBy(static name => (int)Enum.Parse<GamePropId>(name))];
        propDropDown.Refresh();
        _propId = GamePropId.WrenchToken;
    }

    public void OnPropChosen(int index)
    {
        _propId = Enum.Parse<GamePropId>(propDropDown.Options[index]);
        Log.Info($"Selected: {_propId}");
    }

    public void OnAddWrenchCount() => Give(GamePropId.WrenchToken);

    public void OnAddGemCount() => Give(GamePropId.Gem);

    static void Give(GamePropId prop)
    {
        Props.IncreasePropCountCommand(prop, PropSource.unknown, Grant, isWithEvent: true);
        Props.ClearOneChangePropNumCommand(prop);
    }

    public void OnClickPropCntChangeBtn()
    {
        int count = int.Parse(propInput.Value);
        Props.SetPropCountCommand(_propId, count);
        this.SendEvent(new GamePropChangeEvent(_propId, count, count));
    }

    // ---- purchases and adverts ----

    /// <summary>Forgets the delivered orders at the next start.</summary>
    public void OnClearPayRecord() => GameStorageTool.SaveJson(DataKeyConst.USER_DELIVER_ORDER_LIST, new List<string>());

    public void ClearRvDailyTimes() => User.TodayRvTimes.Value = 0;
}
