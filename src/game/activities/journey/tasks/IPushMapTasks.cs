namespace Zanth.Common;

/// <summary>What limits a level, and how it ends.</summary>
public interface IPushMapLimitTask
{
    /// <summary>It has run out.</summary>
    bool CheckFailed();
    void ShowSuccessPanel();
    void ShowFailedPanel();
}

/// <summary>What a level asks for. It keeps nothing: it looks at the cards.</summary>
public interface IPushMapTargetTask
{
    bool CheckSuccess();

    /// <summary>The card has come to lie where it counts: it jumps.</summary>
    bool NeedCheckShakeCard(int cardIndexId, PilesType belongPilesType);

    /// <summary>The task names the card: it wears a label.</summary>
    bool IsTargetCard(int cardIndexId);
}
