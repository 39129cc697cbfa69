using Zanth.Common;

namespace Pelvane.Desktop;

/// <summary>The robot commands that send push messages and links, change what the system answers, and crash the game.</summary>
static class PlatformRobotCommands
{
    public static void Register()
    {
        Robot.Commands["push"] = static json => PlatformCommands.Push(json) ? "" : "notifications are off";
        Add("link", PlatformCommands.OpenLink);
        Add("campaign", PlatformCommands.Attribute);
        Add("notifications", static state => PlatformCommands.AllowNotifications(state == "on"));
        Add("consent", static _ => PlatformCommands.RequireConsent());
        Add("reachability", static state => Platform.Instance.SimulatedNetState = state == "real" ? null : int.Parse(state));
        // The engine catches what the main thread throws, so a crash needs a thread of its own.
        Add("crash", static reason => new Thread(() => throw new InvalidOperationException(reason)).Start());
    }

    static void Add(string name, Action<string> command) =>
        Robot.Commands[name] = words =>
        {
            command(words);
            return "";
        };
}
