/*
 * GetRaceRenderTexture starts a routine that drops the previous portraits, then takes the player's
 * and after it the opponent's, each through a camera made for that one shot. RaceResultItem reads
 * the finished textures from here, and they last until Release or the next call frees them.
 */
namespace Race;

/// <summary>Takes a portrait of both trucks at the start of a race, for the result panels.</summary>
public sealed class RaceRenderTextureManager : MonoSingleton<RaceRenderTextureManager>
{
    /// <summary>The portraits are null outside a race, and when the game runs without a window.</summary>
    [Runtime]
    public Texture? playerTruckTexture { get; private set; }

    [Runtime]
    public Texture? opponentTruckTexture { get; private set; }

    public Routine GetRaceRenderTexture(TruckRaceComponent playerTruckRaceComponent, TruckRaceComponent opponentTruckRaceComponent) =>
        StartRoutine(TakeBoth(playerTruckRaceComponent, opponentTruckRaceComponent));

    IEnumerator TakeBoth(TruckRaceComponent player, TruckRaceComponent opponent)
    {
        Release();
        // The opponent's truck can vanish while this portrait is being taken, so whether it is
        // alive is checked only afterwards.
        yield return Take(player, player.playerRenderTextureCameraNode, picture => playerTruckTexture = picture);
        if (opponent.IsAlive())
            yield return Take(
                opponent,
                opponent.opponentRenderTextureCameraNode,
                picture => opponentTruckTexture = picture,
                isLitFromOtherSide: true
            );
    }

    static IEnumerator Take(TruckRaceComponent truck, Transform anchor, Action<Texture?> done, bool isLitFromOtherSide = false)
    {
        var camera = RaceTruckPictures.CreateCamera(anchor);
        yield return truck.GetRenderTexture(RaceTruckPictures.CreateTarget(), camera, done, isLitFromOtherSide);
        // The camera may have been destroyed during the wait.
        if (camera.IsAlive())
            camera.Object.Destroy();
    }

    public void Release()
    {
        // Clearing the references makes a second call harmless, and keeps later panels from
        // showing a released texture.
        playerTruckTexture?.Release();
        opponentTruckTexture?.Release();
        playerTruckTexture = null;
        opponentTruckTexture = null;
    }
}
