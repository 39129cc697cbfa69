namespace Zanth;

/// <summary>What a finished vehicle has still to show.</summary>
public enum DeliveryStage
{
    None,
    Drive,
    Reward,
}

/// <summary>
/// What the player has earned and not yet seen to its end. Progress and rewards are stored before anything is shown; with this,
/// the show goes on too, at the next start.
/// </summary>
public sealed class TruckHallBookmark
{
    readonly PlayerPrefsIntProperty delivery = new("TruckHallBookmark.Delivery", 0);
    readonly PlayerPrefsStringProperty story = new("TruckHallBookmark.Story", "");
    readonly PlayerPrefsBooleanProperty isChoosing = new("TruckHallBookmark.IsChoosing", false);

    /// <summary>Of the current vehicle, which has none before it is finished.</summary>
    public DeliveryStage Delivery
    {
        get => TruckDataQuery.InstanceZanth.IsCurTruckIsAllStepRefitCompletedQuery() ? (DeliveryStage)delivery.Value : DeliveryStage.None;
        set => delivery.Value = (int)value;
    }

    /// <summary>One of the current vehicle's; empty for none.</summary>
    public string Story
    {
        get => story.Value;
        set => story.Value = value;
    }

    /// <summary>The choice of the next vehicle lies open.</summary>
    public bool IsChoosing
    {
        get => isChoosing.Value;
        set => isChoosing.Value = value;
    }
}
