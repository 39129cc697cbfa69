namespace Zanth;

/// <summary>
/// Shows the banner in the footer below the screen, where it can cover nothing. The footer stays while a panel hides the banner, so the
/// table does not change its size with every panel. A page that takes the table's place has the whole screen.
/// </summary>
public sealed class AdvertBanner : Component, IWaitsForTime
{
    const string Template = "common/UI/prefab/ad/AdvertBanner.prefab";
    const float Height = 104,
        CardSeconds = 60,
        FadeSeconds = .25f;

    SceneObject? strip;
    AdvertCardView view = null!;
    CanvasGroup group = null!;
    float secondsLeft;
    int shownCards;

    [Runtime]
    public bool IsWanted { get; set; }

    public event Action<AdvertCard>? CardShown;

    static bool IsAllowedHere =>
        Engine.Scenes.Active.Name is SceneRes.Game or SceneRes.BlockGame && CommonQuery.instance.CheckPlayBannerAds_Zanth();

    static bool IsTableShown =>
        Engine.Scenes.Active.Name == SceneRes.BlockGame || UIKit.IsOpen(UICfg.MainPanel) && !UIKit.IsOpen(UICfg.ThemePanel);

    float IWaitsForTime.SecondsUntilDue => strip != null && IsWanted ? MathF.Max(0, secondsLeft) : float.PositiveInfinity;

    protected override void OnUpdate()
    {
        if (strip == null && IsWanted && IsAllowedHere)
            OpenStrip();
        if (strip == null)
            return;
        if (!IsAllowedHere || !IsWanted && !IsTableShown)
        {
            CloseStrip();
            return;
        }
        if (IsWanted)
            secondsLeft -= Engine.Clock.UnscaledStep;
        if (secondsLeft <= 0 && group.Alpha == 1 && !AdvertCard.HasNews)
            secondsLeft = CardSeconds; // The card stays, since the table must not change its size under the player's hand.
        bool isDue = secondsLeft <= 0;
        // A card that a result has hidden would only flash up below the door that takes the table away.
        bool comesTooLate = UIRoot.Instance.RollerDoor.IsDown && group.Alpha < 1;
        float change = Engine.Clock.UnscaledStep / FadeSeconds;
        group.Alpha = Math.Clamp(group.Alpha + (IsWanted && !isDue && !comesTooLate ? change : -change), 0, 1);
        if (IsWanted && isDue && group.Alpha == 0)
            ShowNextCard();
    }

    void OpenStrip()
    {
        strip = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(Template)!.Instantiate(Transform);
        view = strip.GetInChildren<AdvertCardView>()!;
        group = view.Object.Get<CanvasGroup>()!;
        group.Alpha = 0;
        secondsLeft = 0;
        Engine.ReserveFooter(Height);
    }

    void CloseStrip()
    {
        StartRoutine(RemoveWithFooter(strip!));
        strip = null;
        Engine.ReserveFooter(0);
    }

    /// <summary>The footer goes with the next frame. Without the strip it would be black until then, as long as a scene loads.</summary>
    static IEnumerator RemoveWithFooter(SceneObject strip)
    {
        yield return null;
        strip.Destroy();
    }

    void ShowNextCard()
    {
        if (AdvertCard.NextNews(ref shownCards) is not { } card)
        {
            IsWanted = false;
            CloseStrip();
            return;
        }
        view.Show(card);
        secondsLeft = CardSeconds;
        CardShown?.Invoke(card);
    }
}
