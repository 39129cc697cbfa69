using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file dresses the verges: grass, flowers, bushes, stones and street lamps.
sealed partial class Land
{
    /// <summary>The verges are dressed as far as the film's cameras come near them.</summary>
    const float VergeFrom = -22,
        VergeTo = 190;

    static readonly Vector3[] petals = [V3(.75f, .07f, .04f), V3(.85f, .78f, .62f), V3(.85f, .55f, .06f)];

    void Verges()
    {
        for (int i = 0; i < 900; i++)
            Scatter(from: .5f, to: 5, Tuft);
        for (int i = 0; i < 70; i++)
            Scatter(from: 3.4f, to: 7, Bush);
        for (int i = 0; i < 36; i++)
            Scatter(from: .9f, to: 4, foot => Put(Clump(.14f + .2f * Chance()).Move(foot), V3(.24f, .22f, .21f)));
        // The film's second shot passes between 20 and 49 m, where a post would cover the vehicle.
        foreach (float z in (float[])[4, 17, 54])
            StreetLamp(At(-HalfWidth - 1.9f, z));
    }

    /// <summary>
    /// Whether the film looks at the vehicle across this piece of a verge, in its second shot from near the ground and in its fourth from a
    /// field. Posts and high grass would cover the vehicle there.
    /// </summary>
    static bool IsBeforeCamera(float aside, float z) => aside < 0 ? z is > 8 and < 64 : z is > 80 and < 125;

    /// <summary>
    /// Builds something on either verge, between two distances from the tar. The workshop's yard and the
    /// film's views stay free.
    /// </summary>
    void Scatter(float from, float to, Action<Vector3> build)
    {
        float aside = (random.Next(2) * 2 - 1) * (HalfWidth + Lerp(from, to, Chance() * Chance())),
            z = Lerp(VergeFrom, VergeTo, Chance());
        if (Yard(aside, z) < .1f && !(IsBeforeCamera(aside, z) && MathF.Abs(aside) < HalfWidth + 4))
            build(At(aside, z));
    }

    void Tuft(Vector3 foot)
    {
        const int blades = 5;
        var tuft = new Mesh();
        float height = .26f + .26f * Chance();
        for (int i = 0; i < blades; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + Chance()) / blades);
            Vector3 lean = V3(sin, 0, cos),
                across = V3(cos, 0, -sin) * .05f,
                root = foot + lean * .08f - V3(0, .05f, 0);
            int a = tuft.Vertex(root - across, Vector3.UnitY),
                b = tuft.Vertex(root + across, Vector3.UnitY),
                tip = tuft.Vertex(root + (lean * .5f + V3(0, .7f + .6f * Chance(), 0)) * height, Dusk.Sun);
            // A blade is seen from both sides, so it has both windings.
            tuft.Corners.AddRange([a, b, tip, b, a, tip]);
        }
        Put(tuft, at => Vector3.Lerp(V3(.07f, .12f, .04f), V3(.20f, .26f, .07f), Smooth(0, height, at.Y - foot.Y)));
        if (random.Next(6) == 0)
            Put(Clump(.038f).Move(tuft.Points[2]), petals[(int)(foot.Z + 100) / 9 % petals.Length]);
    }

    void Bush(Vector3 foot)
    {
        float radius = .4f + .35f * Chance();
        for (int i = 0; i < 4; i++)
            Foliage(foot + V3(Chance() - .5f, .3f + .5f * Chance(), i * .8f - 1.2f) * radius, radius, leaves * 1.2f);
    }

    void StreetLamp(Vector3 foot)
    {
        var head = foot + V3(1.3f, 4.7f, 0);
        var mast = Tube(Pipe(.45f, 3, foot - V3(0, .3f, 0), foot + V3(0, 5.4f, 0), head + V3(0, .7f, 0), head), .055f, 5);
        Put(mast.Add(Shade().Move(head)), petrol);
        Put(Clump(.16f).Move(head - V3(0, .07f, 0)), bulb, shines: true);
        lamps.Add((head - V3(0, .3f, 0), 26));
    }
}
