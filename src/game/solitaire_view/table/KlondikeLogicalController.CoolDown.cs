namespace Zanth;

// For a moment after some operations, and while the table shows something, the player cannot act.

partial class KlondikeLogicalController
{
    const double LongestWait = 1;

    bool operationCoolDown = true,
        isShowingSolution;
    double lastOperationCoolDownTimePoint = -LongestWait;
    int coolDownTimer;

    /// <summary>The table takes operations.</summary>
    public bool IsOperationCoolDown => operationCoolDown && !isShowingSolution;

    /// <summary>The same for requests that come one after the other: each starts a short pause, and none waits longer than a second.</summary>
    public bool OperationCoolDown
    {
        get
        {
            if (isShowingSolution || NeedShowEffect)
                return false;
            if (Engine.Clock.Real - lastOperationCoolDownTimePoint < LongestWait)
                return operationCoolDown;
            StartCoolDownOperation(400);
            return true;
        }
    }

    /// <summary>The turned card that lets everything be collected is being celebrated.</summary>
    public bool NeedShowEffect { get; private set; }

    /// <summary>Takes the place of one that still runs, also of a longer one, but not of a celebration.</summary>
    /// <param name="blockTime">Milliseconds.</param>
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
        (operationCoolDown, NeedShowEffect) = (true, false);
    }
}
