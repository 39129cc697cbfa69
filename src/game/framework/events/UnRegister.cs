namespace GameFramework.Runtime.Base.UnRegister
{
    /// <summary>Ends a registration, once.</summary>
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
    /// <summary>Ends a binding, once.</summary>
    public sealed class CustomDisposable(Action onDispose) : IDisposable
    {
        Action? mOnDispose = onDispose;

        public void Dispose() => Interlocked.Exchange(ref mOnDispose, null)?.Invoke();
    }
}
