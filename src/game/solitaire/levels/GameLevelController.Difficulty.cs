namespace Zanth;

// The difficulty adapts to the player's results. Now and then a very hard deal is inserted, sometimes followed by a very easy one.

partial class GameLevelController
{
    const int LongAbsenceDays = 6,
        QuickWinSeconds = 150;

    /// <summary>The change of the pass difficulty at the last deal.</summary>
    int mPassDifficultyDelta;

    static DynamicParamFunc Params => DynamicParamFunc.instance;

    public bool CanActiveDynamicLevel() => Params.HaveMatchParamData();

    bool IsPastFirstDeals => Levels.newDealCount.Value > Params.StartEnterDynamicLevelDealCount();

    /// <summary>Computes the difficulty of the next deal. The deal count already includes that deal.</summary>
    public void RefreshDifficultyValue(DealType dealType)
    {
        if (dealType == DealType.Replay || !CanActiveDynamicLevel())
            return;
        int count = Levels.newDealCount.Value,
            before = Levels.passRatioDifficultyValue.Value;
        if (Levels.lastInsertSuperHardNewDealCount.Value == 0)
            Levels.lastInsertSuperHardNewDealCount.Value = Params.GetActiveSuperHardLevel();
        if (IsPastFirstDeals)
        {
            int pass = Params.GetPassLevelDifficultyValue(count, Levels.difficultyDealDatas, before) + SpecialDealOffset(count);
            int combo = Params.GetComboLevelDifficultyValue(count, Levels.difficultyDealDatas, Levels.comboCountDifficultyValue.Value);
            Levels.passRatioDifficultyValue.Value = Math.Clamp(pass, 1, 10);
            Levels.comboCountDifficultyValue.Value = Math.Clamp(combo, 0, 4);
        }
        CheckProtectReduceDifficultyValue();
        mPassDifficultyDelta = Levels.passRatioDifficultyValue.Value - before;
        Log.Info($"DynamicLevel：{count}: {Levels.DifficultyText}");
    }

    /// <summary>Returns the difficulty offset of an inserted very hard or very easy deal, or 0 for an ordinary deal.</summary>
    int SpecialDealOffset(int count)
    {
        if (!Params.CanActiveSuperHardLevel(count))
            return 0;
        int last = Levels.lastInsertSuperHardNewDealCount.Value;
        if (Params.NeedInsertSuperHardLevel(count - last))
        {
            Levels.lastInsertSuperHardNewDealCount.Value = count;
            Levels.isSpecialLevel.Value = true;
            return Params.GetSuperHardLevelDifficultyAddValue();
        }
        if (count - last != 1 || last == Params.GetActiveSuperHardLevel() || !Params.CheckInsertSuperSimpleLevel())
            return 0;
        Levels.isSpecialLevel.Value = true;
        return Params.GetSuperSimpleLevelDifficultyReduceValue();
    }

    /// <summary>Lowers the difficulty of a day's first deal, and further after a week's absence.</summary>
    public void CheckProtectReduceDifficultyValue()
    {
        var days = this.GetModel<StatisticModel>();
        if (days.todayNewDealCount.Value != 0)
            return;
        bool wasAway = days.noLoginDays > LongAbsenceDays;
        Levels.comboCountDifficultyValue.Value = 0;
        Levels.passRatioDifficultyValue.Value = Math.Clamp(
            Levels.passRatioDifficultyValue.Value + (wasAway ? Params.GetSevenReturnReturnDelta() : Params.GetNewDayFirstDealDelta()),
            1,
            10
        );
        Log.Info($"DynamicLevel：{(wasAway ? "七日" : "当日")}: {Levels.DifficultyText}");
    }

    // ---- after each game ----

    /// <summary>Sets the starting difficulty from the result of the last fixed deal.</summary>
    /// <param name="completeTime">The game's duration in seconds.</param>
    public void CheckSetDefaultDifficultyValue(int completeTime, bool isWin)
    {
        if (CanActiveDynamicLevel() && Params.NeedSetDefaultDifficultyValue(Levels.newDealCount.Value))
            Levels.passRatioDifficultyValue.Value = isWin ? Params.GetDefaultDynamicDifficultyValue(completeTime).pass : 1;
    }

    /// <summary>Adds a game to the difficulty history. Inserted very hard and very easy deals are left out.</summary>
    public void RecordDifficultyDealData(bool isWin, int maxCombo, string levelid)
    {
        if (!CanActiveDynamicLevel() || Levels.isSpecialLevel.Value || !IsPastFirstDeals)
            return;
        Levels.RecordGame(
            new()
            {
                levelid = levelid,
                isWin = isWin,
                maxCombo = maxCombo,
                passRatioDifficultyValue = Levels.passRatioDifficultyValue.Value,
                comboCountDifficultyValue = Levels.comboCountDifficultyValue.Value,
            }
        );
    }

    public void CheckAddWinLess150SCount()
    {
        if (Game.mGameCardsData.isVictory && Game.gameDurationTime < QuickWinSeconds)
            Levels.winLess150sCount.Value++;
    }
}
