namespace Zanth;

public sealed class AdvertPanelData(AdvertCard card, bool isRewarded) : UIPanelData
{
    public readonly AdvertCard Card = card;
    public readonly bool IsRewarded = isRewarded;
    public Action? Clicked;

    /// <summary>Called once, with whether the player has earned a reward.</summary>
    public Action<bool>? Closed;
}

/// <summary>
/// A full-screen advert. An interstitial stays until the player goes on, because a press on its button must not hit what lies below. A rewarded
/// advert closes by itself when it has been watched; leaving it earlier forfeits the reward, so it asks first.
/// </summary>
public sealed class AdvertPanel : UIPanel, IBackKeyHandler
{
    /// <summary>It lies above the click blocks of whatever goes on behind the advert.</summary>
    public const UILevel Level = UILevel.Privacy;

    const float LengthSeconds = 4;

    public AdvertCardView card = null!;
    public Text countdown = null!;
    public Slider progress = null!;

    /// <summary>The pages below the card: the countdown, the question whether to leave, and the interstitial's button.</summary>
    public SceneObject watching = null!,
        leaving = null!,
        skipping = null!;

    AdvertPanelData data = null!;
    float seenSeconds;
    int shownSeconds;

    protected override void OnOpen(IUIData? uiData)
    {
        data = (AdvertPanelData)uiData!;
        this.BlockBanner();
        card.Show(data.Card);
        skipping.SetActive(!data.IsRewarded);
        ShowLeaveQuestion(false);
    }

    protected override void OnClose()
    {
        base.OnClose();
        data.Closed?.Invoke(seenSeconds >= LengthSeconds);
    }

    protected override void OnUpdate()
    {
        if (!data.IsRewarded || State == PanelState.Closed || leaving.ActiveSelf)
            return;
        seenSeconds += Engine.Clock.UnscaledStep;
        progress.Value = seenSeconds / LengthSeconds;
        int left = (int)MathF.Ceiling(LengthSeconds - seenSeconds);
        if (left <= 0)
            CloseSelf();
        else if (left != shownSeconds)
            countdown.Value = Localization_Zanth.Format("ad_gift_in", shownSeconds = left);
    }

    public void OnClickCard() => data.Clicked?.Invoke();

    /// <summary>Asks whether to leave without the gift, and takes the question back when it stands already.</summary>
    public void OnClickLeave()
    {
        if (data.IsRewarded)
            ShowLeaveQuestion(!leaving.ActiveSelf);
        else
            CloseSelf();
    }

    public void OnClickStay() => ShowLeaveQuestion(false);

    public void OnBackKey() => OnClickLeave();

    void ShowLeaveQuestion(bool show)
    {
        leaving.SetActive(show);
        watching.SetActive(data.IsRewarded && !show);
    }
}
