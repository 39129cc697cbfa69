/*
 * Runs each command as a routine that calls its start callback, sends the request, waits, and then
 * calls the completion callback and OnResult. Get and Post differ only in the form they pass; the
 * command's Type is not consulted.
 */
using GameFramework.Runtime.Net.Web.Result;

namespace GameFramework.Runtime.Net.Web.Result
{
    /// <summary>The envelope of a response with data.</summary>
    public sealed class WebResult<T>
    {
        public int code;
        public string? reason;
        public int cover;
        public T? data { get; set; }
    }

    public sealed class DefaultErrorResult
    {
        public int code { get; set; }
        public string reason { get; set; } = "";
    }
}

namespace GameFramework.Runtime.Net.Web
{
    /// <summary>Sends <see cref="IWebCommand"/> requests, without retries and without a wait panel.</summary>
    public sealed class WebManage : MonoSingleton<WebManage>
    {
        public void Get(IWebCommand webCommand) => StartRoutine(Exchange(webCommand, null));

        /// <summary>
        /// A missing form becomes an empty one, since a null form is what Get passes.
        /// </summary>
        public void Post(IWebCommand webCommand) => StartRoutine(Exchange(webCommand, webCommand.Form ?? new()));

        static IEnumerator Exchange(IWebCommand command, Form? form)
        {
            // Runs before the URL, timeout and cookies are read, so it can still change them.
            command.BeginRequestCallBack();
            var transfer = new Transfer(command.Url) { Form = form, TimeoutSeconds = command.Timeout };
            foreach (var (name, value) in command.Cookies ?? new Dictionary<string, string>())
                transfer.WithHeader(name, value);
            yield return transfer.Send();
            // Called after failures too, and before OnResult.
            command.RequestCompleteCallBack();
            OnWebResponse(transfer, command);
        }

        static void OnWebResponse(Transfer request, IWebCommand webCommand) =>
            webCommand.OnResult(
                request.Result == TransferResult.Success
                    ? request.Text
                    : JsonUtils.ToJson(new DefaultErrorResult { code = -1001, reason = "request error" })
            );
    }
}
