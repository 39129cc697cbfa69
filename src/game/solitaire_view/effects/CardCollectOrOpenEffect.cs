namespace Zanth;

/// <summary>A glow around a card that was turned up or collected. Several turned in a row are counted.</summary>
public sealed class CardCollectOrOpenEffect : GameEffectBehaviour
{
    const int FigureOrder = 50;
    const float Fade = .7f, Pop = .25f, Stay = .8f;

    public SceneObject obj_comboFx = null!, obj_commonFx = null!;
    public SpriteRenderer glow = null!;
    public Text figure = null!;

    static readonly Vector3 besideLastTable = new(-.5f, 0, 0), originPos = new(0, -.05f, 0);

    protected override void OnInit(object? userData)
    {
        var data = userData as CardCollectOrOpenEffectData ?? new();
        obj_commonFx.Get<SortingGroup>()!.Order = data.orderLayer;
        glow.Alpha = 1;
        glow.FadeTo(0, Fade).Ease(Ease.InQuad);

        int shown = data.comboCount - 1;
        obj_comboFx.SetActive(shown > 0);
        if (shown <= 0) return;
        figure.Value = shown.ToString();
        obj_comboFx.Get<SortingGroup>()!.Order = FigureOrder + shown;
        var place = obj_comboFx.Transform;
        place.LocalPosition = data.fromPile == PilesType.Table7 ? besideLastTable : originPos;
        place.LocalScale = Vector3.Zero;
        place.ScaleTo(1, Pop).Ease(Ease.OutBack);
        place.ScaleTo(0, Pop).Delay(Pop + Stay).Ease(Ease.InBack);
    }
}
