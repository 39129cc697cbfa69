/*
 * Checks the pictures of trucks that the race panels show: whether the wheels stand where the
 * track is drawn, and whether an outdated picture is taken again. The first test measures through
 * the cameras that the game itself would use, and the second restarts the game to see what has
 * been stored.
 */
using Race;
using static Pelvane.Tests.HallGame;

namespace Pelvane.Tests;

public sealed class RacePictureTests
{
    /// <summary>The panels draw the track for wheels at about this share of a picture's height.</summary>
    const float Track = .15f,
        Tolerance = .02f;

    [Theory, InlineData(1), InlineData(2), InlineData(4), InlineData(6)]
    public void Low_and_high_trucks_stand_on_the_same_piece_of_track(int truckId)
    {
        using var game = new HallGame(() => Own(truckId));
        game.RunUntilHallIsBack();
        var truck = Hall.CurTruck!;
        var racing = truck.raceComponent;
        racing.Init();
        foreach (
            var place in (Transform[])
                [
                    racing.raceSignUpPanelRenderTextureCameraNode,
                    racing.playerRenderTextureCameraNode,
                    racing.opponentRenderTextureCameraNode,
                ]
        )
        {
            var camera = RaceTruckPictures.CreateCamera(place);
            camera.Target = new(512, 512);
            // The lowest point of the truck may lie between .13 and .17 of the picture's height
            // for each of the three cameras.
            Assert.InRange(LowestPoint(truck, camera), Track - Tolerance, Track + Tolerance);
        }
    }

    [Fact]
    public void A_picture_that_an_older_version_has_taken_is_taken_anew_once()
    {
        using var game = new HallGame(static () => Own(1));
        // This record lists no truck and has no other field, which must make the picture count as
        // outdated after the restart.
        GameStorageTool.SaveJson(DataKeyConst.TruckRaceSignUpPanelRefittedTruckRecord, new { refittedTrucks = Array.Empty<int>() });
        game.Run(1);
        game.Kill();
        var trucks = RunningGame.Model<TruckModel>();
        Assert.True(trucks.RaceSignUpPanelNeedUpdateTruckTexture(1));
        trucks.RemoveRaceSignUpPanelRefittedTruckRecord(1);
        // The second restart shows that the new record has been stored and does not merely live in
        // memory. The model is fetched anew, since the game has started again in between.
        game.Run(1);
        game.Kill();
        Assert.False(RunningGame.Model<TruckModel>().RaceSignUpPanelNeedUpdateTruckTexture(1));
    }
}
