namespace Zanth;

/// <summary>An effect at a card's place that goes back to its pool after a while.</summary>
public abstract class GameEffectBehaviour : Component
{
    /// <param name="endDelay">Seconds.</param>
    public void Init(KlondikeObjController owner, string poolKey, float endDelay, object? userData)
    {
        OnInit(userData);
        TimerManager.InstanceZanth.SetTimeout(_ => owner.CacheCommonGameEffect(this, poolKey), Object, (int)(endDelay * 1000));
    }

    protected abstract void OnInit(object? userData);
}
