namespace Zanth;

/// <summary>Pauses the game clock while its object is shown.</summary>
public sealed class ClockStop : Component
{
    // It is kept, because the singleton may be gone when the game ends with the object shown.
    GameDataRecordController clock = null!;

    protected override void OnEnable()
    {
        clock = GameDataRecordController.Instance;
        clock.BeginPause(startAfterwards: false);
    }

    protected override void OnDisable() => clock.EndPause();
}
