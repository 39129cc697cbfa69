namespace Pelvane;

/// <summary>A cubic 3D texture that repeats in all directions. Surface shaders sample it for noise and grain.</summary>
public sealed class VolumeTexture : Texture
{
    /// <summary>The texels as four bytes each, row by row and layer by layer.</summary>
    public byte[] Bytes { get; }

    /// <exception cref="InvalidDataException">The bytes do not fill a cube.</exception>
    public VolumeTexture(byte[] bytes, string name = "")
    {
        int side = (int)Math.Round(Math.Cbrt(bytes.Length / 4));
        if (side == 0 || side * side * side * 4 != bytes.Length)
            throw new InvalidDataException($"{name}: {bytes.Length} bytes are no cube");
        Bytes = bytes;
        Name = name;
        Width = side;
        Height = side;
    }
}
