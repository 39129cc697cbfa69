namespace Tovak.Framework;

/// <summary>Takes work from any thread to the main one, which does it in its next frame. It is there from the start.</summary>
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

    public static void InvokeInUpdate(Signal signal) => ExecuteInUpdate(signal.Raise);
}
