namespace Zanth.Common;

public sealed class AccountBindResult
{
    public string? nick,
        avatarurl,
        blockdata;
    public BindInfo? bindinfo;
    public int playtype;

    /// <summary>0 when the identity is now bound to this account; otherwise it opens another one, and with 2 one with which nobody has played.</summary>
    public int bindstate;

    /// <summary>The level at which the other account's player is.</summary>
    public int level;

    /// <summary>The refit steps that he has done.</summary>
    public int refits;

    public bool IsNewAccount => bindstate == 2;
}

public sealed class StepPlatformAccountResult
{
    public string nick = "";
    public int avatarid;
    public BindInfo? bind;
}
