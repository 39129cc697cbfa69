namespace Zanth;

/// <summary>The burst in a suit's colours that plays where a card reaches its foundation.</summary>
public sealed class GameCollectEffect : Component
{
    const int LifetimeMilliseconds = 1400;

    /// <summary>The effect objects, indexed by <see cref="CardSuit"/>.</summary>
    public SceneObject[] suits = [];

    public void Init(CardSuit cardSuit, KlondikeObjController owner)
    {
        for (int i = 0; i < suits.Length; i++)
            suits[i].SetActive(i == (int)cardSuit);
        TimerManager.InstanceZanth.SetTimeout(_ => owner.CacheOneCollectEffect(this), Object, LifetimeMilliseconds);
    }
}
