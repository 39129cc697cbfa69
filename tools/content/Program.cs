using System.Collections.Concurrent;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Pelvane;
using Pelvane.Content;
using Pelvane.Content.Sounds;
using SkiaSharp;

if (args is ["sounds", var ear, ..])
{
    SoundLibrary.Export(ear, args.ElementAtOrDefault(2) ?? "");
    return;
}

string source = args[0], target = args[1];
Directory.CreateDirectory(target);
var slices = JObject.Parse(File.ReadAllText(Path.Combine(source, "slices.json")));
foreach (var folder in Directory.GetDirectories(source))
{
    var assets = new ConcurrentBag<(BundleEntry, byte[])>();
    Parallel.ForEach(Directory.GetFiles(folder, "*", SearchOption.AllDirectories), file =>
    {
        string path = AssetPath.WithoutExtension(Path.GetRelativePath(source, file).Replace('\\', '/'));
        switch (Path.GetExtension(file))
        {
            case ".svg":
                var info = new PictureInfo((slices[path]?["slice"] as JArray)?.ToObject<float[]>(), (slices[path]?["margin"] as JArray)?.ToObject<float[]>());
                assets.Add((new(path, AssetKind.Texture, 0, 0, JsonConvert.SerializeObject(info)), SvgPicture.Render(file)));
                break;
            case ".xml": assets.Add((new(path, AssetKind.Template, 0, 0), File.ReadAllBytes(file))); break;
            default: assets.Add((new(path, AssetKind.Text, 0, 0), File.ReadAllBytes(file))); break;
        }
    });
    if (Path.GetFileName(folder) == "background")
        Parallel.For(1, 7, i =>
        {
            using var picture = TableBackgrounds.Paint(i, 1080, 1920);
            using var data = picture.Encode(SKEncodedImageFormat.Png, 90);
            assets.Add((new($"background/mainBg/big/bg{i}", AssetKind.Texture, 0, 0), data.ToArray()));
        });
    Bundle.Write(Path.Combine(target, Path.GetFileName(folder).ToLowerInvariant() + ".ab"), assets.OrderBy(static a => a.Item1.Path, StringComparer.Ordinal));
}
