namespace GameFramework.Runtime.Net.Web.Command;

public enum WebCommandType
{
    Get,
    Post,
}

/// <summary>One plain request, which hears how it went.</summary>
public interface IWebCommand : ICanSetArchitecture, ICanSendEvent, ICanSendCommand, ICanSendQuery, ICanGetModel, ICanGetSystem
{
    string Url { get; }
    WebCommandType Type { get; }

    /// <summary>In seconds.</summary>
    int Timeout { get; }

    /// <summary>What a POST brings.</summary>
    Form? Form { get; }

    /// <summary>Sent as headers.</summary>
    IReadOnlyDictionary<string, string>? Cookies { get; }

    void BeginRequestCallBack();
    void RequestCompleteCallBack();

    /// <summary>The body, or a <see cref="Result.DefaultErrorResult"/> as JSON.</summary>
    void OnResult(string body);
}

public interface ICanSendWebCommand : IBelongToArchitecture;

public static class CanSendWebCommandExtension
{
    public static void SendWebCommand(this ICanSendWebCommand self, IWebCommand command) => self.GetArchitecture().SendWebCommand(command);
}
