/*
 * Checks that the pictures offered for a refit step show the colours that the vehicle itself would
 * have. Each test runs a game until the hall is back, shows a step's option in a tile and then
 * reads the expected colour from the vehicle's own materials. CountOf looks for that colour among
 * the pixels of the tile's picture, and the thresholds ask for an area large enough not to be
 * chance.
 */
using SkiaSharp;
using static Pelvane.Tests.HallGame;

namespace Pelvane.Tests;

public sealed class OptionPictureTests
{
    const int Badge = 15;
    const string Door = "4";

    [Theory]
    [InlineData(1, 9)]
    [InlineData(2, 10)] // A later step paints this vehicle's badges.
    public void Badges_are_offered_in_the_colours_that_they_will_have(int truckId, int paintStep)
    {
        using var game = new HallGame(() => Work(truckId, stepsLeft: 1));
        game.RunUntilHallIsBack();
        var vehicle = Hall.CurTruck!;
        // Two paints are tried in turn, so a picture with a fixed colour could match at most one
        // of them.
        foreach (int paint in (int[])[1, 2])
        {
            vehicle.CheckMoveCameraRefreshViewByParam(paintStep, paint);
            var tile = Engine.Assets.Load<SceneObject>("common/UI/prefab/truck/refit/option_picture")!.Instantiate().Get<OptionPicture>()!;
            tile.Show(new(truckId, Badge), 0);

            var door = vehicle.Parts.Find(Door)!.GetAllInChildren<MeshRenderer>().Select(static part => part.Materials[0]);
            var badge = door.First(static look => look.Has(Look.Sign));
            var picture = tile.picture.Sprite!.Texture.Pixels!;
            Assert.Equal(vehicle.BodyColour, tile.bodywork.Color);
            // The number is drawn in the material's paint and the ground around it in the sign's
            // ink.
            Assert.True(CountOf(badge.Get<Vector4>(Look.Colour).AsVector3(), picture) > 500, "the number has another colour");
            Assert.True(CountOf(badge.Get<Vector3>(Look.SignInk), picture) > 2000, "the ground has another colour");
        }
    }

    [Theory, InlineData(1, 14, 3), InlineData(2, 13, 0)]
    public void Side_paints_are_offered_with_the_line_that_they_will_have(int truckId, int stepId, int option)
    {
        using var game = new HallGame(() => Work(truckId, stepsLeft: 1));
        game.RunUntilHallIsBack();
        var tile = Engine.Assets.Load<SceneObject>("common/UI/prefab/truck/refit/option_picture")!.Instantiate().Get<OptionPicture>()!;
        var step = new RefitStep(truckId, stepId);
        tile.Show(step, option);
        // Parts that this vehicle lacks are skipped. The line's ink is taken from the first
        // material that has one.
        var painted = step.Config.relateModel.SelectMany(static id =>
            Hall.CurTruck!.Parts.Find(id)?.GetAllInChildren<MeshRenderer>() ?? []
        );
        var line = painted.Select(static part => part.Materials[0]).First(static look => look.Has(Look.LineInk)).Get<Vector3>(Look.LineInk);
        Assert.True(CountOf(line, tile.picture.Sprite!.Texture.Pixels!) > 300, "the line has another colour");
    }

    /// <summary>Counts the pixels that show a material's linear colour.</summary>
    static int CountOf(Vector3 linear, SKBitmap picture)
    {
        return picture.Pixels.Count(pixel =>
            pixel.Alpha == 255 && IsNear(pixel.Red, linear.X) && IsNear(pixel.Green, linear.Y) && IsNear(pixel.Blue, linear.Z)
        );

        // Materials hold linear values and pictures gamma-encoded bytes. A linear .5 becomes 255 *
        // .5^(1 / 2.2), about 186, so bytes from 184 to 189 match.
        static bool IsNear(byte shown, float channel) => MathF.Abs(shown - 255 * MathF.Pow(channel, 1 / 2.2f)) < 3;
    }
}
