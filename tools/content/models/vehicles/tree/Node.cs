using System.Numerics;

namespace Pelvane.Content.Models;

/// <summary>An object of a vehicle. Whatever it hangs on, its pivot and its model are given in the vehicle's own space.</summary>
class Node(string name, Vector3 pivot, Node? parent)
{
    readonly List<Node> children = [];

    public string Name => name;

    /// <summary>Where it stands: clips turn and scale it about this point.</summary>
    public Vector3 Pivot => pivot;
    public Node? Parent => parent;
    public IReadOnlyList<Node> Children => children;
    public Model Model { get; init; } = [];

    /// <summary>It opens to show the engine.</summary>
    public bool IsLid { get; init; }

    /// <summary>The parts below it take each other's place.</summary>
    public bool IsSlot { get; init; }

    /// <summary>Itself and all below it.</summary>
    public IEnumerable<Node> All => children.SelectMany(static child => child.All).Prepend(this);

    /// <summary>Itself and all above it.</summary>
    public IEnumerable<Node> Upwards => parent?.Upwards.Prepend(this) ?? [this];

    /// <summary>The part that it is, or belongs to.</summary>
    public Part Part => Upwards.OfType<Part>().First();

    public Node Joint(string name, Vector3 at, Model? model = null) => Adopt(new Node(name, at, this) { Model = model ?? [] });

    public Node Lid(string name, Vector3 hinge) => Adopt(new Node(name, hinge, this) { IsLid = true });

    /// <summary>Two objects: the outer one keeps the place, so that clips which move the inner one fit every vehicle.</summary>
    public Node Slot(string name, Vector3 at)
    {
        var place = Joint(name + "_at", at);
        return place.Adopt(new Node(name, at, place) { IsSlot = true });
    }

    /// <summary>A part that the vehicle comes with.</summary>
    public Part Old(int id, string name, Model model) => Adopt(new Part(id, name, this) { Model = model, IsOld = true });

    /// <summary>A part that is hidden until a step fits it.</summary>
    public Part New(int id, string name, Model model) => Adopt(new Part(id, name, this) { Model = model });

    T Adopt<T>(T child)
        where T : Node
    {
        children.Add(child);
        return child;
    }
}
