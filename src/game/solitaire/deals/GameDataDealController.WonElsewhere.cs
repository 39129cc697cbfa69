namespace Zanth;

/// <summary>This part lets a deal go whose level the player has won on another computer.</summary>
partial class GameDataDealController
{
    bool IsUntouched => PushMapDataQuery.instance.GetLimitedMoveCount() == 0 && !PushMapDataQuery.instance.IsTaskDone();

    /// <summary>
    /// The next level is dealt, at the table at once, and elsewhere when the player comes back there. A deal that he has begun to play at the table
    /// goes on.
    /// </summary>
    /// <param name="levelsBefore">How many levels were won when it was dealt.</param>
    internal void LetGoOfWonLevel(int levelsBefore)
    {
        bool isAtTable = PlayerPlace.Now == ProcedureState.GameEnter && Game.GetIsSolitaireGame();
        if (Game.gameMode != GameMode.PushMap || !Game.CanResume || levelsBefore == Journey.pushMapUserData.completeLevel)
            return;
        if (isAtTable && !IsUntouched)
            return;
        Game.SetDealAside(levelsBefore); // Otherwise it would count as lost.
        if (UIKit.IsOpen(UICfg.MainPanel))
            AskDeal(DealType.NewDeal, GameMode.PushMap, DealEntrance.HallPlay_NewDeal);
    }
}

sealed class WonElsewherePlugin : IStartsWithTheGame, ICanRegisterEvent
{
    public void StartWithTheGame() =>
        this.RegisterEvent<CloudCopyAppliedEvent>(static e => GameDataDealController.instance.LetGoOfWonLevel(e.Before.Level));
}
