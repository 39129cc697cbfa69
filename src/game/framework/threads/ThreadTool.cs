/*
 * Tells calling code whether it is running on the engine's main thread.
 */
namespace Zanth.Common;

public static class ThreadTool
{
    public static bool IsMainThread => Engine.MainThread.IsCurrent;
}
