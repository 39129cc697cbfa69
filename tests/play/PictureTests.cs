/*
 * Lets a vehicle arrive, waits for the picture that the game saves of it, and judges it by the
 * opaque pixels in four rows.
 */
using SkiaSharp;

namespace Pelvane.Tests;

public sealed class PictureTests : PlayerTests
{
    [Fact]
    public void A_vehicle_that_has_arrived_is_pictured_upright_and_without_the_hall()
    {
        string file = Path.Combine(data, "files", "Local", "Images", "1_listTruckAvatar.png");
        using var game = new RunningGame(data);
        game.Do("speed 20");
        game.Arrive();
        for (int second = 0; second < 600 && !File.Exists(file); second++)
            game.Do("wait 1");
        game.Do("expect errors 0");

        using var picture = SKBitmap.Decode(file);
        // Counts the opaque pixels of one row, from 0 at the top to 1 at the bottom: with a height
        // of 100, .25 gives 24.75, row 24.
        int Solid(float down) =>
            Enumerable.Range(0, picture.Width).Count(x => picture.GetPixel(x, (int)(down * (picture.Height - 1))).Alpha == 255);
        Assert.Equal((0, 0), (Solid(0), Solid(1)));
        Assert.InRange(Solid(.25f), 1, picture.Width / 2); // the roof
        Assert.InRange(Solid(.75f), picture.Width / 2, picture.Width * 9 / 10); // from bumper to mud flap
    }
}
