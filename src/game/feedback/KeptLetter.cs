using System.Text;
using SkiaSharp;

namespace Zanth;

/// <summary>
/// A letter that stays in the data folder, since nobody else would read it on the game's own server: its words in a text file, and its pictures
/// beside that.
/// </summary>
sealed class KeptLetter
{
    /// <summary>Begins the names of the files.</summary>
    internal const string Prefix = "letter-";

    const int JpegQuality = 90;

    readonly string words;

    /// <summary>The first picture of a letter without words, for the clipboard.</summary>
    readonly byte[]? picture;
    readonly List<(string Path, byte[] Bytes)> files = [];

    public KeptLetter(string words, IReadOnlyList<Texture> pictures)
    {
        this.words = words;
        picture = words == "" && pictures is [var first, ..] ? first.Encode(SKEncodedImageFormat.Png, 100) : null;
        string path = Path.Combine(Engine.Folders.Data, $"{Prefix}{TimeUtils_Zanth.GetCurTimeNum_Zanth()}");
        if (words != "")
            files.Add(($"{path}.txt", Encoding.UTF8.GetBytes(words)));
        for (int i = 0; i < pictures.Count; i++)
            files.Add(($"{path}-{i + 1}.jpg", pictures[i].Encode(SKEncodedImageFormat.Jpeg, JpegQuality)));
    }

    /// <summary>The first file with its folder, and the names of the others.</summary>
    public string Places => string.Join('\n', files.Select(static (file, i) => i == 0 ? file.Path : Path.GetFileName(file.Path)));

    /// <returns>Whether all files could be written.</returns>
    public bool Write() => files.TrueForAll(static file => FileUtils_Zanth.SafeWriteAllBytes_Zanth(file.Path, file.Bytes));

    public void Copy()
    {
        if (picture != null)
            Engine.Device.CopyImage(picture, "");
        else
            Engine.Device.Clipboard = words;
    }
}
