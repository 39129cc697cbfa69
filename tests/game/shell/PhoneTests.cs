using Zanth.Common;

namespace Pelvane.Tests;

public class PhoneTests
{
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

    public static TheoryData<int> Numbers => [.. Enumerable.Range(0, phones.Length)];

    [Theory]
    [MemberData(nameof(Numbers))]
    public void A_phone_is_as_strong_as_its_figures_and_its_weakest_part(int number)
    {
        using var world = new GameWorld(o => o with { Device = phones[number].Phone });
        Assert.Equal(phones[number].Level, GameQuality.InstanceZanth.GetDevicePerformanceLevel());
    }

    [Theory]
    [InlineData("Adreno (TM) 740", GraphicsInterface.Vulkan, 0, 5)]
    [InlineData("Mali-G57 MC2", GraphicsInterface.OpenGL, 0, 1.5)]
    [InlineData("Mali-G57", GraphicsInterface.OpenGLES3, 0, 3.3)]
    [InlineData("Nobody's", GraphicsInterface.OpenGL, 3000, 2.8)]
    [InlineData("Nobody's", GraphicsInterface.Metal, 0, 2.7)]
    public void The_closest_name_tells_what_a_graphics_processor_can_do(string card, GraphicsInterface spoken, int memory, double score)
    {
        using var world = new GameWorld(o =>
            o with
            {
                Device = new Phone
                {
                    Card = card,
                    Spoken = spoken,
                    CardMemory = memory,
                },
            }
        );
        Assert.Equal((decimal)score, new DevicePerformanceChecker().EvaluateGPU());
    }
}
