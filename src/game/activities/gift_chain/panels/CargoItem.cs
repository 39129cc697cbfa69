using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth.Cargo;

/// <summary>One node of the gift chain on the panel: a crate with its props, and a button that is locked until the node is in front.</summary>
public sealed partial class CargoItem : Component, ICanSendEvent
{
    const float AdvertRetrySeconds = 3;
    const ENUM_AD_LOCATION_Zanth AdLocation = ENUM_AD_LOCATION_Zanth.CargoInterstitial;

    /// <summary>The buttons of a paid node, an advert node and a free node.</summary>
    public SceneObject buyBtn = null!,
        adBtn = null!,
        freeBtn = null!;

    /// <summary>The price of a paid node.</summary>
    public Text btnText = null!;
    public Transform content = null!;
    public SceneObject lockObj = null!;
    public ClipPlayer lockAnim = null!;

    readonly List<CargoBaseObjectProp> _props = [];
    CargoItemData itemData = new();
    CargoPackPanel panel = null!;
    Tween? advertRetry;

    /// <summary>The node's present slot; 0 is the front.</summary>
    [Runtime]
    public int Index
    {
        get;
        set
        {
            field = value;
            foreach (var button in (SceneObject[])[freeBtn, adBtn])
                button.Get<Shortcut>()!.Enabled = value == 0; // Enter opens the crate in front, and not the highest on the screen.
            foreach (var button in (SceneObject[])[freeBtn, adBtn, buyBtn])
                button.GetOrAdd<LastChosen>().Enabled = value != 0; // So does the keyboard's first choice.
        }
    }

    /// <summary>False while the node's claim is under way, and while its lock is about to open.</summary>
    [Runtime]
    public bool canClick { get; set; }

    public void OnCargoItemInit(CargoItemData data, CargoPackPanel owner)
    {
        itemData = data;
        panel = owner;
        Name = $"node_{data.order}";
        Index = data.pos;
        canClick = !data.isReward;
        ShowPrice();
        btnText.Value = PayUtilSDK.GetProducePriceString(data.productId);
        doneMark.SetActive(false);
        rewardAniNode.Object.SetActive(false);
        lockObj.SetActive(data.pos != 0);
        lockAnim.Stop();
        lockAnim.ShowAt(UnlockClip, fraction: 0);
        RefreshPropUI(data.propDict);
    }

    /// <summary>Lets the player try again after a claim has failed. What has been paid stays paid.</summary>
    public void AllowRetry()
    {
        canClick = true;
        ShowPrice();
    }

    void ShowPrice()
    {
        buyBtn.SetActive(itemData.cargoType == CargoType.pay && !IsPaidFor);
        adBtn.SetActive(itemData.cargoType == CargoType.watchAd && !IsPaidFor);
        freeBtn.SetActive(itemData.cargoType == CargoType.free || IsPaidFor);
    }

    public void RefreshPropUI(Dictionary<GamePropId, CargoPropData> propDict)
    {
        OnRecycle();
        foreach (var data in propDict.Values)
        {
            var prop = CargoBaseObjectProp.Take(content);
            prop.cargoProp.OnCargoPropInit(data, isReward: false);
            _props.Add(prop);
        }
    }

    public void OnRecycle()
    {
        advertRetry?.Kill();
        _props.ForEach(static prop => prop.UnSpawn());
        _props.Clear();
    }

    public void HideTips(PointerEvent press) => _props.ForEach(prop => prop.cargoProp.HideCargoBuffTip(press));

    /// <returns>False when none was open.</returns>
    public bool HideTip() => _props.Exists(static prop => prop.cargoProp.HideTip());

    // ---- taps ----

    /// <summary>The crate does the same as its button.</summary>
    public void OnCrateClick()
    {
        if (adBtn.ActiveSelf)
            OnAdButtonClick();
        else
            OnBuyButtonClick();
    }

    public void OnBuyButtonClick()
    {
        if (!AcceptsTap())
            return;
        if (itemData.cargoType == CargoType.free || IsPaidFor)
            Claim(itemData);
        else if (itemData.productId != "")
            Order();
    }

    public void OnAdButtonClick()
    {
        if (!AcceptsTap())
            return;
        if (IsPaidFor)
            Claim(itemData);
        else
            ShowRewardAd();
    }

    /// <summary>Whether an advert, a coupon or money has paid for the node already, and only its claim has failed.</summary>
    bool IsPaidFor => itemData.isBuy == 1 || CargoWebController.Instance.Claims.IsUnanswered(itemData.Claim.Subject);

    bool AcceptsTap()
    {
        if (!canClick)
            return false;
        if (Index != 0)
            ShowCanNotRewardTip();
        else if (panel.IsFinished)
            panel.PlayTipAni("CargoTreasure_outoftime");
        else
            return !itemData.isReward;
        return false;
    }

    /// <summary>Says that the first crate comes first, unless it has just been taken and this one is about to move up.</summary>
    public void ShowCanNotRewardTip()
    {
        if (!panel.IsAdvancing)
            panel.PlayTipAni("CargoTreasure_buttonlocked");
    }

    /// <param name="node">The node that was tapped. After an advert, this pooled view may show another one, or be gone.</param>
    void Claim(CargoItemData node)
    {
        if (node.isReward)
            return;
        if (node == itemData)
        {
            advertRetry?.Kill();
            canClick = false;
        }
        CargoController.Instance.CargoRewardRequest(node.Claim);
    }

    void Order()
    {
        List<PayRewardPropData> props =
        [
            .. itemData.propDict.Values.Select(static prop => new PayRewardPropData((int)prop.propId, prop.propCnt)),
        ];
        string extdata = JsonUtils_Zanth.ToJson_Zanth(new PayExtData(itemData.order, itemData.period, props));
        this.SendEvent(new WebGetOrderEvent(itemData.productId, PaySceneId.CargoGift, extdata));
    }

    public void ShowRewardAd()
    {
        var node = itemData;
        canClick = false;
        // An advert that fails or is left early reports nothing.
        advertRetry = Engine.Tweens.Call(AdvertRetrySeconds, () => canClick = true, this, unscaled: true);
        if (GamePropQuery.instance.IsPropEnoughQuery(GamePropId.RewardCoupons, 1))
            panel.SpendCoupon(adBtn, AdLocation, () => Claim(node));
        else
            GameAdController.Instance.ShowRewardAd(AdLocation, () => Claim(node));
    }
}
