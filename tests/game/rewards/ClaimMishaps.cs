/*
 * Plays one claim of wrenches through a chosen mishap and proves that they are granted exactly
 * once. AssertGrantedOnce first prepares the fake network for the mishap, then taps the button,
 * acts out what the player or the system does next, and waits for the wrenches. Finally it kills
 * the game, comes back through the hall, and checks that the count is exact and no further claim
 * is sent.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>What can happen between a tap on a claim button and the grant.</summary>
public enum ClaimMishap
{
    None,
    PanelClosed,
    ResponseLostAndTappedAgain,
    ResponseLostAndLeft,
    ResponseLostAndRepeatedBehindTheMessage,
    ResponseWithoutReward,
    KilledBeforeTheServerActs,
    KilledBeforeTheResponse,
    KilledAfterTheGrant,
}

public static class ClaimMishaps
{
    /// <summary>Taps a claim button under a mishap, and checks that the wrenches arrive once, also across another start.</summary>
    /// <param name="panels">The panels that are open over the hall.</param>
    /// <param name="entry">The hall's button that leads back to the feature.</param>
    internal static void AssertGrantedOnce(
        this FeatureGame game,
        ClaimMishap mishap,
        string button,
        string path,
        int wrenches,
        string entry,
        params string[] panels
    )
    {
        // Read before the tap, since the grant may come at any time after it.
        int expected = GamePropQuery.instance.Wrenches + wrenches;
        // The network must be prepared before the tap sends the request. The three lost responses
        // are recognised by the start of their names, so renaming one of those members would
        // change what is tested.
        if ($"{mishap}".StartsWith("ResponseLost"))
            game.Network.DropResponse(path);
        else if (mishap == ClaimMishap.ResponseWithoutReward)
            game.Network.Respond(path, """{"code":0,"data":{}}""");
        else if (mishap is ClaimMishap.PanelClosed or ClaimMishap.KilledBeforeTheResponse)
            game.Network.HoldResponse(path);
        else if (mishap == ClaimMishap.KilledBeforeTheServerActs)
            game.Network.HoldRequest(path);
        game.Tap(button);
        game.Run(.5f);

        switch (mishap)
        {
            case ClaimMishap.None:
                Assert.True(Shows("CommonGainRewardPanel"));
                break;
            case ClaimMishap.PanelClosed:
                // The response is still held back here, so it arrives when the panel that asked
                // for it is gone.
                Array.ForEach(panels, static panel => UIKit.ClosePanel(panel));
                game.Run(.5f);
                game.Network.Release();
                break;
            // In both cases the first tap ends in the network message, and the second tap must
            // bring the reward.
            case ClaimMishap.ResponseLostAndTappedAgain or ClaimMishap.ResponseWithoutReward:
                game.Tap("CommonNoNetWorkPanel/close");
                game.Tap(button);
                game.RunUntilShown("CommonGainRewardPanel");
                break;
            case ClaimMishap.ResponseLostAndLeft:
                game.Tap("CommonNoNetWorkPanel/close");
                Array.ForEach(panels, static panel => UIKit.ClosePanel(panel));
                game.Tap(entry);
                break;
            case ClaimMishap.ResponseLostAndRepeatedBehindTheMessage:
                game.RunUntilShown("CommonNoNetWorkPanel");
                // The synchronisation repeats the claim without a tap, and the message must then
                // go away by itself.
                SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.Loading);
                game.RunUntilShown("CommonGainRewardPanel");
                game.RunUntilGone("CommonNoNetWorkPanel");
                break;
            // The three kills. They differ in what the network held back before; after the grant,
            // nothing was held.
            default:
                game.Kill();
                break;
        }
        // Waits for "at least", so a double grant does not hang here but fails at the exact
        // comparison below.
        game.RunUntil(() => GamePropQuery.instance.Wrenches >= expected);
        game.Run(1);
        // Counted before the second start, so that a claim repeated after it would show as a
        // difference.
        int claims = game.Network.Sent(path).Count;
        game.Kill();
        game.Tap(entry);
        game.Run(1);
        Assert.Equal(expected, GamePropQuery.instance.GetGamePropCountQuery(GamePropId.WrenchToken));
        Assert.Equal(claims, game.Network.Sent(path).Count);
        game.AssertAllIsWell();
    }

    /// <summary>
    /// Taken from the enum, so a new mishap joins the theories that use this list.
    /// </summary>
    public static TheoryData<ClaimMishap> All => [.. Enum.GetValues<ClaimMishap>()];
}
