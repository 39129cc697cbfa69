using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zanth.Common;

/// <summary>The developer commands that play the part of the outside world for the local services.</summary>
public static class PlatformCommands
{
    /// <summary>Delivers a push message, unless notifications are refused.</summary>
    /// <param name="json">The message's entries as a JSON object. A value that is no text is sent as its JSON.</param>
    public static bool Push(string json)
    {
        var entries = JObject.Parse(json).Properties().Select(static entry => ((string?)entry.Name, (string?)TextOf(entry.Value)));
        if (!Platform.Instance.CheckNotificationPermission())
            return false;
        ((LocalPushMessaging)FireBaseSDK.InstanceZanth.Services.Messaging).Deliver(new("developer", [.. entries]));
        return true;
    }

    static string TextOf(JToken value) => value.Type == JTokenType.String ? (string)value! : value.ToString(Formatting.None);

    public static void OpenLink(string url) => ((LocalAttribution)Platform.Instance.Attribution).OpenLink(url);

    public static void Attribute(string clickLabel) =>
        ((LocalAttribution)Platform.Instance.Attribution).Attribute(new("developer", clickLabel));

    public static void AllowNotifications(bool allowed) =>
        Engine.Preferences.Set(DesktopPlatformFunction.NotificationsOffKey, allowed ? 0 : 1);

    /// <summary>Shows the consent form as if the law demanded it. Its row stays in the settings until the next start.</summary>
    public static void RequireConsent()
    {
        Platform.Instance.SetUMPTestMode(isTest: true);
        Platform.Instance.GoogleUMPPresentForm();
    }
}
