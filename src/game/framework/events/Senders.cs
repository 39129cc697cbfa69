/*
 * Gives event methods to classes that carry ICanRegisterEvent or ICanSendEvent, by forwarding each
 * call to the architecture the object belongs to.
 */
namespace GameFramework.Runtime.Base.Event;

public interface ICanRegisterEvent : IBelongToArchitecture;

public static class CanRegisterEventExtension
{
    public static IUnRegister RegisterEvent<T>(this ICanRegisterEvent self, Action<T> onEvent) =>
        self.GetArchitecture().RegisterEvent(onEvent);

    /// <summary>Removes a listener. Delegates are equal when they are the same method of the same object.</summary>
    public static void UnRegisterEvent<T>(this ICanRegisterEvent self, Action<T> onEvent) =>
        self.GetArchitecture().UnRegisterEvent(onEvent);
}

public interface ICanSendEvent : IBelongToArchitecture;

public static class CanSendEventExtension
{
    public static void SendEvent<T>(this ICanSendEvent self)
        where T : new() => self.GetArchitecture().SendEvent<T>();

    /// <summary>
    /// T is the compile-time type of the argument: an event held in a variable of type object is
    /// sent as object, not as its own class.
    /// </summary>
    public static void SendEvent<T>(this ICanSendEvent self, T e) => self.GetArchitecture().SendEvent(e);
}
