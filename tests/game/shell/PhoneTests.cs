/*
 * Checks how the figures of a phone become a performance level or a graphics score. Each test
 * describes a Phone, starts a GameWorld around it with On, and then asks GameQuality or a new
 * DevicePerformanceChecker. The checker is handed no phone, so the world has to exist before the
 * question and until the answer is there.
 */
namespace Pelvane.Tests;

public class PhoneTests
{
    /// <summary>
    /// The rows up to the HUAWEI one change a single thing about the strong default phone: one weak
    /// figure pulls it down to Low or Lowest, whatever the rest can do. The later rows note their
    /// sums: 7.6 makes High, 6.2 and 6.25 make Middle, 3.9 makes Low.
    /// </summary>
    static readonly (Phone Phone, DevicePerformanceLevel Level)[] phones =
    [
        (new(), DevicePerformanceLevel.Ultra),
        (new() { Memory = 2500 }, DevicePerformanceLevel.Low),
        (new() { Memory = 1900 }, DevicePerformanceLevel.Lowest),
        (new() { Count = 4 }, DevicePerformanceLevel.Ultra),
        (new() { Count = 3 }, DevicePerformanceLevel.Low),
        (new() { Megahertz = 1799 }, DevicePerformanceLevel.Low),
        (new() { Name = "HUAWEI BAL-AL00" }, DevicePerformanceLevel.Low),
        (new() { Memory = 6000, Card = "Mali-G76" }, DevicePerformanceLevel.High), // 1 + 3.6 + 3
        (
            new()
            {
                Memory = 4096,
                Count = 6,
                Megahertz = 2000,
                Card = "Mali-G72",
            },
            DevicePerformanceLevel.Middle
        ), // 1 + 3 + 2.2
        (
            new()
            {
                Memory = 3072,
                Megahertz = 2000,
                Card = "Mali-T720",
                Chip = "ARMv7",
            },
            DevicePerformanceLevel.Low
        ), // .5 + 1.2 + 2.2
        (new() { IsSilent = true }, DevicePerformanceLevel.Middle), // .25 + 5 + 1, and no limit is known to be missed
    ];

    static GameWorld On(Phone phone) => new(o => o with { Device = phone });

    /// <summary>
    /// The theory gets row numbers, because a public method cannot take the internal type Phone as
    /// a parameter. New rows are picked up by themselves.
    /// </summary>
    public static TheoryData<int> Numbers => [.. Enumerable.Range(0, phones.Length)];

    [Theory]
    [MemberData(nameof(Numbers))]
    public void A_phone_is_as_strong_as_its_figures_and_its_weakest_part(int number)
    {
        using var world = On(phones[number].Phone);
        Assert.Equal(phones[number].Level, GameQuality.InstanceZanth.GetDevicePerformanceLevel());
    }

    /// <summary>
    /// A15 and M2 are rated by name in spite of little memory. For the bare name, graphics memory
    /// and main memory both count: 1999 against 2000 and 4999 against 5000 show the borders to the
    /// megabyte.
    /// </summary>
    [Theory]
    [InlineData("Apple A15 GPU", 500, 2000, DevicePerformanceLevel.High)]
    [InlineData("Apple M2", 500, 2000, DevicePerformanceLevel.Ultra)]
    [InlineData("Apple GPU", 999, 8000, DevicePerformanceLevel.Low)]
    [InlineData("Apple GPU", 1999, 5000, DevicePerformanceLevel.High)]
    [InlineData("Apple GPU", 2000, 5000, DevicePerformanceLevel.Ultra)]
    [InlineData("Apple GPU", 2000, 4999, DevicePerformanceLevel.Middle)]
    [InlineData("Apple GPU", 2000, 3499, DevicePerformanceLevel.Low)]
    public void A_chip_tells_the_level_and_else_the_memory(string card, int cardMemory, int memory, DevicePerformanceLevel level)
    {
        using var world = On(
            new()
            {
                Card = card,
                CardMemory = cardMemory,
                Memory = memory,
            }
        );
        Assert.Equal(level, new DevicePerformanceChecker().CheckDeviceLevelIOS());
    }

    [Theory]
    [InlineData("Adreno (TM) 740", GraphicsInterface.Vulkan, 0, 5)]
    [InlineData("Mali-G57 MC2", GraphicsInterface.OpenGL, 0, 1.5)]
    [InlineData("Mali-G57", GraphicsInterface.OpenGLES3, 0, 3.3)]
    [InlineData("Nobody's", GraphicsInterface.OpenGL, 3000, 2.8)]
    [InlineData("Nobody's", GraphicsInterface.Metal, 0, 2.7)]
    public void The_closest_name_tells_what_a_graphics_processor_can_do(string card, GraphicsInterface spoken, int memory, double score)
    {
        using var world = On(
            new()
            {
                Card = card,
                Spoken = spoken,
                CardMemory = memory,
            }
        );
        // Attributes cannot hold a decimal, so the score arrives as a double. The cast rounds to
        // about 15 significant digits, which turns 3.3 into exactly 3.3.
        Assert.Equal((decimal)score, new DevicePerformanceChecker().EvaluateGPU());
    }
}
