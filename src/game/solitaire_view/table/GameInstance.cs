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

    protected override void OnEnable() => PlaceTable();

    protected override void OnScreenResize() => PlaceTable();

    /// <summary>Keeps the table at the screen's upper edge and beside a picture. The next deal may have another mode, so it calls this too.</summary>
    public void PlaceTable()
    {
        var places = GameCardPosFunc.instance;
        Transform.LocalPosition = new(places.TableOffsetX, places.TableOffsetY, 0);
        Camera.Main?.Object.Get<MainCameraAdapter>()?.AdaptCameraSize();
        Object.GetInChildren<Canvas>()?.Fit(); // The background stays where it is.
    }
}
