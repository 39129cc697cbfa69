namespace Pelvane;

/// <summary>The graphics API that drives the GPU.</summary>
public enum GraphicsInterface
{
    OpenGL,
    OpenGLES3,
    Vulkan,
    Metal,
}

/// <summary>Hardware and locale facts. Tests replace the device to simulate a weak phone or another country.</summary>
public interface IDevice
{
    /// <summary>Whether the device is a phone. Weak phones skip some expensive rendering.</summary>
    bool IsPhone { get; }
    string Model { get; }
    string System { get; }
    int MemoryMegabytes { get; }

    /// <summary>The CPU architecture, such as "X64" or "Arm64".</summary>
    string Processor { get; }
    int ProcessorCount { get; }
    int ProcessorMegahertz { get; }
    string GpuName { get; }
    GraphicsInterface GraphicsInterface { get; }

    /// <summary>The GPU's memory in megabytes, or 0 when it is unknown.</summary>
    int GraphicsMegabytes { get; }
    int RefreshRate { get; }

    /// <summary>The temperature of the hottest sensor in degrees Celsius, or null when there is none.</summary>
    float? Temperature { get; }

    /// <summary>The system language, with its region where known: "en", "pt-BR", "zh-TW".</summary>
    string Language { get; }

    /// <summary>The two-letter country code, such as "US".</summary>
    string Region { get; }
    string Id { get; }

    /// <summary>Returns the secret with which this installation logs in. It tells nothing about those for other accounts.</summary>
    /// <param name="account">The server's name, and behind it what tells several accounts on one server apart.</param>
    string GetSecret(string account);

    /// <summary>The free bytes on the disk that holds the player's data, or <see cref="long.MaxValue"/> when they are unknown.</summary>
    long FreeDiskBytes { get; }

    /// <summary>Whether any network interface is up.</summary>
    bool IsOnline { get; }
    IVibration? Vibration => null;

    void MinimizeWindow();

    /// <summary>Opens a web page. Addresses of other kinds are refused, since servers and letters name them.</summary>
    bool OpenUrl(string address);

    /// <summary>Opens the place in the system where the player lets programs read files.</summary>
    bool OpenFilePermissions();
    string Clipboard { get; set; }
    IFileDialog FileDialog { get; set; }

    /// <summary>Copies a PNG to the clipboard, with a text for programs that accept no images. Returns false when that fails.</summary>
    bool CopyImage(byte[] png, string words);
}
