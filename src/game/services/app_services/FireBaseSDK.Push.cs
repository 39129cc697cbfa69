using System.Globalization;

namespace Zanth.Common;

// This part receives push messages. What arrives before the login waits in the user model, and the login reports it.

partial class FireBaseSDK
{
    /// <summary>A message with this key only tests whether the game is still installed.</summary>
    const string UninstallProbeKey = "af-uinstall-tracking";

    void OnTokenReceived(string token)
    {
        var user = this.GetModel<UserModel>();
        // Whoever knows the token can send messages to the player, so it is not logged.
        Log.Info($"FireBaseSDK.OnTokenReceived: is user login = {user.isLogin}");
        user.FirebaseMessiagingToken = user.isLogin ? "" : token;
        if (user.isLogin)
            this.SendEvent(new WebReportFireBaseTokenEvent(token));
    }

    void OnMessageReceived(IncomingPush incoming)
    {
        if (incoming.From != "")
            Log.Info($"FireBaseSDK.OnMessageReceived: data count = {incoming.Data.Count}, from = {incoming.From}");
        if (incoming.Data.Count == 0 || incoming.Data.Any(static entry => entry.Key == UninstallProbeKey))
            return;
        var message = Read(incoming);
        var user = this.GetModel<UserModel>();
        if (message.notifydata != "")
            user.PushNotifyData = JsonUtils.FormJson<PushNotifyData>(message.notifydata, out var data) ? data : null;
        Log.Info($"FireBaseSDK.OnMessageReceived: is user login = {user.isLogin}");
        new PushMessageTAEvent
        {
            notifytemplate = message.notifytemplate,
            notifytitle = message.notifytitle,
            notifytype = message.notifytype,
        }.Track();
        user.PushMessage = user.isLogin ? null : message;
        if (user.isLogin)
            this.SendEvent(new WebPostNotifyEvent(message));
    }

    static PushMessage Read(IncomingPush incoming)
    {
        var message = new PushMessage { notifytype = 0 };
        HashSet<string> seen = [];
        foreach (var (key, value) in incoming.Data)
        {
            if (key == null || value == null || !seen.Add(key))
                continue;
            if (HandleFireBaseMessage(message, key, value))
                Log.Info($"FireBaseSDK.OnMessageReceived: Key = {key} Value =  {value}");
        }
        return message;
    }

    /// <summary>Copies one entry into the message. Returns false for an unknown key, whose value might be a secret.</summary>
    static bool HandleFireBaseMessage(PushMessage message, string key, string value)
    {
        message.action = "click";
        switch (key)
        {
            case "notifydata":
                message.notifydata = value;
                break;
            case "notifytemplate":
                message.notifytemplate = value;
                break;
            case "notifytitle":
                message.notifytitle = value;
                break;
            case "notifybody":
                message.notifybody = value;
                break;
            case "success":
                message.success = value;
                break;
            case "multicastid":
                message.multicastid = value;
                break;
            case "messageid":
                message.messageid = value;
                break;
            case "notifytype":
                if (int.TryParse(value, CultureInfo.InvariantCulture, out int type))
                    message.notifytype = type;
                break;
            default:
                return false;
        }
        return true;
    }
}
