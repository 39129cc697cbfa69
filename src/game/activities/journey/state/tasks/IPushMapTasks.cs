namespace Zanth.Common;

/// <summary>Checks a level's limit and shows the panels that end the level.</summary>
public interface IPushMapLimitTask
{
    /// <summary>Whether the limit has run out.</summary>
    bool CheckFailed();
    void ShowSuccessPanel();
    void ShowFailedPanel();
}

/// <summary>Checks a level's goal. Implementations keep no state and read the piles each time.</summary>
public interface IPushMapTargetTask
{
    bool CheckSuccess();

    /// <summary>Whether the card counts for the task on this pile, and therefore hops.</summary>
    bool NeedCheckShakeCard(int cardIndexId, PilesType belongPilesType);

    /// <summary>Whether the task names this card, which then shows a label.</summary>
    bool IsTargetCard(int cardIndexId);
}
