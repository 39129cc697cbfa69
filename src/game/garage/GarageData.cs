using Newtonsoft.Json;
using Zanth;

namespace Garage;

/// <summary>The garage as it is stored. A map that is written as null makes it a damaged record.</summary>
[JsonObject(ItemRequired = Required.DisallowNull)]
public sealed class GarageData
{
    /// <summary>What stands at each point.</summary>
    public Dictionary<int, int> decoration = [];

    /// <summary>Its keys are what the player owns, bought or free.</summary>
    public Dictionary<int, int> unlockDecoration = [];

    /// <summary>Whether the gift of a gear has been taken.</summary>
    public Dictionary<int, bool> rewardPropInfo = [];

    /// <summary>The gems for a first visit have been given, or are not due.</summary>
    public bool receivedGem;

    public void SetDecoration(int pointId, int decorationId) => decoration[pointId] = decorationId;

    public bool IsDecoUnlocked(int decoId) => unlockDecoration.ContainsKey(decoId);

    /// <summary>What covers several points counts at each of them.</summary>
    public int GetUnFreeUnLockedCnt() => GarageFunc.Instance.GetAllPointData().Values.Sum(point => point.Extras.Count(IsDecoUnlocked));
}
