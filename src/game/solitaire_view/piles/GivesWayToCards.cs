namespace Zanth;

/// <summary>Hides a button over the table while a column reaches down to it, so that the last card can be seen and pressed.</summary>
public sealed class GivesWayToCards : Component
{
    protected override void OnUpdate()
    {
        bool isFree = !GameCardPosFunc.instance.ReachesDownTo(Rect);
        var group = Object.GetOrAdd<CanvasGroup>();
        group.Alpha = isFree ? 1 : 0;
        group.TakesHits = isFree;
    }
}
