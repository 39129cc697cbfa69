namespace Tovak.Framework;

/// <summary>Queues an action from any thread to run on the main thread in its next frame. It needs no initialisation.</summary>
public static class UpdateExecutor
{
    public static void ExecuteInUpdate(Action action) =>
        Engine.MainThread.Run(() =>
        {
            try
            {
                action();
            }
            catch (Exception e)
            {
                Log.Error($"UpdateExecutor action call error: msg = {e.Message}\n{e.StackTrace}");
            }
        });

    [Unused]
    public static void InvokeInUpdate(Signal signal) => ExecuteInUpdate(signal.Raise);
}
