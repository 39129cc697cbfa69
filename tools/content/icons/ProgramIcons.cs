using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Pelvane.Content;

/// <summary>The icon that a desktop shows for the program's file, in the format of each system.</summary>
static class ProgramIcons
{
    const string Picture = "common/UI/texture/loading/truck.svg";
    const int Linux = 256;

    /// <summary>The sizes in a Windows icon.</summary>
    static readonly int[] windows = [16, 24, 32, 48, 64, 128, 256];

    /// <summary>The parts of a macOS icon, each with the size that its type stands for.</summary>
    static readonly (string Type, int Side)[] mac = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512)];

    /// <param name="source">The folder of the content's sources.</param>
    public static int Write(string source, string target)
    {
        using var truck = SvgPicture.Draw(File.ReadAllBytes(Path.Combine(source, Picture)));
        AtomicFile.Update(Path.Combine(target, "Pelvane.png"), Draw(truck, Linux));
        AtomicFile.Update(Path.Combine(target, "Pelvane.ico"), PackForWindows([.. windows.Select(side => (side, Draw(truck, side)))]));
        AtomicFile.Update(Path.Combine(target, "Pelvane.icns"), PackForMac([.. mac.Select(part => (part.Type, Draw(truck, part.Side)))]));
        return 0;
    }

    static byte[] Draw(SKBitmap picture, int side) =>
        Png.Encode(picture.Resize(new SKImageInfo(side, side), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)));

    static byte[] PackForWindows((int Side, byte[] Png)[] pictures)
    {
        const int headerLength = 6,
            entryLength = 16;
        var file = new MemoryStream();
        using var to = new BinaryWriter(file);
        to.Write((short)0);
        to.Write((short)1); // an icon, not a cursor
        to.Write((short)pictures.Length);
        int offset = headerLength + entryLength * pictures.Length;
        foreach (var (side, png) in pictures)
        {
            to.Write((byte)side); // 256 is written as 0.
            to.Write((byte)side);
            to.Write((short)0);
            to.Write((short)1); // colour planes
            to.Write((short)32); // bits per pixel
            to.Write(png.Length);
            to.Write(offset);
            offset += png.Length;
        }
        foreach (var (_, png) in pictures)
            to.Write(png);
        return file.ToArray();
    }

    static byte[] PackForMac((string Type, byte[] Png)[] parts)
    {
        const int headerLength = 8;
        var file = new MemoryStream();
        WriteHeader("icns", parts.Sum(static part => headerLength + part.Png.Length));
        foreach (var (type, png) in parts)
        {
            WriteHeader(type, png.Length);
            file.Write(png);
        }
        return file.ToArray();

        void WriteHeader(string type, int length)
        {
            Span<byte> header = stackalloc byte[headerLength];
            Encoding.ASCII.GetBytes(type, header);
            BinaryPrimitives.WriteInt32BigEndian(header[4..], headerLength + length);
            file.Write(header);
        }
    }
}
