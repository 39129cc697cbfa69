using System.Text;

namespace Pelvane.Content.Models;

/// <summary>This class turns a vehicle model into its bundle's assets: meshes, decals, and the template that assembles them.</summary>
static class VehicleAssets
{
    const float CoarseDetail = .5f;

    /// <param name="folder">The folder of the vehicle's bundle.</param>
    public static IEnumerable<Asset> Make(string folder, Func<Vehicle> build)
    {
        Vehicle vehicle = build(),
            coarse = Ops.WithDetail(CoarseDetail, build);
        Occlusion.Bake(vehicle);

        List<Asset> assets =
        [
            .. Decal.Of(vehicle).Select(decal => new Asset($"{folder}/texture/modelTexture/{decal.Name}", AssetKind.Texture, decal.Draw())),
        ];
        var paths = new Dictionary<Mesh, MeshPaths>();
        foreach (var (node, coarseNode) in vehicle.Drive.All.Zip(coarse.Drive.All))
        foreach (var ((surface, mesh), (_, coarseMesh)) in node.Model.Meshes.Zip(coarseNode.Model.Meshes))
        {
            if (paths.ContainsKey(mesh))
                continue;
            string path = $"{folder}/mesh/{node.Name}_{surface}";
            bool isWorthIt = coarseMesh.Points.Count < mesh.Points.Count * .85f;
            paths[mesh] = new(path, isWorthIt ? path + "_coarse" : null);
            assets.Add(Bake(path, mesh, surface, node.Part));
            if (!isWorthIt)
                continue;
            Occlusion.Copy(mesh, coarseMesh);
            assets.Add(Bake(path + "_coarse", coarseMesh, surface, node.Part));
        }
        assets.Add(
            new(
                $"{folder}/prefab/model",
                AssetKind.Template,
                Encoding.UTF8.GetBytes(new VehicleTemplate(vehicle, folder, paths).ToString())
            )
        );
        return assets;
    }

    /// <summary>
    /// Bakes one mesh. Its vertex colour holds no light here: it gives the shader the vertex's position on a tyre or a sign.
    /// </summary>
    static Asset Bake(string path, Mesh mesh, Surface surface, Part part)
    {
        var hub = part.Pivot;
        var baked = mesh.Bake(
            i =>
                surface switch
                {
                    Surface.Tyre => Ops.V3(mesh.Points[i].Y - hub.Y, mesh.Points[i].Z - hub.Z, 0) * (Axle.Nominal / hub.Y),
                    Surface.Livery or Surface.Glass when part.Sign is { } sign => new(
                        (mesh.Shade[i].Z - sign.Along) / sign.Size,
                        (mesh.Shade[i].W - sign.Height) / sign.Size,
                        1
                    ),
                    _ => default,
                },
            own: part.Name.Sum(static letter => letter * 37) % 100 / 100f
        ); // each part rusts a little differently
        return new(path, AssetKind.Mesh, baked.ToBytes());
    }
}
