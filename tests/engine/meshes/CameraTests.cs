/*
 * Checks how Camera maps world places to the screen and back, and how covered areas and wide
 * screens change that mapping. Shapes.Eye makes the camera, and the world's Shape sets the aspect
 * ratio. Viewport coordinates run from 0 to 1 with y upwards, and z is the distance ahead. Tests
 * that alter the view also do the round trip, since FromScreen has to undo the same changes that
 * ToScreen applies.
 */
using System.Numerics;

namespace Pelvane.Tests;

public class CameraTests
{
    [Theory]
    [InlineData(false, 9, 16)]
    [InlineData(false, 9, 21)]
    [InlineData(true, 9, 16)]
    public void Places_come_back_from_the_screen(bool isOrthographic, float wide, float high)
    {
        using var world = new TestWorld(o => o with { Shape = new(wide, high) });
        var eye = Shapes.Eye(new(3, 2, -5), new(10, 30, 5));
        eye.IsOrthographic = isOrthographic;

        // The places differ in depth, so the round trip works only if ToScreen keeps the distance
        // along with x and y.
        foreach (var place in new Vector3[] { new(4, 2, 1), new(5, 1, 3), new(6, 3, 8) })
        {
            var back = eye.FromScreen(eye.ToScreen(place));
            Assert.True(Vector3.Distance(place, back) < 1e-3f, $"{place} came back as {back}");
        }
    }

    [Fact]
    public void The_middle_of_the_view_is_the_middle_of_the_screen_and_right_is_right()
    {
        using var world = new TestWorld();
        var eye = Shapes.Eye(new(0, 1, -4));

        Assert.Equal(new Vector3(.5f, .5f, 4), eye.ToViewport(new(0, 1, 0)));
        var corner = eye.ToViewport(new(.5f, 1.5f, 0));
        Assert.True(corner is { X: > .5f, Y: > .5f });
        // At distance 4, half of 60 degrees reaches 4 * tan(30°), about 2.31, above the middle.
        // That point lies on the upper edge, where y is 1.
        Assert.Equal(1, eye.ToViewport(new(0, 1 + 4 * MathF.Tan(MathF.PI / 6), 0)).Y, 3); // The field of view is 60 degrees.
    }

    [Theory]
    [InlineData(16, 9, .35f, .5f)]
    [InlineData(9, 16, .5f, .6f)]
    public void What_panels_cover_moves_the_middle_of_the_view(float wide, float high, float x, float y)
    {
        using var world = new TestWorld(o => o with { Shape = new(wide, high) });
        var eye = Shapes.Eye(new(0, 1, -4));
        var middle = new Vector3(0, 1, 0);
        // The orientation decides which part counts. On the wide screen the free 70% of the width
        // has its middle at .7 / 2 = .35; on the tall one the middle is .2 + .8 / 2 = .6, above
        // the covered bottom.
        eye.Cover = new(Engine.Screen.Width * .3f, Engine.Screen.Height * .2f);

        var seen = eye.ToViewport(middle);
        Assert.Equal((x, y), (seen.X, seen.Y));
        Assert.True(Vector3.Distance(middle, eye.FromScreen(eye.ToScreen(middle))) < 1e-3f);
    }

    [Theory]
    [InlineData(16, 9, 1.5f, .6f)]
    [InlineData(9, 16, 1, .5f)]
    public void Only_a_wide_screen_shows_things_larger_and_higher(float wide, float high, float zoom, float y)
    {
        using var world = new TestWorld(o => o with { Shape = new(wide, high) });
        var eye = Shapes.Eye(new(0, 1, -4));
        Vector3 middle = new(0, 1, 0),
            above = new(0, 1.5f, 0);
        float Height() => eye.ToViewport(above).Y - eye.ToViewport(middle).Y;
        // Taken before the zoom is set, because Height measures anew at each call.
        float plain = Height();
        eye.WideZoom = 1.5f;
        eye.WideRise = .2f;

        Assert.Equal(plain * zoom, Height(), 3);
        // A rise of .2 moves the middle by half of that, from .5 to .6. The tall screen ignores
        // both settings.
        Assert.Equal(y, eye.ToViewport(middle).Y, 3);
        Assert.True(Vector3.Distance(above, eye.FromScreen(eye.ToScreen(above))) < 1e-3f);
    }
}
