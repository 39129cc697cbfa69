namespace Zanth.Cargo;

/// <summary>How a node is claimed. The numbers are the server's "buytype".</summary>
public enum CargoType
{
    free = 1,
    watchAd = 2,
    pay = 3,
}

/// <param name="propCnt">The count, or the seconds of a timed prop.</param>
public sealed record CargoPropData(GamePropId propId, int propCnt);

/// <summary>One node of the gift chain.</summary>
public sealed class CargoItemData
{
    /// <summary>The slot of the hindmost shown node, where all later nodes enter.</summary>
    public const int LastPos = 5;

    /// <summary>The server's gift id.</summary>
    public int id;
    public int period;

    /// <summary>The node's index in its chain.</summary>
    public int order;

    /// <summary>The slot in which the node first appears on the panel; 0 is the front.</summary>
    public int pos;

    /// <summary>Whether the node has been claimed.</summary>
    public bool isReward;
    public CargoType cargoType;
    public string productId = "";
    public Dictionary<GamePropId, CargoPropData> propDict = [];

    /// <summary>1 when the server holds a paid order for the node.</summary>
    public int isBuy;

    public CargoClaim Claim => new(period, order, cargoType);

    public static Dictionary<GamePropId, CargoPropData> PropsOf(List<CargoServerPropData>? award) =>
        (award ?? []).ToDictionary(static line => (GamePropId)line.id, static line => new CargoPropData((GamePropId)line.id, line.num));
}
