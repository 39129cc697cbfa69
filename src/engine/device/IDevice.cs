namespace Pelvane;

/// <summary>What the graphics card is spoken to with.</summary>
public enum GraphicsInterface
{
    OpenGL,
    OpenGLES3,
    Vulkan,
    Metal,
}

/// <summary>Facts about the machine. One replaceable object, so that a test can be a weak phone in another country.</summary>
public interface IDevice
{
    /// <summary>Weak ones among them cannot afford every picture.</summary>
    bool IsPhone { get; }
    string Model { get; }
    string System { get; }
    int MemoryMegabytes { get; }

    /// <summary>Its kind: "X64", "Arm64".</summary>
    string Processor { get; }
    int ProcessorCount { get; }
    int ProcessorMegahertz { get; }
    string GpuName { get; }
    GraphicsInterface GraphicsInterface { get; }

    /// <summary>0 when it is not known.</summary>
    int GraphicsMegabytes { get; }
    int RefreshRate { get; }

    /// <summary>Two letters, and a region where one is known: "en", "pt-BR", "zh-TW".</summary>
    string Language { get; }

    /// <summary>Two letters: "US".</summary>
    string Region { get; }
    string Id { get; }

    /// <summary>There is a way to other machines.</summary>
    bool IsOnline { get; }
    IVibration? Vibration => null;

    bool OpenUrl(string address);
    string Clipboard { get; set; }

    /// <summary>Puts a picture on the clipboard, and words for places that take no picture. False when that cannot be done.</summary>
    bool CopyImage(byte[] png, string words);
}
