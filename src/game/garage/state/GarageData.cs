using Newtonsoft.Json;

namespace Garage;

/// <summary>The saved state of the garage. A dictionary stored as null makes the record count as corrupt.</summary>
[JsonObject(ItemRequired = Required.DisallowNull)]
public sealed class GarageData
{
    /// <summary>Maps each point to the decoration placed there.</summary>
    public Dictionary<int, int> decoration = [];

    /// <summary>The keys are the decorations that the player owns, bought or free. The values are unused.</summary>
    public Dictionary<int, int> unlockDecoration = [];

    /// <summary>Whether the gift of each gear (reward tier) has been claimed.</summary>
    public Dictionary<int, bool> rewardPropInfo = [];

    /// <summary>Whether the gems for a first visit have been granted or are not due.</summary>
    public bool receivedGem;

    public void SetDecoration(int pointId, int decorationId) => decoration[pointId] = decorationId;

    public bool IsDecoUnlocked(int decoId) => unlockDecoration.ContainsKey(decoId);

    /// <summary>Counts the owned decorations that are not free. One that covers several points counts once for each.</summary>
    public int GetUnFreeUnLockedCnt() => GarageFunc.Instance.GetAllPointData().Values.Sum(point => point.Extras.Count(IsDecoUnlocked));
}
