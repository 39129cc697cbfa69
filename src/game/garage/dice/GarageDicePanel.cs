namespace Garage.UI;

public sealed class GarageDicePanelData : UIPanelData
{
    /// <summary>Whether the garage's bubbles come back when the panel closes.</summary>
    public bool showBubble;
}

/// <summary>The lucky die: the player picks a stake of wrenches and wins the gems on the face that comes up.</summary>
public sealed class GarageDicePanel : UIPanel, ICanGetModel, IBackKeyHandler
{
    const float RollSeconds = 1.5f;

    public GarageDice dice = null!;
    public ScaleAniBtn_Zanth_Zanth addBetButton = null!,
        reduceBetButton = null!;
    public Text textWrenchCount = null!,
        textPrice = null!,
        textWinUpTo = null!;

    /// <summary>It says that more wrenches bring higher stakes, and goes once all are offered.</summary>
    public SceneObject noteOnHigherStakes = null!;

    /// <summary>The gems on each face, and the frames of which one marks the face that came up.</summary>
    public List<Text> amounts = [];
    public List<SceneObject> drawnMarks = [];

    readonly DiceManager rules = new();
    GarageDicePanelData mUseData = new();

    /// <summary>The offered tiers. They are kept, because the server may replace the table while the panel is open.</summary>
    List<DiceData> tiers = [];
    int mBetCountIndex;

    DiceData Tier => tiers[mBetCountIndex];

    protected override void OnInit(IUIData? uiData) => Hear<GamePropChangeEvent>(_ => OfferHigherStakes());

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        mUseData = uiData as GarageDicePanelData ?? mUseData;
        tiers = rules.GetBetCounts().ConvertAll(static bet => GarageFunc.Instance.BetDiceData[bet]);
        SetBetButton(tiers.Count - 1);
        GarageManager.InstanceZanth?.MainPanel?.garageUI.HideBubble();
        AudioKit.StopMusic();
    }

    /// <summary>The player can buy wrenches while the panel is open. The stakes that are already offered stay.</summary>
    void OfferHigherStakes()
    {
        if (tiers.Count == 0)
            return;
        int highest = tiers[^1].bet;
        tiers.AddRange(rules.GetBetCounts().Where(bet => bet > highest).Select(static bet => GarageFunc.Instance.BetDiceData[bet]));
        ShowHigherStakes();
    }

    void ShowHigherStakes()
    {
        addBetButton.Interactable = mBetCountIndex < tiers.Count - 1;
        noteOnHigherStakes.SetActive(tiers.Count < GarageFunc.Instance.BetDiceData.Count);
    }

    public void SetBetButton(int betIndex)
    {
        mBetCountIndex = Math.Clamp(betIndex, 0, tiers.Count - 1);
        reduceBetButton.Interactable = mBetCountIndex > 0;
        ShowHigherStakes();
        textWrenchCount.Value = $"{Tier.bet}";
        textPrice.Value = $"{Tier.bet}";
        textWinUpTo.Value = GarageTexts.WinUpTo(GetMaxGem());
        foreach (var (face, amount) in amounts.Index())
            amount.Value = $"{Tier.num[face]}";
        MarkFace(null);
        dice.Rest(Tier, Array.IndexOf(Tier.num, GetMaxGem()));
    }

    void MarkFace(int? drawn)
    {
        foreach (var (face, mark) in drawnMarks.Index())
            mark.SetActive(face == drawn);
    }

    public int GetMaxGem() => Tier.num.Max();

    public void OnClickAddBetCountIndex() => SetBetButton(mBetCountIndex + 1);

    public void OnClickReduceBetCountIndex() => SetBetButton(mBetCountIndex - 1);

    public void OnClickDiceButton()
    {
        bool canPay = GamePropQuery.instance.Wrenches >= Tier.bet;
        if (!canPay || this.GetModel<GarageModel>().diceNoMoreRemind.Value)
            TryRollDice();
        else
            UIKit.OpenPanel(
                UICfg.GarageDiceTipPanel,
                UILevel.TruckHallMenu,
                uiData: new GarageDiceTipPanelData
                {
                    wrench = Tier.bet,
                    minGem = Tier.num.Min(),
                    maxGem = GetMaxGem(),
                }
            );
    }

    public void TryRollDice()
    {
        if (rules.Roll(Tier) is { } face)
            StartRoutine(ShowRoll(Tier, face));
        else
            TruckLackPassesPanel.OpenFor(
                WrenchLack.Dice,
                Tier.bet,
                Localization_Zanth.GetString_Zanth("dice_title"),
                UILevel.TruckHallMenu
            );
    }

    IEnumerator ShowRoll(DiceData tier, int face)
    {
        var block = UIRoot.Instance.BlockClicks(this);
        var gems = new AwardPropInfo(GamePropId.Gem, tier.num[face]);
        var land = RewardsUnderway.instance.Add(gems);
        Hold(nameof(ShowRoll), land);
        MarkFace(null);
        dice.PlayAnimation(tier, face);
        yield return Wait.Seconds(RollSeconds);
        MarkFace(face);
        FlyPropItemController.InstanceZanth.FlyGranted(gems, dice.picture.Transform.Position);
        land();
        block.Release();
    }

    public void OnClickCloseBtn()
    {
        var garage = GarageManager.InstanceZanth;
        if (mUseData.showBubble && garage?.MainPanel is { } main)
        {
            main.garageUI.ShowBubble();
            main.RefreshDiceButton();
        }
        garage?.PlayGarageBGM();
        CloseSelf();
    }

    public void OnBackKey() => OnClickCloseBtn();
}
