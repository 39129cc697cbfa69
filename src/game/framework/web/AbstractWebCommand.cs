namespace GameFramework.Runtime.Net.Web.Command;

/// <summary>The base of requests that <see cref="WebManage"/> sends. It knows the application object that sends it.</summary>
public abstract class AbstractWebCommand : ArchitectureMember, IWebCommand
{
    public abstract string Url { get; }
    public abstract WebCommandType Type { get; }
    public abstract int Timeout { get; }
    public abstract Form? Form { get; }
    public abstract WebVariables Variables { get; }
    public abstract IReadOnlyDictionary<string, string>? Cookies { get; }

    public abstract void BeginRequestCallBack();
    public abstract void RequestCompleteCallBack();
    public abstract void OnResult(string body);
}
