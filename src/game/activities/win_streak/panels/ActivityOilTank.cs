namespace Zanth;

/// <summary>One tank of the win streak's overview.</summary>
public sealed class ActivityOilTank : Component
{
    /// <summary>The tank's number, from 1 to 4.</summary>
    public int buffLevel = 1;
    public Image img_oilTank = null!;
    public Text text_num = null!;

    /// <summary>The glow and the marks of a full tank.</summary>
    public SceneObject[] obj_completeState = [];

    public void RefreshState()
    {
        var query = ActivityQuery.Instance;
        int wins = query.GetNowStreakTime();
        int targetStreakCount = query.GetAwardTime()[buffLevel - 1];
        bool isFull = wins >= targetStreakCount;
        img_oilTank.Sprite = TankPictures.Whole(buffLevel, isOpen: isFull);
        text_num.Value = buffLevel == query.GetNowStreakLevel() + 1 ? $"{wins}/{targetStreakCount}" : $"{targetStreakCount}";
        foreach (var mark in obj_completeState)
            mark.SetActive(isFull);
    }
}
