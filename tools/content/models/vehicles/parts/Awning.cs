using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

/// <summary>
/// An awning is a striped cloth with a scalloped edge. Its roller lies at the origin along z, and it reaches out to the left.
/// </summary>
static class Awning
{
    const int StripeCount = 11;
    const float Length = 2.2f,
        Reach = .75f,
        Fall = .30f,
        Stripe = Length / StripeCount;

    public static Model Of(Surface colour)
    {
        static Vector3 Edge(float z) => V3(Reach, -Fall - .012f, z);
        var arm = Tube([Edge(Length / 2 - .06f), V3(-.05f, -.72f, Length / 2 - .06f)], .012f, 6)
            .Add(Box(.03f, .10f, .05f, .01f).Move(-.045f, -.72f, Length / 2 - .06f));
        var model = new Model
        {
            {
                Surface.Bright,
                Lathe(
                    12,
                    2,
                    (0, -Length / 2 - .04f, 0),
                    (.055f, -Length / 2 - .04f, .02f),
                    (.055f, Length / 2 + .04f, .02f),
                    (0, Length / 2 + .04f, 0)
                )
            },
            { Surface.Bright, Tube([Edge(-Length / 2 - .02f), Edge(Length / 2 + .02f)], .011f, 6) },
            { Surface.Bright, arm.Copy().Move(0, 0, .12f - Length).Add(arm) },
        };
        for (int i = 0; i < StripeCount; i++)
            model.Add(i % 2 == 0 ? colour : Surface.Canvas, Cloth().Move(0, 0, (i + .5f) * Stripe - Length / 2));
        return model;
    }

    /// <summary>Builds one two-sided stripe, which sags on its way out and hangs over the front bar.</summary>
    static Mesh Cloth()
    {
        var way = Profile(
            closed: false,
            2,
            (Reach + .016f, -Fall - .10f, 0),
            (Reach + .016f, -Fall, .02f),
            (Reach * .5f, -Fall * .5f - .02f, 1),
            (.02f, .03f, 0)
        );
        var cloth = Sweep(
            way,
            [new(V3(0, 0, -Stripe / 2), Vector3.UnitX, Vector3.UnitY), new(V3(0, 0, Stripe / 2), Vector3.UnitX, Vector3.UnitY)],
            caps: false
        );
        var hem = V3(Reach + .016f, -Fall - .10f, 0);
        int middle = cloth.Vertex(hem, Vector3.UnitX);
        for (int i = 0; i <= 8; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / 8);
            int corner = cloth.Vertex(hem + V3(0, -.075f * sin, Stripe / 2 * cos), Vector3.UnitX);
            if (i > 0)
                cloth.Triangle(middle, corner - 1, corner);
        }
        return cloth.Add(cloth.Copy().Inverted().Move(-.004f, -.004f, 0));
    }
}
