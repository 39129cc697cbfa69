/*
 * Lets the player try the decorations of one point, then keep, buy or drop the choice. OnInit
 * subscribes to the options' events and creates the options; OnOpen marks the placed one. Each tap
 * then arrives as two events, which move the highlight and call SetButton. SetButton stores the
 * current decoration, on which the camera pose, the purchase and the tracking rely. The ways out
 * close the panel and call EndSetDecoration, which records the placements and brings the camera
 * back.
 */
namespace Garage.UI;

public sealed class DecorationMultiSelectOnePanelData : UIPanelData
{
    public int pointId;
}

/// <summary>The picker: the decorations of one point. A tap previews one in the room; the button below keeps or buys it.</summary>
public sealed class DecorationMultiSelectOnePanel : GaragePosePanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    const int FullRow = 4,
        PaidGemIcons = 5;
    const float FullRowScale = .92f,
        PaymentSeconds = .5f;

    public RectTransform tray = null!;
    public DecorationMulChoiceContentItem templateItem = null!;
    public RowLayout content_up = null!,
        content_down = null!;
    public SceneObject confirmButton = null!,
        buyButton = null!,
        lockButton = null!;
    public Text textPrice = null!;

    /// <summary>The gem on the buy button, to which the paid gems fly.</summary>
    public Transform buyButtonIcon = null!;

    readonly List<DecorationMulChoiceContentItem> mItemList = [];
    int mPointId,
        mDecorationId;

    /// <summary>The one of the three buttons that is shown.</summary>
    [Runtime]
    public SceneObject CurButton { get; private set; } = null!;

    static GarageFunc Tables => GarageFunc.Instance;
    GarageData Saved => this.GetModel<GarageModel>().data;

    protected override GarageCameraData? Pose => Tables.GetGarageCameraData(mDecorationId);

    protected override void OnInit(IUIData? uiData)
    {
        Hear<GarageSetDecorationEvent>(e => SetButton(e.DecorationId));
        Hear<GarageMulSelectClickedEvent>(e => mItemList.ForEach(item => item.ShowSelection(e.SelectIndex)));
        // Opened without its own data, the panel falls back to the wall. The point must have a row
        // in the tables.
        mPointId = (uiData as DecorationMultiSelectOnePanelData)?.pointId ?? GarageDef.WALL_ID;
        CreateItems([.. Tables.GetPointData(mPointId)!.Decoration.Values]);
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        // If the saved decoration is not among the options, FindIndex gives -1 and Max turns it
        // into the first option. The point needs at least one option, because the list is read at
        // this index.
        int placed = Saved.decoration.GetValueOrDefault(mPointId),
            index = Math.Max(0, mItemList.FindIndex(item => item.DecorationId == placed));
        // The panel hears this event itself, so the highlight moves as after a tap, but no preview
        // is requested.
        this.SendEvent(new GarageMulSelectClickedEvent(index));
        SetButton(mItemList[index].DecorationId);
    }

    void CreateItems(List<int> decorations)
    {
        // Five options split into 3 and 2 and six into 3 and 3, where a full upper row would leave
        // 4 and 1 or 4 and 2. Seven give 4 and 3, and then both rows shrink to .92.
        int count = decorations.Count,
            above = count is 5 or 6 ? 3 : Math.Min(count, FullRow);
        foreach (var (index, decorationId) in decorations.Index())
        {
            var item = templateItem.Instantiate((index < above ? content_up : content_down).Transform);
            item.Name = $"option_{decorationId}";
            item.Transform.LocalScale = new(above == FullRow ? FullRowScale : 1);
            item.Init(mPointId, decorationId, index);
            item.Object.SetActive(true);
            mItemList.Add(item);
        }
        content_up.Spacing = SpacingFor(above);
        content_down.Spacing = SpacingFor(count - above);
        content_down.Object.SetActive(count > above);
    }

    static float SpacingFor(int itemsInRow) =>
        itemsInRow switch
        {
            <= 2 => 150,
            3 => 95,
            _ => -5,
        };

    public DecorationMulChoiceContentItem GetItem(int index) => mItemList[index];

    /// <summary>Arranges the options once and for all, so that they stay under a tutorial's hand.</summary>
    public void DisableGridLayoutGroup()
    {
        // The rows must be arranged before they are switched off, since they place nothing
        // afterwards.
        Engine.Layout.Rebuild(Object);
        content_up.Enabled = false;
        content_down.Enabled = false;
    }

    /// <summary>
    /// Ownership is tested before the price, so an owned decoration gets the confirm button even if
    /// a price is offered.
    /// </summary>
    public void SetButton(int decoId)
    {
        mDecorationId = decoId;
        int? price = GarageDataQuery.InstanceZanth.GetOfferedPrice(decoId);
        CurButton =
            Saved.IsDecoUnlocked(decoId) ? confirmButton
            : price != null ? buyButton
            : lockButton;
        textPrice.Value = $"{price}";
        foreach (var button in (ReadOnlySpan<SceneObject>)[confirmButton, buyButton, lockButton])
            button.SetActive(button == CurButton);
    }

    // ---- the three ways out ----

    public void OnClickConfirm() => Confirm(isNewUnLock: false);

    /// <summary>
    /// The flag buys nothing: it only makes the manager send GarageUnLockDecorationEvent once the
    /// camera is back.
    /// </summary>
    public void Confirm(bool isNewUnLock)
    {
        CloseSelf();
        new GarageSaveSkinTAEvent { pointID = mPointId, skinID = mDecorationId }.Track();
        Manager.EndSetDecoration(confirm: true, isNewUnLock);
    }

    public void OnClickExit()
    {
        // Without confirmation the manager restores what the points showed when the picker opened.
        CloseSelf();
        Manager.EndSetDecoration(confirm: false, isNewUnLock: false);
    }

    public void OnBackKey() => OnClickExit();

    public void OnClickBuyDecoration()
    {
        if (textPrice.Value != $"{GarageDataQuery.InstanceZanth.GetOfferedPrice(mDecorationId)}")
            SetButton(mDecorationId); // A new price list has come, so the player sees the new price before he pays it.
        else if (Manager.BuyDecoration(mDecorationId))
            StartRoutine(ShowPayment());
        else
            UIKit.OpenPanel(UICfg.GarageAdPanel, UILevel.Truck);
    }

    /// <summary>
    /// The gems are already paid and the decoration saved when this starts, so it is only
    /// animation. Clicks stay blocked until the callback reports the landing, which keeps the
    /// player from leaving or buying again before Confirm runs.
    /// </summary>
    IEnumerator ShowPayment()
    {
        var block = UIRoot.Instance.BlockClicks(this);
        var start = Manager.MainPanel!.widget_gem.img_icon.Position;
        var middle = (start + buyButtonIcon.Position) / 2;
        bool hasLanded = false;
        this.SendEvent(
            new PropFlyEvent(
                new()
                {
                    Id = GamePropId.Gem,
                    FlyNum = PaidGemIcons,
                    FlyTime = PaymentSeconds,
                    Start = start,
                    End = buyButtonIcon.Position,
                    Pos1 = middle + new Vector3(300, 200, 0),
                    Pos2 = middle + new Vector3(300, -200, 0),
                    StartScale = .7f,
                    EndScale = .65f,
                    IsOn = true,
                    Callback = () => hasLanded = true,
                }
            )
        );
        yield return Wait.For(() => hasLanded);
        block.Release();
        Confirm(isNewUnLock: true);
    }

    /// <summary>
    /// Null deletes the current decoration's close-up; any other pose adds or replaces it.
    /// </summary>
    protected override void StorePose(GarageCameraData? pose)
    {
        if (pose == null)
            Tables.GetAllGarageCameraData().Remove(mDecorationId);
        else
            Tables.GetAllGarageCameraData()[mDecorationId] = pose;
        Tables.SaveGarageCameraData();
    }
}
