/*
 * Checks small parts of the race by numbers that can be worked out by hand: the volume of an
 * engine layer, the trembling needle, the turning wheel and the progress bar. The wheel needs a
 * frame of a TestWorld, which xUnit's new instance for each test provides and Dispose ends.
 */
namespace Pelvane.Tests;

public sealed class RaceCarPartsTests : IDisposable
{
    readonly TestWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The volume rises from .2 to 1 between 1000 and 2000 rpm, so 1500 gives .6. Beyond that it
    /// falls by .5 in 500 rpm, and at 3200 it stays at 0 instead of going below.
    /// </summary>
    [Theory]
    [InlineData(500, .2f)]
    [InlineData(1500, .6f)]
    [InlineData(2500, .5f)]
    [InlineData(3200, 0)]
    public void AnEngineLayerRisesToItsRpmAndFadesBeyondIt(float rpm, float volume)
    {
        var layer = new EngineSoundLayer
        {
            minRPM = 1000,
            maxRPM = 2000,
            minVolume = .2f,
        };
        Assert.Equal(volume, layer.VolumeAt(rpm), tolerance: 1e-5);
    }

    [Fact]
    public void TheNeedleTremblesDownwardsFirstAndTurnsAtItsRange()
    {
        var shake = new ShakeNumber();
        shake.Init(500, range: 125, speed: 100);
        // Steps of 100 are cut off at 500 ± 125. The second step would reach 300 and stops at 375,
        // and the fifth would reach 675 and stops at 625.
        Assert.Equal([400, 375, 475, 575, 625, 525], Enumerable.Range(0, 6).Select(_ => Next()));

        float Next()
        {
            shake.Shake(1);
            return shake.Value;
        }
    }

    [Theory]
    [InlineData(.01f, 3.6f)]
    [InlineData(.2f, 10)]
    public void AWheelTurnsAboutItsJointButNeverFasterThanTheEyeCanFollow(float metres, float degrees)
    {
        var truck = new SceneObject("truck");
        var wheel = new SceneObject("wheel_fl", truck.Transform).Transform;
        // The rim is 1/π metres across, so one turn is one metre. Then .01 metres are 3.6 degrees,
        // while .2 metres would be 72 and are held at 10.
        MeshVertex[] rim = [new() { Position = new(0, 0, 0) }, new() { Position = new(0, 1 / MathF.PI, 0) }];
        foreach (string name in (string[])["tyre", "hub"])
            new SceneObject(name, wheel).Add<MeshRenderer>().Mesh = new(rim, [0, 1, 0]);
        var rolling = truck.Add<TruckRaceComponent>();
        world.Frame();

        rolling.RotateWheel(metres);

        Assert.Equal(degrees, wheel.LocalAngles.X, tolerance: .01);
    }

    [Fact]
    public void AProgressBarIsClampedBetweenItsLeastAndItsDesignWidth()
    {
        var bar = new SceneObject("bar", null, flat: true).Add<RaceProgressBar>();
        bar.fill = bar.Object.Add<Image>();
        bar.fill.Rect.Size = new(500, 20);
        bar.minWidth = 100;
        // Half way lies in the middle of 100 and 500, at 300.
        Assert.Equal([100, 300, 500], ((float[])[-1, .5f, 1.2f]).Select(WidthAt));

        float WidthAt(float ratio)
        {
            bar.Set(ratio);
            return bar.fill.Rect.Width;
        }
    }
}
