using System.Numerics;

namespace Pelvane.Content.Models;

/// <summary>What a step can fit, take off, mend or paint. Steps know it by its id.</summary>
sealed class Part(int id, string name, Node parent) : Node($"{id}_{name}", parent.Pivot, parent)
{
    /// <summary>Worn, and there from the start.</summary>
    public bool IsOld { get; init; }

    /// <summary>Taken from another vehicle, in whose colour it still is.</summary>
    public bool IsBorrowed { get; set; }

    /// <summary>New, and in grey primer until a step of its own paints it.</summary>
    public bool IsPrimed { get; set; }

    /// <summary>Seen only while the lids are open, and lit as it is then.</summary>
    public bool IsUnderLids { get; set; }

    /// <summary>Seen only through glass or an open door: it is left out of shadows and reflections.</summary>
    public bool IsInside { get; set; }

    /// <summary>The old one goes long before this one comes, so it gives only half a shade.</summary>
    public bool IsOftenOff { get; set; }

    /// <summary>On an old part, the fleet number still shows there.</summary>
    public SignPlace? Sign { get; set; }
    public List<Shine> Shines { get; } = [];
}

/// <summary>The square that a sign fills, on the unfolded skin, in metres.</summary>
readonly record struct SignPlace(float Along, float Height, float Size);

/// <summary>The halo of a lamp that shines ahead.</summary>
readonly record struct Shine(Vector3 At, float Radius, Vector3 Colour);
