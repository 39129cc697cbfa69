namespace Zanth;

/// <summary>Pauses the game clock while its object is shown.</summary>
public sealed class ClockStop : Component
{
    protected override void OnEnable() => GameDataRecordController.Instance.BeginPause(startAfterwards: false);

    protected override void OnDisable() => GameDataRecordController.Instance.EndPause();
}
