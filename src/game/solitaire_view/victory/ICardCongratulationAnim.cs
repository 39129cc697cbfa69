namespace Zanth;

/// <summary>A victory animation of all cards after a won deal. It runs until it is stopped.</summary>
public interface ICardCongratulationAnim
{
    /// <param name="mono">The component that runs the animation's coroutines.</param>
    /// <param name="containerParent">The parent of all objects that the animation creates.</param>
    /// <param name="targetObjs">The cards, foundation by foundation, each from the king down.</param>
    void DoAnim(GameVictoryAniData data, Component mono, Transform containerParent, GameCard[] targetObjs);

    /// <summary>Fits the running animation into a resized screen.</summary>
    void FitScreen();

    /// <summary>Stops the animation and destroys the objects that it created.</summary>
    void StopAnim();
}
