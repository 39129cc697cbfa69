namespace Zanth.Common;

/// <summary>Whether an advert may be shown, and what it pays.</summary>
public sealed class ServerAdData
{
    public ServerAdShowData adshow = new();
}

public sealed class ServerAdShowData
{
    public bool canShow;

    /// <summary>Kind and place of the advert.</summary>
    public int adtype,
        adstage;
    public List<ServerRewardAdProp> propreward = [];
    public float rewardmultiple;

    /// <summary>1 when a rewarded advert counts as the one that is due anyway.</summary>
    public int adgarble;
}

public sealed class ServerRewardAdProp
{
    public int id,
        num;
}
