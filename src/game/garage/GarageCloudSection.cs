namespace Pelvane;

/// <summary>Saves the garage's decorations and claimed rewards. The hall restarts after a restore, which redraws the room.</summary>
sealed class GarageCloudSection : ICloudSaveSection, ICanGetModel
{
    /// <summary>Whether the gift of gems is still due depends on the restored gems.</summary>
    public int Order => 1;

    GarageModel Model => this.GetModel<GarageModel>();

    public bool IsAllSeen => true;

    public void Write(CloudCopy copy)
    {
        copy.Data.GarageDecoration.AddRange(Model.data.decoration.Values.Order());
        copy.Data.GarageUnlockDecoration.AddRange(Model.data.unlockDecoration.Keys.Order());
        copy.Data.GarageSkinRewardGear.AddRange(Model.GetSortRewardInfos());
        copy.Data.ReceivedGem = Model.data.receivedGem;
    }

    public Func<bool> NoteDoneHere()
    {
        var mine = Model.data;
        var chosenAt = ChoiceTimes.Load();
        return () => BuyAgain(mine, chosenAt) | PlaceAgain(mine, chosenAt);
    }

    public void Apply(CloudCopy copy) =>
        Model.SynData(copy.Data.GarageDecoration, copy.Data.GarageUnlockDecoration, copy.Data.GarageSkinRewardGear, copy.Data.ReceivedGem);

    public Func<bool>? FindMissing(CloudCopy other)
    {
        var theirs = new GarageData { receivedGem = other.Data.ReceivedGem };
        foreach (int id in other.Data.GarageUnlockDecoration)
            theirs.unlockDecoration[id] = 0;
        foreach (var (index, isClaimed) in other.Data.GarageSkinRewardGear.Index())
            theirs.rewardPropInfo[index + 1] = isClaimed;
        foreach (var (pointId, point) in GarageFunc.Instance.GetAllPointData())
            theirs.decoration[pointId] = other.Data.GarageDecoration.FirstOrDefault(point.Extras.Contains, point.Free);
        var chosenAt = ChoiceTimes.Of(other);
        int gems = GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Gem);
        if (theirs.receivedGem && GarageGift.IsDue)
            gems += GarageModel.GiftGems;
        return
            GearGift.FindMissing(theirs).Count > 0
            || theirs.unlockDecoration.Keys.Any(id => !Model.data.IsDecoUnlocked(id) && PriceOf(id) <= gems)
            || FindPlacedLater(theirs, chosenAt).Exists(point => Model.data.decoration.GetValueOrDefault(point) != theirs.decoration[point])
            ? () => BuyAgain(theirs, chosenAt) | PlaceAgain(theirs, chosenAt)
            : null;
    }

    /// <summary>Returns null for a decoration that cannot be bought. What comes only with a gift costs nothing.</summary>
    static int? PriceOf(int decorationId) =>
        GarageFunc.Instance.GetAllDecorationData().GetValueOrDefault(decorationId) is { rewardUnlock: true }
            ? 0
            : GarageFunc.Instance.GetDecorationUpdateData(decorationId)?.decorationCoin;

    /// <summary>
    /// Claims gifts again that this progress lacks, and buys decorations again, as far as its gems suffice. Each is placed as it was, unless
    /// something else was bought for its place here, or chosen later.
    /// </summary>
    /// <returns>Whether any was missing and could be paid for.</returns>
    bool BuyAgain(GarageData elsewhere, Dictionary<int, long> chosenAt)
    {
        if (elsewhere.receivedGem)
            GarageGift.Grant(); // Some may have been paid for with it, and whoever owns any does not get it later.
        var data = Model.data;
        var gifts = GearGift.FindMissing(elsewhere);
        bool any = gifts.Count > 0;
        var chosenHereLater = ChoiceTimes.FindLater(ChoiceTimes.Load(), chosenAt);
        List<int> lacked = [.. elsewhere.unlockDecoration.Keys.Where(id => !data.IsDecoUnlocked(id))];
        gifts.ForEach(static gear => GearGift.Grant(gear, isWithEvent: true)); // Some may have been paid for with their gems.
        foreach (int id in lacked)
        {
            if (
                PriceOf(id) is not { } price
                || !GamePropController.instance.DecreasePropCountCommand(GamePropId.Gem, PropSource.garageConsume, price, isWithEvent: true)
            )
                continue;
            Model.UnlockDecoration(id);
            any = true;
            foreach (var (pointId, point) in GarageFunc.Instance.GetAllPointData())
                if (
                    elsewhere.decoration.GetValueOrDefault(pointId) == id
                    && !chosenHereLater.Contains(pointId)
                    && data.decoration.GetValueOrDefault(pointId, point.Free) is var placed
                    && (placed == point.Free || elsewhere.IsDecoUnlocked(placed)) // The player had that there, too, and has replaced it.
                )
                    data.SetDecoration(pointId, id);
        }
        if (any)
            Model.Save();
        return any;
    }

    /// <summary>Returns the points whose decoration was chosen later elsewhere and is owned here.</summary>
    List<int> FindPlacedLater(GarageData elsewhere, Dictionary<int, long> chosenAt)
    {
        var later = ChoiceTimes.FindLater(chosenAt, ChoiceTimes.Load());
        return
        [
            .. elsewhere
                .decoration.Where(place => later.Contains(place.Key) && Model.data.IsDecoUnlocked(place.Value))
                .Select(static place => place.Key),
        ];
    }

    /// <returns>Whether any point has shown something else.</returns>
    bool PlaceAgain(GarageData elsewhere, Dictionary<int, long> chosenAt)
    {
        bool any = false;
        foreach (int pointId in FindPlacedLater(elsewhere, chosenAt))
        {
            any |= Model.data.decoration.GetValueOrDefault(pointId) != elsewhere.decoration[pointId];
            Model.data.SetDecoration(pointId, elsewhere.decoration[pointId]);
            ChoiceTimes.TakeOver(chosenAt, pointId);
        }
        if (any)
            Model.Save();
        return any;
    }
}
