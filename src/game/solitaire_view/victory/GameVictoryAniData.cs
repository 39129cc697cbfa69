namespace Zanth;

/// <summary>The shows by their numbers: in files, and in the list of those still to be played.</summary>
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

/// <summary>How a show is played. Times are seconds, angles degrees. Each show reads what it needs.</summary>
[ConfigRecord("actionConfig")]
public sealed class GameVictoryAniData
{
    public GameVictoryAniType animType;

    /// <summary>Of a card in its place, beside a card on the table.</summary>
    public float scaleSize = .7f;

    /// <summary>The show ends and the result comes.</summary>
    public float waitToGameVictoryTime = 5;

    /// <summary>The way that the places take, or where each of them stands.</summary>
    public SerializableVector3[] positions = [];
    public SerializableVector3[] rotations = [];

    public float axisRotationDuration = 2,
        axisRotationAngle = 30,
        axisRotationAnimDelay;

    /// <summary>The places run along the way; otherwise they stand on it.</summary>
    public bool needPathAnimPlay = true;
    public float pathAnimDelay,
        pathAnimDuration = 5;
    public float spiralIntervalAngle = 15,
        spiralCardMoveLength = 10;
    public float moveCardToContainerDelay,
        moveCardsToContainersInterval = .02f,
        moveCardToContainerDuration = .05f;
}
