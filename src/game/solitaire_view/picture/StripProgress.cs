namespace Zanth.Common;

/// <summary>The bar above the cards that shows the layers that have come off, or the items that have been found.</summary>
public sealed class StripProgress : Component, ICanGetModel, ICanRegisterEvent
{
    const float FoundItemEndScale = .42f;

    /// <summary>The parent of the slots. Each slot but the first begins with the piece of track that leads to it.</summary>
    public RectTransform img_progressBg = null!;

    /// <summary>The cards are dealt meanwhile.</summary>
    const float BeforeTipSeconds = 2,
        TipSeconds = 5;

    /// <summary>There the tip leaves the ranks of the cards in sight.</summary>
    const float BelowCards = -300;

    readonly List<IUnRegister> listeners = [];
    readonly List<Transform> slots = [];

    protected override void OnEnable()
    {
        listeners.Add(this.RegisterEvent<CollectCardStripClothEvent>(_ => Refresh()));
        listeners.Add(this.RegisterEvent<FindHiddenEvent>(FlyToSlot));
        listeners.Add(this.RegisterEvent<MagnifierArrivedEvent>(static _ => UIKit.ClosePanel(UICfg.CommonTipPanel))); // It speaks of the cards.
    }

    protected override void OnDisable()
    {
        listeners.ForEach(static listener => listener.UnRegister());
        listeners.Clear();
    }

    /// <summary>Shows the bar in a picture's deal, and hides it in any other.</summary>
    public void Init()
    {
        Object.SetActive(StripDataQuery.instance.IsPictureDeal);
        if (!Object.ActiveSelf)
            return;
        Refresh();
        KeepAbovePicture();
        if (this.GetModel<GameModel>().gameMoveCount == 0)
            Engine.Tweens.Call(BeforeTipSeconds, ShowHow, this);
    }

    /// <summary>
    /// Says how the picture is uncovered. The signs of what is still hidden answer a click with it too, but not during a search, which has a hint
    /// of its own. That may begin with the deal, when a full tank has brought the first card to the top.
    /// </summary>
    public void ShowHow()
    {
        if (StripDataQuery.instance.GetCurStripMagnifierState() != StripConst.NoMagnifier)
            return;
        UIKit.OpenPanel(
            UICfg.CommonTipPanel,
            uiData: new CommonTipData
            {
                TextID = StripDataQuery.instance.CurrentPicture.IsExplore ? "reveal_start_search" : "reveal_start",
                DisplayTime = TipSeconds,
                AboveMiddle = BelowCards,
            }
        );
    }

    protected override void OnScreenResize() => KeepAbovePicture();

    void KeepAbovePicture() => img_progressBg.At = new(GameCardPosFunc.instance.PictureX, 0);

    void Refresh()
    {
        var query = StripDataQuery.instance;
        slots.Clear();
        foreach (var slot in img_progressBg.Children)
        {
            // The first and the last slot are the ends of the bar, so they always show.
            bool isShown =
                slot.Index == 0 || slot.Index == img_progressBg.ChildCount - 1 || slot.Index < query.CurrentPicture.StepCount - 1;
            slot.Object.SetActive(isShown);
            if (isShown)
                slots.Add(slot);
        }
        for (int step = 0; step < slots.Count; step++)
        {
            bool isDone = step < query.GetStripProgressQuery();
            var icon = slots[step].FindDeep("img_cloth")!;
            slots[step].FindDeep("img_progress")?.Object.SetActive(isDone);
            slots[step].FindDeep("text_ques")!.Object.SetActive(!isDone);
            icon.Object.SetActive(isDone);
            if (isDone)
                icon.Object.Get<Image>()!.Sprite = query.GetStripProgressIconByIndex(step);
        }
    }

    void FlyToSlot(FindHiddenEvent e)
    {
        var item = e.ctn_flyHidden.GetInChildren<Image>(inactive: true)!;
        var slot = slots[Math.Min(StripDataQuery.instance.GetStripProgressQuery(), slots.Count) - 1];
        AudioKit.PlaySound(AudioRes.STRIP_CLOTH_SOUND);
        StripFlight.Fly(
            this,
            StripFlight.NewImage(item.Sprite, item.Rect.Size),
            StripFlight.OnScreen(item.Transform),
            slot.FindDeep("img_bubble")!.Position,
            startScale: 1,
            FoundItemEndScale,
            arrived: Refresh
        );
    }
}
