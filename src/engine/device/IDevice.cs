namespace Pelvane;

/// <summary>Facts about the machine. One replaceable object, so that a test can be a weak phone in another country.</summary>
public interface IDevice
{
    string Model { get; }
    string System { get; }
    int MemoryMegabytes { get; }
    int ProcessorCount { get; }
    int ProcessorMegahertz { get; }
    string GraphicsCard { get; }
    int RefreshRate { get; }
    /// <summary>Two letters, and a region where one is known: "en", "pt-BR", "zh-TW".</summary>
    string Language { get; }
    /// <summary>Two letters: "US".</summary>
    string Region { get; }
    string Id { get; }
    /// <summary>There is a way to other machines.</summary>
    bool IsOnline { get; }
    IVibration? Vibration => null;

    bool OpenAddress(string address);
    string Clipboard { get; set; }
}
