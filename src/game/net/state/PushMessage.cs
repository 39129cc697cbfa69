namespace Zanth.Common;

/// <summary>A push notification that the player has received.</summary>
public sealed class PushMessage
{
    public string action = "";

    /// <summary>The notification's payload, a <see cref="PushNotifyData"/> as JSON.</summary>
    public string notifydata = "";
    public string notifytemplate = "",
        notifytitle = "",
        notifybody = "";
    public int notifytype = -1;
    public string success = "",
        multicastid = "",
        messageid = "";
}

public sealed class PushNotifyData
{
    public InnerLink? innerlink;
}

/// <summary>A deep link to a place in the game.</summary>
public sealed class InnerLink
{
    public int innertype,
        firstlevel,
        secondlevel;
    public string extra = "";
}

/// <summary>Asks to open the screen that a link names.</summary>
public sealed record InnerLinkEvent(InnerLink? InnerLink);
