using System.Text;
using System.Text.RegularExpressions;
using Zanth.Common;

namespace Pelvane.Tests;

/// <summary>The interface's real templates. All their pictures are the same small square.</summary>
static partial class Templates
{
    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "templates");

    public static IEnumerable<(string Path, AssetKind Kind, byte[] Bytes)> All { get; } = [.. Read()];

    static IEnumerable<(string, AssetKind, byte[])> Read()
    {
        yield return ("font/styles", AssetKind.Text, File.ReadAllBytes(Path.Combine(folder, "font/styles.json")));
        var texts = Directory.GetFiles(folder, "*.xml", SearchOption.AllDirectories).ToDictionary(static file => AssetPath.WithoutExtension(Path.GetRelativePath(folder, file).Replace('\\', '/')), File.ReadAllText);
        foreach (var (path, text) in texts) yield return (path, ClipReader.IsClip(text) ? AssetKind.Clip : AssetKind.Template, Encoding.UTF8.GetBytes(text));

        byte[] square = Shipping.Picture();
        var props = AppGameConfig_Zanth.PropResDic_Zanth.Select(static prop => AssetPath.WithoutExtension(prop.Res!));
        foreach (string path in texts.Values.SelectMany(static text => PathOfAsset().Matches(text)).Select(static match => match.Value).Concat(props).Distinct().Except(texts.Keys)) yield return (path, AssetKind.Texture, square);
    }

    [GeneratedRegex(@"\bcommon/[\w/]+(?=["" ])")] private static partial Regex PathOfAsset();
}
