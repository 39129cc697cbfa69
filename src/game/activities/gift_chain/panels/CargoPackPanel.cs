using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth.Cargo;

/// <summary>Shows the next nodes of the gift chain, of which only the front one can be claimed. Rewards are granted before they are shown.</summary>
public sealed partial class CargoPackPanel : UIPanel, IBackKeyHandler
{
    const float TipTravel = 100,
        CouponSlide = 200,
        CouponSlideSeconds = .3f,
        CouponRestSeconds = .5f,
        CloseUpSeconds = .3f;
    const int SlotsInRow = 2;

    /// <summary>The slots of the shown nodes, the front first.</summary>
    public List<Transform> posList = [];

    /// <summary>The links between neighbouring slots, the front first.</summary>
    public List<SceneObject> links = [];
    public Transform content = null!;
    public RectTransform sheet = null!;
    public TimerComponent timer = null!;
    public RectTransform unlockTipTran = null!;
    public LocalizationText_Zanth tipLocalizationText = null!;
    public WidgetRewardCoupons ticketWidget = null!;

    readonly List<CargoBaseObjectItem> cargoItems = [];
    float tipHomeY,
        ticketHomeX,
        fullHeight;

    /// <summary>Whether the period has ended since the panel opened. Its crates then only say so.</summary>
    public bool IsFinished { get; private set; }

    RectTransform Ticket => (RectTransform)ticketWidget.Transform.Parent!;

    protected override void OnInit(IUIData? uiData)
    {
        tipHomeY = unlockTipTran.At.Y;
        ticketHomeX = Ticket.At.X;
        fullHeight = sheet.Size.Y;
        ClearCurPanelUsePool();
        RefreshPackView();
        Hear<CargoRewardEndEvent>(OnRewardEnd);
        Engine.Input.Pressed += HidePropTips;
        Hold(nameof(HidePropTips), () => Engine.Input.Pressed -= HidePropTips);
        timer.InitTimerComponent(CargoModelQuery.Instance.GetCargoRemainTime(), () => IsFinished = true, overrideFormat: FormatTimeLeft);
        CargoModelController.Instance.SetCargoIsAutoOpen(true);
        GarageRenderTextureCapturer.ShowBehind(this);
    }

    protected override void OnClose()
    {
        base.OnClose();
        StopRoutines();
        ClearCurPanelUsePool();
    }

    static string FormatTimeLeft(int seconds) =>
        seconds > 0
            ? Localization_Zanth.Format("gifts_ends", LocalTimes.Remaining(seconds))
            : Localization_Zanth.GetString_Zanth("finished");

    static void ClearCurPanelUsePool()
    {
        GameSimplePool.instance.ClearOnePool(GameSimplePoolCode.CargoBaseObjectItem, clearFunc: null);
        GameSimplePool.instance.ClearOnePool(GameSimplePoolCode.CargoBaseObjectProp, clearFunc: null);
    }

    void RefreshPackView()
    {
        foreach (var node in CargoModelQuery.Instance.GetCargoItemDatas().Where(static node => !node.isReward).Take(posList.Count))
            CreateNewPackNode(node);
        RefreshLinks();
        sheet.Size = SizeForNodes;
    }

    /// <summary>Near the end of the chain, the rows at the back stay empty, and the sheet closes up.</summary>
    Vector2 SizeForNodes
    {
        get
        {
            float row = posList[SlotsInRow].LocalPosition.Y - posList[0].LocalPosition.Y;
            int empty = (posList.Count - Math.Max(1, cargoItems.Count)) / SlotsInRow;
            return sheet.Size with { Y = fullHeight - empty * row };
        }
    }

    CargoItem CreateNewPackNode(CargoItemData data)
    {
        var pooled = CargoBaseObjectItem.Take(content);
        var item = pooled.cargoItem;
        item.Transform.LocalPosition = posList[data.pos].LocalPosition;
        item.Transform.SetIndex(0); // Later nodes are drawn behind earlier ones.
        item.OnCargoItemInit(data, this);
        cargoItems.Add(pooled);
        return item;
    }

    void RefreshLinks()
    {
        foreach (var (i, link) in links.Index())
            link.SetActive(i + 1 < cargoItems.Count);
    }

    void OnRewardEnd(CargoRewardEndEvent e)
    {
        if (!e.isSuccess && cargoItems is [var front, ..])
            front.cargoItem.AllowRetry();
    }

    void HidePropTips(PointerEvent press) => cargoItems.ForEach(item => item.cargoItem.HideTips(press));

    public void OnCloseBtnClick()
    {
        CloseSelf();
        // A claim that was waiting for its cloud save has ended with the panel.
        CargoWebController.Instance.Claims.RepeatUnanswered();
    }

    public void OnBackKey()
    {
        if (!cargoItems.Exists(static item => item.cargoItem.HideTip()))
            OnCloseBtnClick();
    }

    /// <summary>Floats a short message up over the chain.</summary>
    public void PlayTipAni(string key)
    {
        AudioKit.PlaySound(AudioRes.CARGO_LOCKED, AssetBundleRes.CargoAb);
        Engine.Tweens.Kill(unlockTipTran);
        var group = unlockTipTran.Object.GetOrAdd<CanvasGroup>();
        group.Alpha = 0;
        unlockTipTran.At = unlockTipTran.At with { Y = tipHomeY - TipTravel };
        unlockTipTran.Object.SetActive(true);
        tipLocalizationText.ChangeKey_Zanth(key);
        Engine
            .Tweens.Sequence(unlockTipTran)
            .Append(unlockTipTran.AtYTo(tipHomeY, seconds: .5f))
            .Join(group.FadeTo(1, seconds: .2f))
            .AppendPause(seconds: .3f)
            .Append(unlockTipTran.AtYTo(tipHomeY + TipTravel, seconds: .5f))
            .Join(group.FadeTo(0, seconds: .5f))
            .OnComplete(() => unlockTipTran.Object.SetActive(false));
    }

    /// <summary>Slides the coupon counter in, and flies one of its coupons to a button in place of an advert.</summary>
    public void SpendCoupon(SceneObject button, ENUM_AD_LOCATION_Zanth location, Action onSpent)
    {
        Engine.Tweens.Kill(Ticket);
        Ticket.Object.SetActive(true);
        ticketWidget.InitShow();
        // Closed before the flight, the panel would leave the gift without the counters that it flies to.
        var block = UIRoot.Instance.BlockClicks(this);
        Engine
            .Tweens.Sequence(Ticket)
            .Append(Ticket.AtXTo(ticketHomeX - CouponSlide, CouponSlideSeconds))
            .AppendCall(() =>
            {
                GamePropController.instance.FlyConsumeCouponProp(ticketWidget.Object, button, location, onSpent);
                block.Release();
            })
            .AppendPause(CouponRestSeconds)
            .Append(Ticket.AtXTo(ticketHomeX, CouponSlideSeconds))
            .OnComplete(() => Ticket.Object.SetActive(false));
    }
}
