/*
 * Defines scenes that each stress one kind of engine work: component updates, delayed tweens, or
 * masked and rotating images. Each builder sets up its objects once and returns an action that
 * gets the frame number, or null when the scene needs no driving. The empty scene gives a base
 * against which the others can be read.
 */
namespace Pelvane.Bench;

/// <summary>These benchmark scenes load one part of the engine each.</summary>
static class EngineScenes
{
    /// <summary>
    /// Does next to no work, so that the scene mainly measures the cost of calling OnUpdate.
    /// </summary>
    sealed class Counter : Component
    {
        int count;

        protected override void OnUpdate() => count++;
    }

    public static readonly BenchScene[] All =
    [
        new("nothing", static _ => null),
        new(
            "1000 updates",
            static _ =>
            {
                for (int i = 0; i < 1000; i++)
                    new SceneObject("o").Add<Counter>();
                return null;
            }
        ),
        new(
            "520 delayed tweens",
            static _ =>
            {
                var cards = Cards(52);
                // Every 120 frames each card gets ten tweens. Those of one card start 52 * .003 =
                // .156 s apart and last .4 s, so they overlap. The last one ends about 1.96 s
                // after the start.
                return frame =>
                {
                    if (frame % 120 != 0)
                        return;
                    for (int i = 0; i < 520; i++)
                        cards[i % 52].Transform.MoveTo(new(i % 7 - 3, i % 9 - 4, 0), .4f).Delay(i * .003f);
                };
            }
        ),
        new(
            "300 turning cards in a mask",
            static _ =>
            {
                var canvas = new SceneObject("canvas", null, flat: true);
                canvas.Add<Canvas>();
                var mask = new SceneObject("mask", canvas.Transform);
                mask.Add<Image>().Sprite = Engine.Assets.Load<Sprite>("card/texture/cardBack1");
                mask.Add<ShapeMask>();
                mask.Transform.Position = new(540, 960, 0);
                ((RectTransform)mask.Transform).SizeDelta = new(1000, 1500);
                var sprite = Engine.Assets.Load<Sprite>("card_face_1/card_face");
                // Lays out 17 columns from -480 to 480 and 18 rows from -700 to 660. Outer cards
                // reach past the mask of 1000 by 1500, so some are really clipped.
                var cards = Enumerable
                    .Range(0, 300)
                    .Select(i =>
                    {
                        var o = new SceneObject("card", mask.Transform);
                        o.Add<Image>().Sprite = sprite;
                        ((RectTransform)o.Transform).SizeDelta = new(146, 223);
                        ((RectTransform)o.Transform).At = new(i % 17 * 60 - 480, i / 17 * 80 - 700);
                        return o.Transform;
                    })
                    .ToArray();
                return frame =>
                {
                    // The angle comes from the frame number and not from a running sum, so a given
                    // frame looks the same in each run.
                    foreach (var card in cards)
                        card.LocalAngles = new(0, 0, frame * 2);
                };
            }
        ),
    ];

    static SceneObject[] Cards(int count)
    {
        // Sprite renderers stand outside a canvas, so this scene needs a camera of its own, set
        // back from the cards at z = 0.
        var eye = new SceneObject("eye").Add<Camera>();
        eye.IsOrthographic = true;
        eye.Size = 6.4f;
        eye.Transform.Position = new(0, 0, -12);
        var sprite = Engine.Assets.Load<Sprite>("card_face_1/card_face");
        return
        [
            .. Enumerable
                .Range(0, count)
                .Select(i =>
                {
                    var card = new SceneObject("card");
                    card.Add<SpriteRenderer>().Sprite = sprite;
                    card.Transform.LocalScale = new(.5f);
                    return card;
                }),
        ];
    }
}
