namespace Zanth.Common;

/// <summary>Whether an advert may be shown, and what it pays.</summary>
public sealed class ServerAdData
{
    public ServerAdShowData adshow = new();
}

public sealed class ServerAdShowData
{
    public bool canShow;

    /// <summary>The advert's type and placement.</summary>
    public int adtype,
        adstage;
    public List<ServerRewardAdProp> propreward = [];
    public float rewardmultiple;

    /// <summary>1 when a rewarded advert replaces the interstitial that is due.</summary>
    public int adgarble;
}

public sealed class ServerRewardAdProp
{
    public int id,
        num;
}
