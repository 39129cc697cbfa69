/*
 * Rates a move by comparing its card count with the piles as they lie before it, so the
 * useful-move and combo checks need to run before the cards shift. The running combo lives in
 * Game.LevelCurCombo; a reset, which the wand and OnLevelEnd also cause, files it in the deal's
 * counts. MoveCards calls the praise and hint checks after the move, and the hint's answer decides
 * whether that move may arm the next clever pair.
 */
namespace Zanth;

// This part rates the player's moves: useful moves and combos.

partial class GameDataController
{
    readonly CleverMoves cleverMoves = new();

    // ---- useful moves, checked before the move is made ----

    public void CheckAddUserEffectMoveCount(MoveCardsData move)
    {
        var from = move.fromPile;
        var to = move.targetPile;
        bool helps =
            Cards[to].GetUpCount() > 0 && move.moveCount == Cards[from].GetTotalCount()
            || IsMoveCardCanOpenNewCard(from, move.moveCount)
            || from == PilesType.Waste && to.IsTable()
            || from.IsTable() && to.IsFoundation();
        if (helps)
        {
            Counts.efficientOperation++;
            Game.isFlopOnce.Value = false;
            ResetFlipCountCommand();
        }
        Game.SaveSingleLevelStatisticData();
    }

    public bool IsMoveCardCanOpenNewCard(PilesType fromPile, int count) => fromPile.IsTable() && Uncovers(Cards[fromPile], count);

    /// <summary>
    /// With four cards face down and two face up, moving two uncovers a card, while moving one does
    /// not.
    /// </summary>
    static bool Uncovers(PileCardData from, int count) => from.GetDownCount() > 0 && count == from.GetUpCount();

    // ---- combos ----

    /// <summary>Extends or resets the combo for a move. Call it before the move is made.</summary>
    public void CheckMoveCardsComboCommand(PilesType from, PilesType to, int count)
    {
        // Judged apart from the useful moves: here a foundation move counts from the waste too.
        // The last case adds only piles without face-down cards, so a king's run shifted from a
        // bare column to an empty one resets the combo.
        bool goesOn =
            to.IsFoundation() && !from.IsFoundation()
            || from == PilesType.Waste && to.IsTable()
            || Uncovers(Cards[from], count)
            || Cards[to].GetUpCount() > 0 && count == Cards[from].GetUpCount();
        if (goesOn)
            AddLevelComboCommand();
        else
            ResetLevelComboCommand();
    }

    public void AddLevelComboCommand()
    {
        int combo = ++Game.LevelCurCombo.Value;
        Game.LevelMaxCombo.Value = Math.Max(Game.LevelMaxCombo.Value, combo);
        // Tested for equality, so a combo that grows to 7 adds one to each tally, not one per
        // further move.
        if (combo == 3)
            Counts.ComboThreeTimes++;
        else if (combo == 6)
            Counts.ComboSixTimes++;
        Game.SaveSingleLevelStatisticData();
        Log.Info($"Combo: {combo}");
    }

    public void ResetLevelComboCommand()
    {
        int combo = Game.LevelCurCombo.Value;
        // The first combo to end is kept even when it is 0 or 1; the list below takes only those
        // from 2 up.
        if (!Counts.IsRecordFirstClickComboCnt)
        {
            Counts.IsRecordFirstClickComboCnt = true;
            Counts.FirstComboTimes = combo;
        }
        if (combo > 1)
            Counts.continuousCombArr.Add(combo);
        Game.LevelCurCombo.Value = 0;
        Log.Info("Combo: 0");
    }

    // ---- praise ----

    public void CheckMoveCardFeedBack(PilesType from, PilesType to) => cleverMoves.Check(from, to);

    public bool CheckIfFollowHint(PilesType fromPile, PilesType targetPile, int moveCount)
    {
        bool follows =
            Game.lastHintData?.Exists(hint =>
                hint.fromPileType == fromPile && hint.targetPileType == targetPile && hint.hintCardCount == moveCount
            ) == true;
        // A hint serves one comparison: the next move uses it up, whether it follows the hint or
        // not.
        Game.lastHintData = null;
        return follows;
    }
}
