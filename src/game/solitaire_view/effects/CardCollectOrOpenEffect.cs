namespace Zanth;

/// <summary>The glow around a card that was turned up or collected. Consecutive flips also show a combo number.</summary>
public sealed class CardCollectOrOpenEffect : GameEffectBehaviour
{
    const int FigureOrder = 50;

    /// <summary>The phases of the effect, in seconds. The first one waits for the card to turn or land.</summary>
    const float DelaySeconds = .12f,
        BloomSeconds = .15f,
        FadeSeconds = .5f,
        LeaveSeconds = .1f,
        PopSeconds = .2f,
        StaySeconds = .6f;

    public SceneObject obj_comboFx = null!,
        obj_commonFx = null!;
    public SpriteRenderer glow = null!;
    public Text figure = null!;

    CardCollectOrOpenEffectData data = new();
    bool hasLeft;

    static Dictionary<PilesType, PileCardData> Cards => GameArchitecture.Interface.GetModel<GameModel>().mGameCardsData.cardsData;

    static readonly Vector3 originPos = new(0, -.05f, 0);

    /// <summary>Towards the middle of the table, because the last column lies at the window's edge.</summary>
    static Vector3 BesideLastTable => new(GameCardPosFunc.instance.isRightHand ? -.5f : .5f, 0, 0);

    protected override void OnInit(object? userData)
    {
        data = userData as CardCollectOrOpenEffectData ?? new();
        obj_commonFx.Get<SortingGroup>()!.Order = data.orderLayer - 1; // The glow lies behind the card.
        glow.Alpha = 0;
        glow.FadeTo(1, BloomSeconds).Delay(DelaySeconds).OnComplete(() => glow.FadeTo(0, FadeSeconds).Ease(Ease.InQuad));

        hasLeft = false;
        int shown = data.comboCount - 1;
        obj_comboFx.SetActive(shown > 0);
        if (shown <= 0)
            return;
        figure.Value = SpriteAssetFontUtil.GetCurIntNumRichText(shown, specialSign: -1);
        obj_comboFx.Get<SortingGroup>()!.Order = FigureOrder + shown;
        var place = obj_comboFx.Transform;
        place.LocalPosition = data.fromPile == PilesType.Table7 ? BesideLastTable : originPos;
        place.LocalScale = Vector3.Zero;
        place.ScaleTo(1, PopSeconds).Delay(DelaySeconds).Ease(Ease.OutBack);
        place.ScaleTo(0, PopSeconds).Delay(DelaySeconds + PopSeconds + StaySeconds).Ease(Ease.InBack);
    }

    /// <summary>A card that flies on at once takes its glow and its figure along, which would otherwise lie over the next one that turns.</summary>
    protected override void OnUpdate()
    {
        if (hasLeft || !data.fromPile.IsTable() || Cards.GetValueOrDefault(data.fromPile)?.GetTotalCount() > data.orderLayer)
            return;
        hasLeft = true;
        Engine.Tweens.Kill(glow);
        glow.FadeTo(0, LeaveSeconds);
        Engine.Tweens.Kill(obj_comboFx.Transform);
        obj_comboFx.Transform.ScaleTo(0, LeaveSeconds);
    }
}
