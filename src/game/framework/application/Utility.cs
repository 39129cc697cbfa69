namespace GameFramework.Runtime.Base.Utility;

/// <summary>A utility is a helper that knows nothing of the game.</summary>
public interface IUtility : ICanSetArchitecture, ICanGetUtility;

public class AbstractUtility : ArchitectureMember, IUtility;

public interface ICanGetUtility : IBelongToArchitecture;

public static class CanGetUtilityExtension
{
    [Unused]
    public static T GetUtility<T>(this ICanGetUtility self)
        where T : class, IUtility => self.GetArchitecture().GetUtility<T>();
}
