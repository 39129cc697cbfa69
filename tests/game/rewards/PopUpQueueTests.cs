/*
 * Fills the hall's pop-up queue with entries in mixed order, calls it twice as two arrivals would,
 * and records which entries open.
 */
namespace Pelvane.Tests;

public sealed class PopUpQueueTests
{
    [Fact]
    public void One_opens_at_an_arrival_and_only_those_that_stay_ask_at_the_next()
    {
        using var world = new GameWorld();
        var queue = PriorityPopPanelController.instance;
        List<string> opened = [];
        void Add(string name, int order, Func<bool>? wants, bool stays = false) =>
            queue.AddHallPopPanelEntry(
                new()
                {
                    Order = order,
                    Condition = wants,
                    OpenFunc = () => opened.Add(name),
                    IsNeedDelete = !stays,
                }
            );

        // At the first call "mute" has no condition and "unwilling" refuses, so "tasks" wins with
        // order 4, ahead of "late tasks" which was added after it. "list" would throw if it were
        // asked. At the second call only "offer" is left, since the others do not stay, even those
        // that never opened.
        Add("offer", 5, static () => true, stays: true);
        Add("list", 6, static () => throw new InvalidOperationException("asked after the winner"));
        Add("tasks", 4, static () => true);
        Add("late tasks", 4, static () => true);
        Add("unwilling", 3, static () => false);
        Add("mute", 1, null);
        queue.ForcePopPanelInHall();
        Assert.Equal(["tasks"], opened);
        queue.ForcePopPanelInHall();
        Assert.Equal(["tasks", "offer"], opened);
    }
}
