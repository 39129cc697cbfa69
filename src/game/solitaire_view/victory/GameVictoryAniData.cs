namespace Zanth;

/// <summary>The victory animations. Their numbers are used in the data files and in the saved list of animations still to play.</summary>
public enum GameVictoryAniType
{
    PathAnim,
    SpiralAnim,
    GroupLoopAnim,
    GroupSwingAnim,
    RandomExplosionAnim,
    DropDownAnim,
    FourCircleAnim,
    RotateCrossAnim,
    RotateEightAnim,
    KaleidoscopeAnim,
    MeteorAnim,
    FountainAnim,
    VerticalZipperAnim,
    HelixAnim,
}

/// <summary>The parameters of a victory animation, in seconds and degrees. Each animation reads only those that it needs.</summary>
[ConfigRecord("actionConfig")]
public sealed class GameVictoryAniData : ICheckedConfig
{
    public GameVictoryAniType animType;

    /// <summary>The scale of a card in its container, relative to a card on the table.</summary>
    public float scaleSize = .7f;

    /// <summary>The seconds after which the animation ends and the result panel opens.</summary>
    public float waitToGameVictoryTime = 5;

    /// <summary>The points of the path, or the position of each container.</summary>
    public SerializableVector3[] positions = [];
    public SerializableVector3[] rotations = [];

    public float axisRotationDuration = 2,
        axisRotationAngle = 30,
        axisRotationAnimDelay;

    /// <summary>Whether the containers move along the path or stand still on it.</summary>
    public bool needPathAnimPlay = true;
    public float pathAnimDelay,
        pathAnimDuration = 5;
    public float spiralIntervalAngle = 15,
        spiralCardMoveLength = 10;
    public float moveCardToContainerDelay,
        moveCardsToContainersInterval = .02f,
        moveCardToContainerDuration = .05f;

    public IEnumerable<ConfigFault> FindFaults()
    {
        if (waitToGameVictoryTime is not (>= 0 and <= 60))
            yield return new(nameof(waitToGameVictoryTime), "the result panel must open within 60 seconds");
        if (!Enum.IsDefined(animType))
            yield return new(nameof(animType), "there is no such animation");
        var (places, turns) = animType switch
        {
            GameVictoryAniType.PathAnim or GameVictoryAniType.DropDownAnim => (2, 0),
            GameVictoryAniType.GroupLoopAnim or GameVictoryAniType.GroupSwingAnim => (GameCardFunc.CardCount, GameCardFunc.CardCount),
            _ => (0, 0),
        };
        if (positions.Length < places)
            yield return new(nameof(positions), $"the animation needs {places}");
        if (rotations.Length < turns)
            yield return new(nameof(rotations), $"the animation needs {turns}");
    }
}
