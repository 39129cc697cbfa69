namespace Zanth;

/// <summary>The base of pooled effects at a card's position, which return to their pool after a delay.</summary>
public abstract class GameEffectBehaviour : Component
{
    KlondikeObjController mKlondikeObjController = null!;
    string poolKey = "";

    /// <param name="endDelay">Seconds until the effect returns to its pool.</param>
    public void Init(KlondikeObjController klondikeObjController, string poolKey, float endDelay, object? userData)
    {
        mKlondikeObjController = klondikeObjController;
        this.poolKey = poolKey;
        OnInit(userData);
        TimerManager.InstanceZanth.SetTimeout(_ => ShowEnd(), Object, (int)(endDelay * 1000));
    }

    protected abstract void OnInit(object? userData);

    /// <summary>Returns the effect to its pool.</summary>
    protected virtual void ShowEnd() => mKlondikeObjController.CacheCommonGameEffect(this, poolKey);
}
