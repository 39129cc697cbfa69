using System.Numerics;

namespace Pelvane.Content.Models;

/// <summary>A node is one object of a vehicle. Its pivot and model are in the vehicle's space, whatever its parent.</summary>
class Node(string name, Vector3 pivot, Node? parent)
{
    readonly List<Node> children = [];

    public string Name => name;

    /// <summary>Animation clips rotate and scale the node about this point.</summary>
    public Vector3 Pivot => pivot;
    public Node? Parent => parent;
    public IReadOnlyList<Node> Children => children;
    public Model Model { get; init; } = [];

    /// <summary>Whether the node opens to show the engine.</summary>
    public bool IsLid { get; init; }

    /// <summary>Whether the node's children are alternatives for the same place.</summary>
    public bool IsSlot { get; init; }

    /// <summary>This sequence holds the node and all its descendants.</summary>
    public IEnumerable<Node> All => children.SelectMany(static child => child.All).Prepend(this);

    /// <summary>This sequence holds the node and all its ancestors.</summary>
    public IEnumerable<Node> Upwards => parent?.Upwards.Prepend(this) ?? [this];

    /// <summary>This is the nearest part among the node and its ancestors.</summary>
    public Part Part => Upwards.OfType<Part>().First();

    public Node Joint(string name, Vector3 at, Model? model = null) => Adopt(new Node(name, at, this) { Model = model ?? [] });

    public Node Lid(string name, Vector3 hinge) => Adopt(new Node(name, hinge, this) { IsLid = true });

    /// <summary>
    /// Adds a slot as two objects. The outer one holds the position, so that clips which move the inner one fit every vehicle.
    /// </summary>
    public Node Slot(string name, Vector3 at)
    {
        var place = Joint(name + "_at", at);
        return place.Adopt(new Node(name, at, place) { IsSlot = true });
    }

    /// <summary>Adds a part that the vehicle arrives with.</summary>
    public Part Old(int id, string name, Model model) => Adopt(new Part(id, name, this) { Model = model, IsOld = true });

    /// <summary>Adds a part that is hidden until a step fits it.</summary>
    public Part New(int id, string name, Model model) => Adopt(new Part(id, name, this) { Model = model });

    T Adopt<T>(T child)
        where T : Node
    {
        children.Add(child);
        return child;
    }
}
