/*
 * Plays one gain from start to finish as a chain of tweens, each step started by the end of the
 * one before. ShowReceivePropEffect resets the card and grows it, then slides its content in and
 * launches the icons through Fly. The landing of the last icon starts Count, which runs the number
 * up, slides the content away and hands the card to the done callback. The gain must be at least
 * 1, because without a flying icon nothing leads to that callback.
 */
namespace Zanth.Common;

/// <summary>A card that slides in at the screen's edge to show a gain: icons fly into it and its number counts up.</summary>
public sealed class CommonReceivePropItem : Component
{
    const float GrowSeconds = .5f,
        SlideSeconds = .2f,
        PopSeconds = .8f,
        StaggerSeconds = .1f,
        RestSeconds = .15f,
        FlySeconds = .5f,
        CountSeconds = .2f,
        StaySeconds = 1.2f;
    const int Scatter = 100;

    static readonly Vector2 size = new(300, 156);

    /// <summary>The positions of the card's content when it is hidden and when it is shown.</summary>
    static readonly Vector2 away = new(300, -5),
        home = new(0, -5);

    /// <summary>The place of the icon, from the card's middle.</summary>
    static readonly Vector2 iconPlace = new(-78.2f, 0);

    public RectTransform ctn_propInfo = null!;
    public Image img_icon = null!;
    public Text text_count = null!;

    /// <summary>The flying icons and their landing effects, five of each.</summary>
    public List<Image> flyIcons = [];
    /// <summary>
    /// Indexed in step with flyIcons, so each icon that flies needs an entry here.
    /// </summary>
    public List<SceneObject> landings = [];

    /// <param name="done">Called when the card can return to its pool.</param>
    public void ShowReceivePropEffect(GamePropChangeEvent e, Action<CommonReceivePropItem> done)
    {
        // A reused card still holds the state of its last showing, such as active landing effects,
        // so everything is reset before the first tween.
        text_count.Value = LocalNumbers.Count(e.BeforePropNum);
        SetFlyIcon(img_icon.Sprite = PropPictures.Of(e.GamePropId));
        ChangeFlyIconShowState(false);
        foreach (var landing in landings)
            landing.SetActive(false);
        ctn_propInfo.At = away;
        Rect.SizeDelta = Vector2.Zero;
        Rect.SizeTo(size, GrowSeconds)
            .OnComplete(() =>
            {
                ctn_propInfo.AtTo(home, SlideSeconds);
                // Without a begin position the icons start from the middle of the screen.
                var start = Rect.ToLocal2D(e.beginPos?.vector2 ?? new Vector2(Engine.Screen.Width, Engine.Screen.Height) / 2);
                // One icon flies per prop gained, up to the icons available: with five, a gain of
                // 3 sends 3 and a gain of 500 sends 5.
                int count = Math.Min(e.AfterPropNum - e.BeforePropNum, flyIcons.Count);
                for (int i = 0; i < count; i++)
                    Fly(i, new(start, 0), i < count - 1 ? null : () => Count(e, done));
            });
    }

    public void SetFlyIcon(Sprite? sprite)
    {
        foreach (var icon in flyIcons)
            icon.Sprite = sprite;
    }

    public void ChangeFlyIconShowState(bool showSate)
    {
        foreach (var icon in flyIcons)
            icon.Object.SetActive(showSate);
    }

    void Fly(int index, Vector3 start, Action? landed)
    {
        var icon = flyIcons[index].Rect;
        // The first icon starts exactly at the given point and the others are scattered around it,
        // so that they don't overlap.
        if (index > 0)
            start += new Vector3(RandomUtility.GetRandom(-Scatter, Scatter), RandomUtility.GetRandom(-Scatter, Scatter), 0);
        icon.LocalPosition = start;
        icon.LocalScale = Vector3.Zero;
        icon.Object.SetActive(true);
        // Each icon starts .1 s after the previous one: index 4 pops at .4 s, departs at .4 + .8 +
        // .15 = 1.35 s and lands at 1.85 s.
        float pop = StaggerSeconds * index;
        icon.ScaleTo(1, PopSeconds).Delay(pop).Ease(Ease.OutElastic);
        var end = new Vector3(Rect.Area.Centre + iconPlace, 0);
        // With both ratios at 2 the bends lie halfway: from (200, 100) to (0, 0) they are (200,
        // 50) and (100, 0).
        var bend = PropFly.GetControlPosList_Zanth(start, end, 2, 2);
        icon.MoveAlongBezier(end, bend[0], bend[1], FlySeconds, local: true)
            .Delay(pop + PopSeconds + RestSeconds)
            .OnComplete(() =>
            {
                landings[index].SetActive(true);
                icon.Object.SetActive(false);
                landed?.Invoke();
            });
    }

    void Count(GamePropChangeEvent e, Action<CommonReceivePropItem> done)
    {
        ValueTweens.Run(text_count, () => e.BeforePropNum, v => text_count.Value = LocalNumbers.Count(v), e.AfterPropNum, CountSeconds);
        // The delay includes the counting time, so the final number rests for 1.2 s; the card is
        // released 1.6 s after the last landing.
        ctn_propInfo.AtTo(away, SlideSeconds).Delay(CountSeconds + StaySeconds).OnComplete(() => done(this));
    }
}
