namespace Zanth;

// The developers' corner of the hall.
partial class TruckMainPanel
{
    const string EditorTemplate = "race/prefabs/RaceBotEditor";

    public SceneObject debugAreaGo = null!;

    /// <summary>The editor of the bots that race with the hall's vehicle, once a developer has opened it.</summary>
    [Runtime]
    public RaceBotEditor? raceBotEditor { get; private set; }

    public void ToggleRaceBotEditor()
    {
        raceBotEditor ??= Engine.Assets.Load<SceneObject>(EditorTemplate)?.Instantiate(debugAreaGo.Transform).Get<RaceBotEditor>();
        debugAreaGo.SetActive(!debugAreaGo.ActiveSelf);
    }
}
