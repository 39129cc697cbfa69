/*
 * Defines systems and how other members reach them: GetSystem asks the caller's architecture for
 * one by type, and AbstractSystem passes Init on to the subclass's OnInit.
 */
namespace GameFramework.Runtime.Base.System;

/// <summary>A system holds rules that several features share.</summary>
public interface ISystem
    : ICanSetArchitecture,
        ICanGetModel,
        ICanGetUtility,
        ICanRegisterEvent,
        ICanSendEvent,
        ICanGetSystem,
        ICanSendWebCommand
{
    void Init();
}

public abstract class AbstractSystem : ArchitectureMember, ISystem
{
    /// <summary>
    /// Implemented explicitly, so it can be called only through ISystem and not by accident on the
    /// class.
    /// </summary>
    void ISystem.Init() => OnInit();

    protected abstract void OnInit();
}

public interface ICanGetSystem : IBelongToArchitecture;

public static class CanGetSystemExtension
{
    [Unused]
    public static T GetSystem<T>(this ICanGetSystem self)
        where T : class, ISystem => self.GetArchitecture().GetSystem<T>();
}
