namespace Race;

// This part builds a race's result, and keeps the player's best figures of the season.
public sealed partial class RaceSimulator
{
    /// <summary>Builds both sides of the result, and updates the local records.</summary>
    public RaceResultData GetRaceResultData()
    {
        var model = this.GetModel<RaceModel>();
        var data = new RaceResultData
        {
            playerData = new()
            {
                player = true,
                userData = RankUserData.OfPlayer(),
                result = mPlayerCarController.Result,
            },
            opponentData = new()
            {
                userData = RankUserData.Of(mRaceHallManager.OpponentDetailData ?? new()),
                result = mOpponentCarController.Result,
            },
        };
        data.playerData.userData.IsGuiding = mRaceHallManager.IsGuiding;
        data.opponentData.userData.IsGuiding = mRaceHallManager.IsGuiding;

        int truckId = mRaceHallManager.TruckId;
        // On another computer, the server only knows the season's best time.
        model.data.records.TryAdd(truckId, new() { time = RaceFunc.IntToFloat(model.PlayerRaceData?.speedscore ?? 0) });
        if (ComparePlayerData(model.data.records[truckId], data.playerData.result.record, data.playerData))
            model.Save();
        return data;
    }

    /// <summary>Writes the better figures into the past record and flags them in the result. The tutorial race sets no record.</summary>
    /// <returns>Whether the past record has changed.</returns>
    public static bool ComparePlayerData(RaceRecord pastRecord, RaceRecord nowRecord, RaceUserResultData resultData)
    {
        if (resultData.userData.IsGuiding)
            return false;
        resultData.bestTrapSpeed = nowRecord.trapSpeed > pastRecord.trapSpeed;
        pastRecord.trapSpeed = MathF.Max(pastRecord.trapSpeed, nowRecord.trapSpeed);
        resultData.bestTime = TakeIfFaster(ref pastRecord.time, nowRecord.time);
        resultData.bestTime60Kmh = TakeIfFaster(ref pastRecord.time60Kmh, nowRecord.time60Kmh);
        resultData.bestTime100Kmh = TakeIfFaster(ref pastRecord.time100Kmh, nowRecord.time100Kmh);
        return resultData.bestTrapSpeed || resultData.bestTime || resultData.bestTime60Kmh || resultData.bestTime100Kmh;
    }

    /// <summary>A time of 0 means that the mark was not reached, and must not replace a record.</summary>
    static bool TakeIfFaster(ref float past, float now)
    {
        bool isFaster = now > 0 && (past <= 0 || now < past);
        if (isFaster)
            past = now;
        return isFaster;
    }
}
