namespace Pelvane;

/// <summary>A picture with depth that repeats in all directions: clouds and grain, which surfaces are cut from as from a block of stone.</summary>
public sealed class VolumeTexture : Texture
{
    /// <summary>Red, green, blue and one more, row by row, layer by layer.</summary>
    public byte[] Bytes { get; }

    /// <exception cref="InvalidDataException">The bytes do not fill a cube.</exception>
    public VolumeTexture(byte[] bytes, string name = "")
    {
        int side = (int)Math.Round(Math.Cbrt(bytes.Length / 4));
        if (side == 0 || side * side * side * 4 != bytes.Length)
            throw new InvalidDataException($"{name}: {bytes.Length} bytes are no cube");
        (Bytes, Name, Width, Height) = (bytes, name, side, side);
    }
}
