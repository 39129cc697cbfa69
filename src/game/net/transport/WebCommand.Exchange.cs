namespace Zanth.Net;

// One attempt: what it sends, and what becomes of the response.
partial class WebCommand
{
    internal bool IsPost => reqType == WebRequestType.Post;

    /// <summary>Builds the values that were not needed before the request is sent.</summary>
    internal void Complete()
    {
        foreach (var (name, build) in later)
            With(name, build());
        later.Clear();
    }

    /// <summary>Builds the form of a POST request. It has the parameters in their order, and then the files.</summary>
    public Form GetFromData()
    {
        var form = new Form();
        foreach (var (name, value) in VariablesZanth.InputsZanth_Zanth)
            form.Add(name, value);
        foreach (var file in VariablesZanth.FileInputsZanth_Zanth)
            form.Add(file.FieldName, file.Contents, file.FileName, file.MimeType);
        return form;
    }

    /// <summary>Ties the command to the user of its first attempt after a login, and returns whether that is the given one.</summary>
    internal bool IsFor(int userid)
    {
        if (sender == 0)
            sender = userid;
        return sender == userid;
    }

    internal static bool IsSessionOver(Transfer attempt) =>
        attempt.Result == TransferResult.Success && WebResult.Read<WebResult>(attempt.Text).code == WebResultCode.ServerLoginExpired;

    /// <summary>Handles the end of an attempt.</summary>
    internal void OnRespond(Transfer request, ENUM_LOADING_TYPE loadType)
    {
        AppQuitController.RemoveWebRequest(request);
        NetWaiting.Instance.End(loadType);
        if (request.Result == TransferResult.Success)
        {
            Log.Info($"<color=#29F347>[Web][接收消息:] url = {uri}</color>");
            HandleResult(request.Text);
        }
        else
            Fail(request.Error);
    }

    /// <summary>Does what every response asks for, and hands it to the callback.</summary>
    void HandleResult(string data)
    {
        var envelope = WebResult.Read<WebResult>(data);
        if (envelope.code == WebResultCode.NetError)
        {
            Fail(envelope.reason ?? "");
            return;
        }
        WebProxy.InstanceZanth.SetUrlResult(uri, envelope.code == WebResultCode.Success);
        if (envelope.servertime > 0)
            ServerTimeManager.Instance?.RefreshServerTime(envelope.servertime);
        Guard.Run(uri, () => call?.Invoke(data));
        WebProxy.InstanceZanth.NoteAnswer();
        // The callback goes first: a player who has asked for the deletion needs no notice of it.
        if (envelope.code == WebResultCode.AccountNotExist)
            ErrorCodeHandleManager.Instance?.HandleAccountNotExist(envelope.reason ?? "");
    }

    /// <summary>Retries or ends a request that got no response or an unreadable one.</summary>
    internal void Fail(string reason)
    {
        Log.Info($"[Web] {uri}: {reason}");
        string data = JsonUtils_Zanth.ToJson_Zanth(new WebErrorResult(WebResultCode.NetError, reason));
        Guard.Run(uri, () => errorCall?.Invoke(data));
        if (ErrorRetryNum > 0)
        {
            ErrorRetryNum--;
            WebProxy.InstanceZanth.StartRoutine(RetryRequest());
        }
        else
        {
            WebProxy.InstanceZanth.NoteSilence();
            Guard.Run(uri, () => call?.Invoke(data));
        }
    }

    IEnumerator RetryRequest()
    {
        yield return Wait.RealSeconds(ErrorRetryDisTime);
        Log.Info($"<color=yellow>[Web][重试发送消息:]url = {uri}, left retry num = {ErrorRetryNum}</color>");
        WebProxy.InstanceZanth.Queue(this, ENUM_LOADING_TYPE.loading_none);
    }
}
