using System.Text;

namespace Pelvane;

/// <summary>A file's raw bytes, also readable as UTF-8 text.</summary>
public sealed class TextAsset(byte[] bytes, string name = "") : EngineObject
{
    string? text;

    public override string Name { get; set; } = name;
    public byte[] Bytes { get; } = bytes;
    public string Text => text ??= Encoding.UTF8.GetString(Bytes);
}
