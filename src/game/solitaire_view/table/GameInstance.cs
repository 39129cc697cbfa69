namespace Zanth;

/// <summary>
/// The card table's place in the world. It outlives its scene, so that the cards lie as they were when the player comes back: the
/// scene's next copy makes room for it.
/// </summary>
public sealed class GameInstance : MonoSingleton<GameInstance>
{
    public SceneObject GameRoot = null!;

    protected override void OnCreate()
    {
        if (Instance == this)
            Engine.Scenes.Keep(Object);
        else
        {
            Object.SetActive(false);
            Object.Destroy();
        }
    }

    protected override void OnEnable() => KeepToUpperEdge();

    protected override void OnScreenResize() => KeepToUpperEdge();

    void KeepToUpperEdge() => Transform.LocalPosition = new(0, GameCardPosFunc.instance.TableOffsetY, 0);
}
