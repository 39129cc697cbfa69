using System.Numerics;
using System.Text.Json;
using System.Xml.Linq;

namespace Pelvane.Content.Models;

/// <param name="Coarse">The path of the coarse mesh, or null when it would save too few triangles.</param>
sealed record MeshPaths(string Fine, string? Coarse);

/// <summary>Writes a vehicle's objects as a template, in the state in which it arrives.</summary>
sealed class VehicleTemplate(Vehicle vehicle, string folder, IReadOnlyDictionary<Mesh, MeshPaths> meshes)
{
    public override string ToString() => Of(vehicle.Drive).ToString();

    XElement Of(Node node) =>
        new(
            "Object",
            new XAttribute("name", node.Name),
            node.Parent == null ? new XAttribute("space", "world") : At(node.Pivot - node.Parent.Pivot),
            Unless(node is not Part { IsOld: false }, "active"),
            node == vehicle.Lift ? XElement.Parse("""<With type="TruckLiftItem" defaultPos="0 -0.07 0" maxPos="0 0.1 0" />""") : null,
            node.Model.Meshes.Select(piece => Renderer(node, piece.Key, meshes[piece.Value])),
            (node as Part)?.Shines.Select(shine => Halo(node, shine)),
            node.Children.Select(Of)
        );

    /// <summary>Writes a mesh renderer. Meshes stay in the vehicle's space, since rust and paint effects run across all of them.</summary>
    XElement Renderer(Node node, Surface surface, MeshPaths mesh) =>
        new(
            "MeshRenderer",
            new XAttribute("name", surface.IsSeeThrough() ? $"{surface}_glass" : surface),
            Unless(surface != Surface.Plate, "active"),
            At(-node.Pivot),
            new XAttribute("mesh", mesh.Fine),
            mesh.Coarse == null ? null : new XAttribute("coarse", mesh.Coarse),
            new XAttribute(
                "materials",
                surface == Surface.Plate ? "truck/looks/plate" : $"{folder}/material/{Material(node.Part, surface)}"
            ),
            Unless(CastsShadow(node.Part, surface), "castsShadow"),
            IsMirrored(node.Part, surface) ? new XAttribute("isMirrored", true) : null,
            surface == Surface.Plate
                ? new XElement("With", new XAttribute("type", nameof(NumberPlate)), new XAttribute("text", vehicle.Plate))
                : null
        );

    static XElement Halo(Node node, Shine shine) =>
        new(
            "Halo",
            At(shine.At - node.Pivot),
            new XAttribute("radius", shine.Radius),
            new XAttribute("colour", Numbers(shine.Colour)),
            new XAttribute("isBeam", true)
        );

    static string Material(Part part, Surface surface) =>
        surface switch
        {
            Surface.Body or Surface.Livery when part.IsBorrowed => "stranger",
            Surface.Livery when part.Sign != null => "door",
            Surface.AmberLit => "amberlit",
            _ => JsonNamingPolicy.SnakeCaseLower.ConvertName(surface.ToString()),
        } + (part.IsOld ? "_worn" : "");

    /// <summary>Shadows and reflections each draw a mesh once more, so meshes that would not show in them are left out.</summary>
    static bool CastsShadow(Part part, Surface surface) =>
        !part.IsInside
        && !surface.IsSeeThrough()
        && surface is not (Surface.Leather or Surface.Bread or Surface.Bulb or Surface.Bowl or Surface.Mirror or Surface.Plate);

    static bool IsMirrored(Part part, Surface surface) =>
        !part.IsInside
        && !part.IsUnderLids
        && surface
            is not (
                Surface.Leather
                or Surface.Bread
                or Surface.Iron
                or Surface.Frame
                or Surface.AmberLit
                or Surface.Black
                or Surface.Plate
            );

    static XAttribute? Unless(bool holds, string attribute) => holds ? null : new(attribute, false);

    static XAttribute? At(Vector3 place) => place == Vector3.Zero ? null : new("at", Numbers(Mesh.ForEngine(place)));

    static string Numbers(Vector3 v) => FormattableString.Invariant($"{v.X:0.#####} {v.Y:0.#####} {v.Z:0.#####}");
}
