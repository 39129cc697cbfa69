namespace GameFramework.Runtime.Base.UnRegister
{
    /// <summary>A handle that removes an event listener. Further calls do nothing.</summary>
    public interface IUnRegister
    {
        void UnRegister();
    }

    public sealed class ActionUnRegister(Action onUnRegister) : IUnRegister
    {
        Action? mOnUnRegister = onUnRegister;

        public void UnRegister() => Interlocked.Exchange(ref mOnUnRegister, null)?.Invoke();
    }
}

namespace Zanth
{
    /// <summary>Runs an action on the first Dispose, for example to end a property binding.</summary>
    public sealed class CustomDisposable(Action onDispose) : IDisposable
    {
        Action? mOnDispose = onDispose;

        public void Dispose() => Interlocked.Exchange(ref mOnDispose, null)?.Invoke();
    }
}
