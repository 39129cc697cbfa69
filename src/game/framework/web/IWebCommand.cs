namespace GameFramework.Runtime.Net.Web.Command;

public enum WebCommandType
{
    Get,
    Post,
}

/// <summary>A plain HTTP request with callbacks for its start, end and result.</summary>
public interface IWebCommand : ICanSetArchitecture, ICanSendEvent, ICanSendCommand, ICanSendQuery, ICanGetModel, ICanGetSystem
{
    string Url { get; }
    WebCommandType Type { get; }

    /// <summary>The request's timeout in seconds.</summary>
    int Timeout { get; }

    /// <summary>The form body of a POST request.</summary>
    Form? Form { get; }

    /// <summary>The command's parameters. They are not added to the URL, which is sent as it is.</summary>
    WebVariables Variables { get; }

    /// <summary>The values that are sent as HTTP headers.</summary>
    IReadOnlyDictionary<string, string>? Cookies { get; }

    void BeginRequestCallBack();
    void RequestCompleteCallBack();

    /// <summary>Receives the response body, or a <see cref="Result.DefaultErrorResult"/> as JSON after a failure.</summary>
    void OnResult(string body);
}

public interface ICanSendWebCommand : IBelongToArchitecture;

public static class CanSendWebCommandExtension
{
    [Unused]
    public static void SendWebCommand(this ICanSendWebCommand self, IWebCommand command) => self.GetArchitecture().SendWebCommand(command);
}
