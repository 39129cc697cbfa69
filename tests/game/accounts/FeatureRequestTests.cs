/*
 * Checks that a feature request saves progress beforehand when the server lacks some, and that its
 * failures and waiting mask reach a proper end. The tests start a request on a simulated
 * FeatureGame and advance frames, with RunToEnd or RunUntil, until its operation is done or its
 * message has gone out. The simulated network is told in advance to refuse, drop or hold a
 * response, and afterwards tells which messages were sent and in which frame.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class FeatureRequestTests
{
    const string Save = "/v2/data/asynccloud",
        Route = "/v2/client/getlittlebee";

    sealed class Request(Action? onReply = null) : FeatureRequest("Request", Route)
    {
        protected override bool IsSaveFromUser => false;

        protected override void OnReply(string text, RequestOp<object?> op)
        {
            // Runs before the outcome is checked, so an exception thrown by the callback ends up
            // as the operation's Error.
            onReply?.Invoke();
            CheckOutcome(op);
        }
    }

    static RequestOp<object?> RunToEnd(FeatureGame game, IRequest request)
    {
        var op = request.Run(SynchroniesController.Instance);
        game.RunUntil(() => op.IsDone);
        return op;
    }

    [Fact]
    public void A_request_saves_first_only_when_the_server_lacks_something()
    {
        using var game = new FeatureGame();
        game.Run(2); // The first login saves too.
        Assert.Contains("dailycount", (string)RunToEnd(game, new Request()).Result!);
        // Counted after the first request, so its own save is part of the baseline that the second
        // request must leave unchanged.
        int saves = game.Network.Sent(Save).Count;
        Assert.True(game.Network.Sent(Save)[^1].Frame < game.Network.Sent(Route)[^1].Frame);

        Assert.Null(RunToEnd(game, new Request()).Error);
        Assert.Equal(saves, game.Network.Sent(Save).Count);

        GamePropController.instance.SetPropCountCommand(GamePropId.Gem, 77);
        Assert.Null(RunToEnd(game, new Request()).Error);
        Assert.Equal(77, CloudCopy.Parse(game.Network.Sent(Save)[^1].Fields["clientdata"]!).Data.Gem);
    }

    [Fact]
    public void A_failed_save_fails_the_request_unsent_and_every_failure_releases_the_caller()
    {
        using var game = new FeatureGame();
        GamePropController.instance.SetPropCountCommand(GamePropId.Gem, 77);
        game.Network.Refuse(Save, WebResultCode.ServerErrorInternal);
        int raceRequests = game.Network.Sent("/v2/racing/racinghall").Count;
        List<string> texts = [];
        var race = RunToEnd(game, new RaceRequest { callBack = (_, text) => texts.Add(text) });
        Assert.Equal("SynchroniesDataRequest failed", race.Error?.Message);
        Assert.Equal([""], texts);
        Assert.Equal(raceRequests, game.Network.Sent("/v2/racing/racinghall").Count);

        game.Network.DropResponse(Route);
        // The message names the request that broke: above it was the save, here it is the request
        // itself.
        Assert.Equal("Request failed", RunToEnd(game, new Request()).Error?.Message);
        Assert.IsType<TimeoutException>(RunToEnd(game, new Request(static () => throw new TimeoutException())).Error);
    }

    [Fact]
    public void The_claim_mask_stays_until_the_request_ends_even_when_its_runner_is_destroyed()
    {
        using var game = new FeatureGame();
        var runner = new SceneObject("runner").Add<CanvasGroup>();
        // With the response held back, the request is still in flight when its runner is
        // destroyed.
        game.Network.HoldResponse(Route);
        var op = new Request().RunForPlayer(runner);
        game.RunUntilRequest(Route);
        Assert.True(Shows("CommonNetWaitPanel"));

        runner.Object.Destroy();
        game.RunUntil(() => op.IsDone);
        Assert.IsType<OperationCanceledException>(op.Error);
        Assert.False(RewardClaimMaskHelper.IsActive);
    }

    [Fact]
    public void A_claim_does_not_keep_the_player_waiting_for_what_the_game_has_asked_meanwhile()
    {
        using var game = new FeatureGame();
        game.Network.HoldResponse(Route);
        RewardClaimMaskHelper.Begin();
        var op = new Request().Run(new SceneObject("runner").Add<CanvasGroup>());
        // The claim ends while the request is still under way. That op is not done proves the
        // response was still pending when no wait panel showed.
        RewardClaimMaskHelper.End();
        game.RunUntilRequest(Route);
        Assert.False(Shows("CommonNetWaitPanel") || op.IsDone);
    }
}
