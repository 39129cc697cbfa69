/*
 * Stands in for the device of a GameWorld, with figures that a test sets through public fields.
 * The properties read the fields at each query, and those that go through Say can be made to fail
 * together.
 */
namespace Pelvane.Tests;

/// <summary>A fake device that is a high-end phone unless a test changes it.</summary>
sealed class Phone : DesktopDevice
{
    public int Memory = 8192,
        Count = 8,
        Megahertz = 2800,
        CardMemory,
        Hertz = 60;
    public string Name = "Phone",
        Card = "Adreno (TM) 740",
        Chip = "ARM64 FP ASIMD AES";
    public GraphicsInterface Spoken = GraphicsInterface.Vulkan;

    /// <summary>Whether queries for hardware figures throw.</summary>
    public bool IsSilent;

    /// <summary>
    /// With IsSilent set, memory, processor, core count and clock speed throw, while the names, the
    /// graphics figures and the refresh rate still answer.
    /// </summary>
    T Say<T>(T figure) => IsSilent ? throw new NotSupportedException("no answer") : figure;

    public override bool IsPhone => true;
    public override string Model => Name;
    public override int MemoryMegabytes => Say(Memory);
    public override string Processor => Say(Chip);
    public override int ProcessorCount => Say(Count);
    public override int ProcessorMegahertz => Say(Megahertz);
    public override string GpuName => Card;
    public override GraphicsInterface GraphicsInterface => Spoken;
    public override int GraphicsMegabytes => CardMemory;
    public override int RefreshRate => Hertz;
}
