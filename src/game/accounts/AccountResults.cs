namespace Zanth.Common;

public sealed class AccountBindResult
{
    public string? nick,
        avatarurl,
        blockdata;
    public BindInfo? bindinfo;
    public int playtype;

    /// <summary>0 when the identity is now bound to this account; otherwise it opens another one, and with 2 one that is new.</summary>
    public int bindstate;

    /// <summary>1 when a guest would leave his workshop for an account with which nobody has played yet.</summary>
    public int isempty;

    /// <summary>The level at which the other account's player is. Older servers leave it out.</summary>
    public int level;

    /// <summary>The refit steps that he has done. Older servers leave them out.</summary>
    public int refits;

    public bool IsNewAccount => bindstate == 2 || isempty == 1;
}

public sealed class StepPlatformAccountResult
{
    public string nick = "";
    public int avatarid;
    public BindInfo? bind;
}
