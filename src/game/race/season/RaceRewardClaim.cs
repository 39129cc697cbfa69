namespace Race;

/// <summary>
/// Claims a season's reward. The season's id is stored before the request leaves and cleared together with the grant, so a claim whose
/// response was lost is repeated, and the reward arrives exactly once.
/// </summary>
static class RaceRewardClaim
{
    const float FlightSeconds = .5f;

    public static bool IsInterrupted => PendingSeason != 0;

    /// <summary>Each account that plays on this machine has its own key.</summary>
    static string PendingKey => $"{DataKeyConst.PendingSeasonRewardPrefix}{GameArchitecture.Interface.GetModel<UserModel>().Userid.Value}";

    static int PendingSeason
    {
        get => GameStorageTool.LoadInt(PendingKey, 0);
        set
        {
            GameStorageTool.SaveInt(PendingKey, value);
            Engine.Preferences.Flush();
        }
    }

    /// <summary>Finishes an interrupted claim, then claims the reward that the season response announces.</summary>
    /// <param name="button">The icons fly from here.</param>
    public static IEnumerator Run(RaceBaseInfo info, Component button)
    {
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

    /// <param name="announced">The grant is the list announced here. An interrupted claim has none, and takes the response's list.</param>
    static IEnumerator Claim(int season, RaceBaseInfo.LastRaceData? announced, Component button)
    {
        PendingSeason = season;
        var block = UIRoot.Instance.BlockClicks(button);
        var call = RaceServer.ClaimReward(season);
        yield return RaceServer.WhileWaitPanelShows(call);
        UIKit.ClosePanel(UICfg.RaceSeasonEndPanel);
        block.Release();

        var result = call.Result;
        if (result is not { code: WebResultCode.Success, data: { } granted })
        {
            if (result.code == WebResultCode.RaceSeasonRewardClaimed)
                PendingSeason = 0;
            ErrorCodeHandleManager.Instance.HandleRaceError(result.code, result.reason);
            yield break;
        }
        List<AwardPropInfo> awards =
        [
            .. announced?.reward?.Select(static reward => new AwardPropInfo((GamePropId)reward.id, reward.num))
                ?? granted.data.Select(static award => new AwardPropInfo((GamePropId)award.id, award.num)),
        ];
        GamePropController.instance.PropListChangeCommand(awards, PropSource.raceSeasonWin, isWithEvent: false);
        PendingSeason = 0;
        announced?.reward = null;

        block = UIRoot.Instance.BlockClicks(button);
        foreach (var (id, _) in awards)
            FlyPropItemController.InstanceZanth.FlyProp(id, button.Transform.Position, isTimeProp: id == GamePropId.NoAds);
        yield return Wait.Seconds(FlightSeconds);
        block.Release();
    }
}
