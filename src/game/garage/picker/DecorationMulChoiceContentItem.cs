/*
 * Draws one option of the picker and reports taps on it. Init binds it to a point, a decoration
 * and its place in the list. A tap changes nothing here: it only sends events, and the picker
 * answers by calling ShowSelection on its options.
 */
namespace Garage.UI;

/// <summary>One option of the picker: a decoration's icon over a tick, its price or a lock.</summary>
public sealed class DecorationMulChoiceContentItem : Component, ICanGetModel, ICanSendEvent
{
    public ScaleAniBtn_Zanth_Zanth button = null!;
    public SceneObject selectedImage = null!,
        ownedNode = null!,
        priceNode = null!,
        lockNode = null!;
    public Image icon = null!;
    public Text textPrice = null!;

    int mPointId,
        mIndex;

    [Runtime]
    public int DecorationId { get; private set; }

    public void Init(int pointId, int decorationId, int index)
    {
        mPointId = pointId;
        DecorationId = decorationId;
        mIndex = index;
        string picture = GarageFunc.Instance.GetDecorationData(decorationId).icon;
        icon.Sprite = ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<Sprite>(picture) ?? icon.Sprite;
        ShowOwnership();
    }

    /// <summary>
    /// The lock appears only when the decoration is neither owned nor priced. A null price leaves
    /// the text empty.
    /// </summary>
    void ShowOwnership()
    {
        bool isOwned = this.GetModel<GarageModel>().data.IsDecoUnlocked(DecorationId);
        int? price = GarageDataQuery.InstanceZanth.GetOfferedPrice(DecorationId);
        ownedNode.SetActive(isOwned);
        priceNode.SetActive(price != null);
        lockNode.SetActive(!isOwned && price == null);
        textPrice.Value = $"{price}";
    }

    public void ShowSelection(int selectedIndex)
    {
        selectedImage.SetActive(selectedIndex == mIndex);
        button.IsChosen = selectedIndex == mIndex;
    }

    public void OnClick()
    {
        this.SendEvent(new GarageMulSelectClickedEvent(mIndex));
        // The manager ignores this event unless the point is the one being edited.
        this.SendEvent(new GarageSetDecorationEvent(mPointId, DecorationId, mIndex));
    }
}
