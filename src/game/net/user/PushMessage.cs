namespace Zanth.Common;

/// <summary>A message that reached the player outside the game.</summary>
public sealed class PushMessage
{
    public string action = "";

    /// <summary>A <see cref="PushNotifyData"/> as JSON.</summary>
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

/// <summary>Names a place in the game.</summary>
public sealed class InnerLink
{
    public int innertype,
        firstlevel,
        secondlevel;
    public string extra = "";
}
