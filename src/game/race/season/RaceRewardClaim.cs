namespace Race;

/// <summary>
/// Claims a season's reward. The claim is stored before the request leaves and cleared together with the grant, so one whose response was
/// lost is repeated, and the reward arrives exactly once.
/// </summary>
static class RaceRewardClaim
{
    public static bool IsInterrupted => PendingSeason != 0;

    /// <summary>Earlier versions stored the season here, under a key for each account.</summary>
    static string OldKey => $"{DataKeyConst.PendingSeasonRewardPrefix}{WebManager.UserId}";

    /// <summary>The season whose claim waits for its answer, or 0.</summary>
    static int PendingSeason =>
        GameStorageTool.LoadInt(OldKey, 0) is not 0 and var season
            ? season
            : PendingClaims
                .Load(RaceServer.ClaimRewardPath)
                .Keys.Select(static text => int.TryParse(text, out int id) ? id : 0)
                .FirstOrDefault();

    static RaceModel Model => GameArchitecture.Interface.GetModel<RaceModel>();

    /// <summary>Forgets a claim that has had its final answer, and the reward that was announced.</summary>
    static void Settle(int season, string claimId, RaceBaseInfo.LastRaceData? announced)
    {
        announced?.reward = null;
        Model.NoteClaimedReward(season);
        GameStorageTool.SaveInt(OldKey, 0);
        PendingClaims.Remove(RaceServer.ClaimRewardPath, $"{season}", claimId);
    }

    /// <summary>Finishes an interrupted claim, then claims the reward that the season response announces.</summary>
    /// <param name="button">The icons fly from here.</param>
    public static IEnumerator Run(RaceBaseInfo info, Component button)
    {
        // While the player read the result, the claim of an earlier visit to the hall may have been answered.
        Model.DropClaimedReward(info);
        var last = info.lastracing is { reward: not null } announced ? announced : null;
        if (IsInterrupted && PendingSeason != last?.season)
        {
            yield return Claim(PendingSeason, null, button);
            if (IsInterrupted)
                yield break;
        }
        if (last != null)
            yield return Claim(last.season, last, button);
    }

    public static List<AwardPropInfo> AwardsOf(RaceClaimRewardData granted) =>
        [.. granted.data.Select(static award => new AwardPropInfo((GamePropId)award.id, award.num))];

    /// <param name="announced">The grant is the list announced here. An interrupted claim has none, and takes the response's list.</param>
    static IEnumerator Claim(int season, RaceBaseInfo.LastRaceData? announced, Component button)
    {
        string claimId = PendingClaims.Remember(RaceServer.ClaimRewardPath, $"{season}");
        var block = UIRoot.Instance.BlockClicks(button);
        var call = RaceServer.ClaimReward(season, claimId);
        yield return RaceServer.WhileWaitPanelShows(call);
        UIKit.ClosePanel(UICfg.RaceSeasonEndPanel);
        block.Release();

        var result = call.Result;
        if (result is not { code: WebResultCode.Success, data: { } granted })
        {
            if (result.code == WebResultCode.RaceSeasonRewardClaimed)
                Settle(season, claimId, announced);
            ErrorCodeHandleManager.Instance.HandleRaceError(result.code, result.reason);
            yield break;
        }
        List<AwardPropInfo> awards =
        [
            .. announced?.reward?.Select(static reward => new AwardPropInfo((GamePropId)reward.id, reward.num)) ?? AwardsOf(granted),
        ];
        Settle(season, claimId, announced);
        if (!GrantedClaims.TryAdd(claimId))
            yield break; // The reward came with another computer's copy of the progress.
        GamePropController.instance.PropListChangeCommand(awards, PropSource.raceSeasonWin, isWithEvent: false);

        foreach (var (id, _) in awards)
            FlyPropItemController.InstanceZanth.FlyProp(id, button.Transform.Position, isTimeProp: id == GamePropId.NoAds);
        // The sign-up opens next, and would cover the counters. A flight blocks the screen until it has landed.
        yield return Wait.For(static () => UIRoot.Instance.GetCurBlockClickCount() == 0);
    }
}
