namespace Zanth;

partial class GameAdController : ICanSendEvent, ICanGetModel
{
    readonly IdleWatch idle;

    public GameAdController() => idle = new(this);

    /// <summary>Restarts the idle timer. It is called when the game clock starts.</summary>
    public void StartCountDownShowLongTimeNoPlayAdTimer() => idle.Start();

    /// <summary>Resets the idle time after a touch, and records a long pause in the deal's statistics.</summary>
    public void ResetCountDownShowLongTimeNoPlayAdTimer() => idle.NoteTouch();

    /// <summary>Stops the idle timer but keeps the idle time counted so far.</summary>
    public void PauseCountDownLongTimeNoPlayTimer() => idle.Pause();

    public void StopCountDownLongTimeNoPlayTimer() => idle.Stop();
}
