namespace Zanth;

/// <summary>One award on the week's bar. It takes no taps, because the claim that reaches it grants it.</summary>
public sealed class WeekAwardLocalItem : Component
{
    public Image img_prop = null!;
    public Text text_count = null!;

    /// <summary>The points that the award needs, before and after it is reached.</summary>
    public Text text_point = null!,
        text_pointReached = null!;
    public SceneObject img_check = null!,
        img_done = null!;

    public void Init(int id)
    {
        var query = ActivityQuery.Instance;
        if (query.GetDTWeekLocalAward(id) is [.., var reward])
        {
            img_prop.Sprite = PropPictures.Of(reward.GamePropId);
            text_count.Value = $"{reward.Count}";
        }
        text_point.Value = text_pointReached.Value = $"{query.GetDTWeedAwardLocalNeedPoints(id)}";
        bool isReached = query.GetWeekAwardStateLocal(id) == WeekAwardState.Reached;
        text_point.Object.SetActive(!isReached);
        img_check.SetActive(isReached);
        img_done.SetActive(isReached);
    }
}
