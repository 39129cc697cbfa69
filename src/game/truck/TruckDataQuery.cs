namespace Zanth;

/// <summary>Questions about the player's trucks, and what they make of a won deal.</summary>
public sealed class TruckDataQuery : ICanGetModel
{
    static readonly PerRun<TruckDataQuery> made = new(static () => new());
    public static TruckDataQuery instance => made.Value;

    TruckDataQuery() { }

    // ---- what a won deal pays ----

    /// <summary>In wrenches.</summary>
    public int GetCurCompleteLevelGetWrenchCount() => Multiplied(GlobalFunc.instance.GetWinWrench());

    /// <summary>The same after an advert.</summary>
    public int GetCurCompleteLevelRewardAdGetWrenchCount()
    {
        int win = GlobalFunc.instance.GetWinWrench();
        float gain = WrenchParamFunc.instance.GetWrenchGainRatio(GetUnlockTruckCount(), GamePropQuery.instance.GetGamePropCountQuery(Common.GamePropId.WrenchToken));
        return win == 0 ? 0 : Multiplied((int)MathF.Ceiling(gain * win / 5) * 5 * (GlobalFunc.instance.GetWinRvWrench() / win));
    }

    int Multiplied(int wrenches) => this.GetModel<GameModel>().WrenchRewardMulti.Value is > 0 and var multi ? (int)MathF.Floor(multi * wrenches) : wrenches;

    // ---- trucks ----

    /// <summary>Trucks that the player has begun: there are none yet.</summary>
    public int GetUnlockTruckCount() => 0;
    /// <summary>Trucks that are finished.</summary>
    public int GetCompleteTruckCount() => 0;

    /// <summary>The hall has something for the player: a further truck, a download, or a refit that the wrenches pay for.</summary>
    public bool IsHallWaiting() => false;
    /// <summary>The last truck is finished, too.</summary>
    public bool IsEveryTruckFinished() => false;

    /// <summary>What an everyday thing costs a player with so many trucks, in full fives of wrenches.</summary>
    public int GetCurCommonCostRatioWrenchCount(int baseCount) => (int)MathF.Ceiling(WrenchParamFunc.instance.GetWrenchCommonCostRatio(GetUnlockTruckCount()) * baseCount / 5) * 5;
}
