/*
 * Turns each gain event into a card animation. OnGamePropChangeEvent takes a card from the pool,
 * or instantiates the template when the pool gives no live one, and starts it. The card calls
 * CacheOneReceiveProp when it has finished, which returns it for reuse.
 */
namespace Zanth.Common;

/// <summary>Shows a card when the player gains a prop that has no counter on screen. The panel stays open for the whole run.</summary>
public sealed class CommonReceivePropPanel : UIPanel
{
    const string Pool = "Receive_prop_item",
        Template = "common/UI/prefab/common/CommonReceivePropItem.prefab";

    public RectTransform ctn_allReceiveProp = null!;

    protected override void OnInit(IUIData? uiData) => Hear<GamePropNoPropBarFlyEvent>(OnGamePropNoPropBarFlyEvent);

    void OnGamePropNoPropBarFlyEvent(GamePropNoPropBarFlyEvent e) =>
        OnGamePropChangeEvent(new(e.GamePropId, e.BeforePropNum, e.AfterPropNum, e.isSmooth, e.beginPos));

    public void OnGamePropChangeEvent(GamePropChangeEvent e)
    {
        // Losses and unchanged counts stop here; a card for them would fly no icon and so never
        // come back to the pool.
        if (e.BeforePropNum >= e.AfterPropNum)
            return;
        var card = GameSimplePool.instance.GetItem(Pool) as CommonReceivePropItem;
        if (card.IsAlive())
            card.Transform.SetParent(ctn_allReceiveProp, keepWorld: false);
        else
            card = ResLoad_Zanth
                .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(Template)!
                .Instantiate(ctn_allReceiveProp)
                .Get<CommonReceivePropItem>()!;
        card.Object.SetActive(true);
        card.ShowReceivePropEffect(e, CacheOneReceiveProp);
    }

    /// <summary>
    /// Hides the card and moves it out of the panel before pooling it, which is why reuse has to
    /// set the parent and activate it again.
    /// </summary>
    public void CacheOneReceiveProp(CommonReceivePropItem card)
    {
        card.Object.SetActive(false);
        card.Transform.SetParent(UIRoot.Instance.ObjectPool.Transform, keepWorld: false);
        GameSimplePool.instance.CacheItem(Pool, card);
    }
}
