using System.Numerics;

namespace Pelvane.Content.Models;

/// <summary>A part is a node that a refit step can fit, remove, mend or paint. Steps refer to it by its id.</summary>
sealed class Part(int id, string name, Node parent) : Node($"{id}_{name}", parent.Pivot, parent)
{
    /// <summary>Whether the part is worn and present from the start.</summary>
    public bool IsOld { get; init; }

    /// <summary>Whether the part came from another vehicle and still has that colour.</summary>
    public bool IsBorrowed { get; set; }

    /// <summary>Whether the part shows only while the lids are open, so that its occlusion is baked with them open.</summary>
    public bool IsUnderLids { get; set; }

    /// <summary>Whether the part shows only through glass or an open door, so that shadows and reflections leave it out.</summary>
    public bool IsInside { get; set; }

    /// <summary>Whether the slot stays empty for many steps before this part comes, so that it occludes its neighbours only half.</summary>
    public bool IsOftenOff { get; set; }

    /// <summary>Signs go on this place; an old part shows the fleet number there.</summary>
    public SignPlace? Sign { get; set; }
    public List<Shine> Shines { get; } = [];
}

/// <summary>A sign fills this square on the unwrapped skin, given in metres.</summary>
readonly record struct SignPlace(float Along, float Height, float Size);

/// <summary>A shine is the halo of a lamp that faces forward.</summary>
readonly record struct Shine(Vector3 At, float Radius, Vector3 Colour);
