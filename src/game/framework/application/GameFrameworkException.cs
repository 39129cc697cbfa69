namespace GameFramework.Runtime.Base;

/// <summary>A misuse of the framework.</summary>
public class GameFrameworkException : Exception
{
    public GameFrameworkException() { }

    public GameFrameworkException(string message)
        : base(message) { }

    public GameFrameworkException(string message, Exception innerException)
        : base(message, innerException) { }
}
