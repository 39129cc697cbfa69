namespace Zanth;

// The input cooldown blocks the player's operations briefly after some moves and while the table shows an effect.

partial class KlondikeLogicalController
{
    const double ThrottleSeconds = 1;

    double lastOperationCoolDownTimePoint = -ThrottleSeconds;
    int coolDownTimer;

    /// <summary>Whether no cooldown runs.</summary>
    public bool IsOperationCoolDown { get; private set; } = true;

    /// <summary>
    /// Like <see cref="IsOperationCoolDown"/>, but throttles requests: a second after the last cooldown began, reading it returns true and
    /// starts a new one.
    /// </summary>
    public bool OperationCoolDown
    {
        get
        {
            if (NeedShowEffect)
                return false;
            if (Engine.Clock.Real - lastOperationCoolDownTimePoint < ThrottleSeconds)
                return IsOperationCoolDown;
            StartCoolDownOperation(400);
            return true;
        }
    }

    /// <summary>Whether all cards lie still and the game has made its quick plays.</summary>
    public bool IsAtRest => !IsHeld && IsOperationCoolDown && !klondikeDelayController.HaveCountingQuickPlay() && AreCardsStill;

    /// <summary>Whether no card flies, turns, hops or is in the player's hand.</summary>
    internal bool AreCardsStill =>
        !klondikeObjController
            .GetAllCurCards()
            .Any(card => card.IsMoving || card.IsTurning || card.IsHopping || klondikeCardController.IsInHand(card));

    /// <summary>Whether the celebration of the last flipped card is playing. It holds the table.</summary>
    public bool NeedShowEffect => IsHeldBy(nameof(NeedShowEffect));

    /// <summary>Starts the input cooldown and replaces a running one, even a longer one. It does nothing during the celebration.</summary>
    /// <param name="blockTime">The cooldown in milliseconds.</param>
    public void StartCoolDownOperation(int blockTime)
    {
        if (NeedShowEffect)
            return;
        lastOperationCoolDownTimePoint = Engine.Clock.Real;
        IsOperationCoolDown = false;
        TimerManager.InstanceZanth.Remove(coolDownTimer);
        coolDownTimer = TimerManager.InstanceZanth.SetTimeout(_ => ResetOperationCoolDown(), this, blockTime);
    }

    public void ResetOperationCoolDown()
    {
        TimerManager.InstanceZanth.Remove(coolDownTimer);
        IsOperationCoolDown = true;
        LetGo(nameof(NeedShowEffect));
    }
}
