namespace Zanth;

// The input cooldown blocks the player's operations briefly after some moves and while the table shows an effect.

partial class KlondikeLogicalController
{
    const double ThrottleSeconds = 1;

    bool operationCoolDown = true;
    double lastOperationCoolDownTimePoint = -ThrottleSeconds;
    int coolDownTimer;

    /// <summary>Whether the table accepts operations. It is true when no cooldown runs and the game plays no card by itself.</summary>
    public bool IsOperationCoolDown => IsFreeButForPicture && !klondikeRevealController.HoldsTable;

    bool IsFreeButForPicture => operationCoolDown && !klondikeDelayController.IsQuickPlayNear && !klondikeSolutionController.IsShowing;

    /// <summary>
    /// Like <see cref="IsOperationCoolDown"/>, but throttles requests: a second after the last cooldown began, reading it returns true and
    /// starts a new one.
    /// </summary>
    public bool OperationCoolDown
    {
        get
        {
            if (klondikeSolutionController.IsShowing || NeedShowEffect)
                return false;
            if (Engine.Clock.Real - lastOperationCoolDownTimePoint < ThrottleSeconds)
                return operationCoolDown;
            StartCoolDownOperation(400);
            return true;
        }
    }

    /// <summary>Whether all cards lie still and the game has made its quick plays. Before that, the table ignores operations.</summary>
    public bool IsAtRest =>
        IsOperationCoolDown
        && !NeedShowEffect
        && !klondikeDelayController.HaveCountingQuickPlay()
        && !klondikeObjController.GetAllCurCards().Any(static card => card.IsMoving || card.IsTurning);

    /// <summary>Whether no card flies, turns, hops or is in the player's hand, and none is celebrated.</summary>
    internal bool AreCardsStill =>
        !NeedShowEffect
        && !klondikeObjController
            .GetAllCurCards()
            .Any(card => card.IsMoving || card.IsTurning || card.IsHopping || klondikeCardController.IsHeld(card));

    /// <summary>Whether the celebration of the last flipped card is playing.</summary>
    public bool NeedShowEffect { get; private set; }

    /// <summary>Starts the input cooldown and replaces a running one, even a longer one. It does nothing during the celebration.</summary>
    /// <param name="blockTime">The cooldown in milliseconds.</param>
    public void StartCoolDownOperation(int blockTime)
    {
        if (NeedShowEffect)
            return;
        lastOperationCoolDownTimePoint = Engine.Clock.Real;
        operationCoolDown = false;
        TimerManager.InstanceZanth.Remove(coolDownTimer);
        coolDownTimer = TimerManager.InstanceZanth.SetTimeout(_ => ResetOperationCoolDown(), this, blockTime);
    }

    public void ResetOperationCoolDown()
    {
        TimerManager.InstanceZanth.Remove(coolDownTimer);
        operationCoolDown = true;
        NeedShowEffect = false;
    }
}
