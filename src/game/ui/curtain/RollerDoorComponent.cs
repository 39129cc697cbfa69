namespace Zanth.Game.UI;

/// <summary>Lowers the workshop's door over the screen while scenes change.</summary>
public sealed class RollerDoorComponent : Component
{
    public SceneObject root = null!;
    RollerDoorPanel? mRollerDoor;

    public bool IsDown => mRollerDoor.IsAlive() && mRollerDoor.IsDown;

    /// <summary>Lowers the door and then calls back. If the door's template is missing, it calls back at once.</summary>
    public void Close(Action? onComplete = null)
    {
        if (LoadRollerDoor() is { } door)
            door.Close(onComplete);
        else
            onComplete?.Invoke();
    }

    public void Open(Action? onComplete = null)
    {
        if (LoadRollerDoor() is { } door)
            door.Open(onComplete);
        else
            onComplete?.Invoke();
    }

    RollerDoorPanel? LoadRollerDoor() =>
        mRollerDoor.IsAlive()
            ? mRollerDoor
            : mRollerDoor = ResLoad_Zanth
                .InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(GameRes.RollerDoorPanel)
                ?.Instantiate(root.Transform)
                .Get<RollerDoorPanel>();
}
