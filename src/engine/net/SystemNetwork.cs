/*
 * Answers a request from a local file or through one of two socket handlers, so that Transfer
 * reads both as HTTP responses. SendAsync chooses by the URL and the FollowsRedirects option that
 * Transfer sets.
 */
using System.Net;
using System.Text;

namespace Pelvane;

/// <summary>The real HTTP handler, which also serves "file:" URLs. Requests start on the thread pool.</summary>
public sealed class SystemNetwork : HttpMessageHandler
{
    internal static readonly HttpRequestOptionsKey<bool> FollowsRedirects = new(nameof(FollowsRedirects));

    /// <summary>
    /// AllowAutoRedirect applies to a whole handler and not to a request, so each setting needs its
    /// own.
    /// </summary>
    readonly HttpMessageInvoker redirecting = CreateInvoker(followsRedirects: true),
        direct = CreateInvoker(followsRedirects: false);

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
    {
        // A request without the option goes to direct.
        var web = request.Options.TryGetValue(FollowsRedirects, out bool follows) && follows ? redirecting : direct;
        // Transfer.Exchange runs on its caller's thread until its first await, so Task.Run moves
        // the file opening off that thread.
        return Task.Run(
            () => request.RequestUri is { IsFile: true } file ? Task.FromResult(Open(file.LocalPath)) : web.SendAsync(request, stop),
            stop
        );
    }

    static HttpMessageInvoker CreateInvoker(bool followsRedirects) =>
        new(
            new SocketsHttpHandler
            {
                AllowAutoRedirect = followsRedirects,
                UseCookies = false,
                Proxy = new OutwardProxy(),
                RequestHeaderEncodingSelector = static (_, _) => Encoding.UTF8,
            }
        );

    /// <summary>
    /// A missing file gives a 404, which Transfer reports as ProtocolError. A file that fails to
    /// open throws, which ends as ConnectionError.
    /// </summary>
    static HttpResponseMessage Open(string file) =>
        File.Exists(file) ? new(HttpStatusCode.OK) { Content = new StreamContent(File.OpenRead(file)) } : new(HttpStatusCode.NotFound);

    /// <summary>Uses the system's proxy except for loopback addresses, where the game's own server runs.</summary>
    sealed class OutwardProxy : IWebProxy
    {
        public ICredentials? Credentials { get; set; }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

        /// <summary>
        /// True means connecting without a proxy. Loopback is tested first, so the system's rules
        /// cannot override it.
        /// </summary>
        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
