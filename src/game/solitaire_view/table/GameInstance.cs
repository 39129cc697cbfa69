namespace Zanth;

/// <summary>
/// The root object of the card table. It survives scene changes, so the cards are still there when the player returns; the duplicate in a
/// reloaded scene destroys itself.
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
