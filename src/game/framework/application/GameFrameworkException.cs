/*
 * Offers the usual three constructors, so a thrower can add a message and the causing exception.
 */
namespace GameFramework.Runtime.Base;

/// <summary>Thrown when the framework is used wrongly.</summary>
public class GameFrameworkException : Exception
{
    public GameFrameworkException() { }

    public GameFrameworkException(string message)
        : base(message) { }

    public GameFrameworkException(string message, Exception innerException)
        : base(message, innerException) { }
}
