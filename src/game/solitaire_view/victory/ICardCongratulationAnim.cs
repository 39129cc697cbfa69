namespace Zanth;

/// <summary>A show of all cards after a won deal. It goes on until it is stopped.</summary>
public interface ICardCongratulationAnim
{
    /// <param name="mono">Its routines run there.</param>
    /// <param name="containerParent">Everything that it makes hangs below it.</param>
    /// <param name="targetObjs">The cards: a whole foundation after the other, each from the king down.</param>
    void DoAnim(GameVictoryAniData data, Component mono, Transform containerParent, GameCard[] targetObjs);

    /// <summary>Clears away all but the cards.</summary>
    void StopAnim();
}
