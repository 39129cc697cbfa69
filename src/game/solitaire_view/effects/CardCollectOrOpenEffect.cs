namespace Zanth;

/// <summary>The glow around a card that was turned up or collected. Consecutive flips also show a combo number.</summary>
public sealed class CardCollectOrOpenEffect : GameEffectBehaviour
{
    const int FigureOrder = 50;

    /// <summary>The phases of the effect, in seconds. The first one waits for the card to turn or land.</summary>
    const float Wait = .12f,
        Bloom = .15f,
        Fade = .5f,
        Pop = .2f,
        Stay = .6f;

    public SceneObject obj_comboFx = null!,
        obj_commonFx = null!;
    public SpriteRenderer glow = null!;
    public Text figure = null!;

    static readonly Vector3 besideLastTable = new(-.5f, 0, 0),
        originPos = new(0, -.05f, 0);

    protected override void OnInit(object? userData)
    {
        var data = userData as CardCollectOrOpenEffectData ?? new();
        obj_commonFx.Get<SortingGroup>()!.Order = data.orderLayer - 1; // behind the card
        glow.Alpha = 0;
        glow.FadeTo(1, Bloom).Delay(Wait).OnComplete(() => glow.FadeTo(0, Fade).Ease(Ease.InQuad));

        int shown = data.comboCount - 1;
        obj_comboFx.SetActive(shown > 0);
        if (shown <= 0)
            return;
        figure.Value = shown.ToString();
        obj_comboFx.Get<SortingGroup>()!.Order = FigureOrder + shown;
        var place = obj_comboFx.Transform;
        place.LocalPosition = data.fromPile == PilesType.Table7 ? besideLastTable : originPos;
        place.LocalScale = Vector3.Zero;
        place.ScaleTo(1, Pop).Delay(Wait).Ease(Ease.OutBack);
        place.ScaleTo(0, Pop).Delay(Wait + Pop + Stay).Ease(Ease.InBack);
    }
}
