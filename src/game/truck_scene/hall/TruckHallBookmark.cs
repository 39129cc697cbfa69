namespace Zanth;

/// <summary>The stage of a finished vehicle's delivery that has yet to be shown.</summary>
public enum DeliveryStage
{
    None,
    Drive,
    Reward,
}

/// <summary>
/// Saves which story, delivery or choice the player has not seen to its end. Progress and rewards are saved before anything is shown; this
/// record lets the presentation resume at the next start too.
/// </summary>
public sealed class TruckHallBookmark
{
    readonly PlayerPrefsIntProperty delivery = new("TruckHallBookmark.Delivery", 0);
    readonly PlayerPrefsStringProperty story = new("TruckHallBookmark.Story", "");
    readonly PlayerPrefsIntProperty storyLine = new("TruckHallBookmark.StoryLine", 0);
    readonly PlayerPrefsBooleanProperty isChoosing = new("TruckHallBookmark.IsChoosing", false);

    /// <summary>The pending delivery stage of the current vehicle. It is None until the vehicle is finished.</summary>
    public DeliveryStage Delivery
    {
        get => TruckDataQuery.InstanceZanth.IsCurTruckIsAllStepRefitCompletedQuery() ? (DeliveryStage)delivery.Value : DeliveryStage.None;
        set => delivery.Value = (int)value;
    }

    /// <summary>The id of the current vehicle's unfinished story, or empty.</summary>
    public string Story
    {
        get => story.Value;
        set
        {
            if (value != story.Value)
                StoryLine = 0;
            story.Value = value;
        }
    }

    /// <summary>The line of the unfinished story that the player is reading.</summary>
    public int StoryLine
    {
        get => storyLine.Value;
        set => storyLine.Value = value;
    }

    /// <summary>Whether the player was choosing the next vehicle.</summary>
    public bool IsChoosing
    {
        get => isChoosing.Value;
        set => isChoosing.Value = value;
    }

    /// <summary>Forgets what was still to be shown, because newer progress has been loaded.</summary>
    /// <param name="keepsStory">Whether the player still works on the vehicle to which the story belongs.</param>
    public void Clear(bool keepsStory = false)
    {
        Delivery = DeliveryStage.None;
        IsChoosing = false;
        if (!keepsStory)
            Story = "";
    }
}
