using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

/// <summary>This file bakes the hall's light and its light probe.</summary>
sealed partial class Hall
{
    LightBaker baker = null!;

    public Hall Lit()
    {
        baker = new(parts, lights, bounceRays: 160);
        return this;
    }

    public LightProbe Probe() => baker.Probe(V3(0, 1.5f, .4f), new(V3(-Right, 0, Back), V3(-Left, High, Front)));
}
