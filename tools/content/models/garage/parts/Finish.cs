using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>The kinds of surface. Each has a material of its name in content/scenes/garage.</summary>
enum Look
{
    Paint,
    Metal,
    Wood,
    Cloth,
    Glow,
    Pane,
}

/// <summary>A finish is a kind of surface with a linear colour. The colour of a glowing one is the light that it emits.</summary>
readonly record struct Finish(Look Look, Vector3 Colour, float Rough = .5f)
{
    /// <summary>All decorations draw on this one palette, so that any of them go together.</summary>
    public static readonly Finish Teal = Paint(.05f, .25f, .235f),
        Mint = Paint(.28f, .60f, .53f, rough: .18f),
        Red = Paint(.56f, .055f, .04f, rough: .2f),
        Mustard = Paint(.82f, .45f, .05f),
        Cream = Paint(.82f, .73f, .54f),
        Navy = Paint(.035f, .05f, .11f),
        Blue = Paint(.09f, .22f, .48f),
        Charcoal = Paint(.05f, .05f, .06f, rough: .45f),
        Rubber = Paint(.04f, .04f, .043f, rough: .7f),
        Cardboard = Paint(.50f, .30f, .13f, rough: .9f),
        Terracotta = Paint(.52f, .16f, .065f, rough: .8f),
        Pine = new(Look.Wood, V3(.56f, .33f, .14f)),
        Oak = new(Look.Wood, V3(.35f, .17f, .065f)),
        Teak = new(Look.Wood, V3(.18f, .085f, .04f)),
        Chrome = new(Look.Metal, V3(.9f, .92f, .95f), .14f),
        Steel = new(Look.Metal, V3(.55f, .61f, .68f), .42f),
        Brass = new(Look.Metal, V3(.92f, .60f, .20f), .3f),
        Bulb = Glow(9, 6, 2.6f);

    public static Finish Paint(float r, float g, float b, float rough = .32f) => new(Look.Paint, V3(r, g, b), rough);

    public static Finish Glow(float r, float g, float b) => new(Look.Glow, V3(r, g, b));

    public Finish Shaded(float by) => this with { Colour = Colour * by };

    public Finish AsCloth => new(Look.Cloth, Colour, .9f);
    public bool Shines => Look is Look.Glow or Look.Pane;
}
