using System.Net;
using System.Text;

namespace Pelvane;

/// <summary>The machine's connections, and its own files under "file:" addresses. Everything starts away from the main thread.</summary>
public sealed class SystemNetwork : HttpMessageHandler
{
    readonly HttpMessageInvoker web = new(
        new SocketsHttpHandler
        {
            UseCookies = false,
            Proxy = new OutwardProxy(),
            RequestHeaderEncodingSelector = static (_, _) => Encoding.UTF8,
        }
    );

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) =>
        Task.Run(
            () => request.RequestUri is { IsFile: true } file ? Task.FromResult(Open(file.LocalPath)) : web.SendAsync(request, stop),
            stop
        );

    static HttpResponseMessage Open(string file) =>
        File.Exists(file) ? new(HttpStatusCode.OK) { Content = new StreamContent(File.OpenRead(file)) } : new(HttpStatusCode.NotFound);

    /// <summary>The system's proxy, but never on the way to this machine itself, where the game's own server runs.</summary>
    sealed class OutwardProxy : IWebProxy
    {
        public ICredentials? Credentials { get; set; }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
