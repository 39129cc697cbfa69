namespace Zanth;

/// <summary>The base of pooled effects at a card's position, which return to their pool after a delay.</summary>
public abstract class GameEffectBehaviour : Component
{
    /// <param name="endDelay">Seconds until the effect returns to its pool.</param>
    public void Init(KlondikeObjController owner, string poolKey, float endDelay, object? userData)
    {
        OnInit(userData);
        TimerManager.InstanceZanth.SetTimeout(_ => owner.CacheCommonGameEffect(this, poolKey), Object, (int)(endDelay * 1000));
    }

    protected abstract void OnInit(object? userData);
}
