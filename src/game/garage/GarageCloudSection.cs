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
        return () => BuyAgain(mine);
    }

    public void Apply(CloudCopy copy) =>
        Model.SynData(copy.Data.GarageDecoration, copy.Data.GarageUnlockDecoration, copy.Data.GarageSkinRewardGear, copy.Data.ReceivedGem);

    /// <summary>
    /// Buys decorations again that another computer's progress lacks, as far as its gems suffice. Each is placed as it was, unless something else
    /// was bought for its place there.
    /// </summary>
    /// <returns>Whether any was missing and could be paid for.</returns>
    bool BuyAgain(GarageData mine)
    {
        if (mine.receivedGem)
            GarageGift.Grant(); // Some may have been paid for with it, and whoever owns any does not get it later.
        var data = Model.data;
        bool any = false;
        foreach (int id in mine.unlockDecoration.Keys.Where(id => !data.IsDecoUnlocked(id)))
        {
            if (
                GarageFunc.Instance.GetDecorationUpdateData(id) is not { decorationCoin: var price }
                || !GamePropController.instance.DecreasePropCountCommand(GamePropId.Gem, PropSource.garageConsume, price, isWithEvent: true)
            )
                continue;
            Model.UnlockDecoration(id);
            any = true;
            foreach (var (pointId, point) in GarageFunc.Instance.GetAllPointData())
                if (mine.decoration.GetValueOrDefault(pointId) == id && data.decoration.GetValueOrDefault(pointId) == point.Free)
                    data.SetDecoration(pointId, id);
        }
        if (any)
            Model.Save();
        return any;
    }
}
