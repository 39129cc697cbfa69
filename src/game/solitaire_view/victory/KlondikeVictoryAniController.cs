namespace Zanth;

public sealed class GameVictoryAniData
{
    /// <summary>Seconds.</summary>
    public float waitToGameVictoryTime;
}

/// <summary>The show after a won deal.</summary>
public sealed class KlondikeVictoryAniController(KlondikeLogicalController logicalController)
{
    /// <summary>Null when none can be played.</summary>
    public GameVictoryAniData? PlayVictoryAni() => null;

    public void EndVictoryAni() => logicalController.klondikeObjController.ClearAllCard();
}
