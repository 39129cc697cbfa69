/*
 * Checks the garage's rules and saved record without playing through the screens: what a player
 * owns and has placed, gifts, red dots, reward gears and the tables from the server. xUnit builds
 * a new instance for each test case, so each has its own CardGame. Tests change the model, the gem
 * count or the stored text and then query the result; what depends on loading needs a Restart in
 * between.
 */
namespace Pelvane.Tests;

public sealed class GarageTests : IDisposable
{
    readonly CardGame game = new();

    public void Dispose() => game.Dispose();

    static GarageModel Model => CardGame.Model<GarageModel>();
    static GarageDataQuery Query => GarageDataQuery.InstanceZanth;
    static GarageFunc Tables => GarageFunc.Instance;
    /// <summary>
    /// One free decoration for each of the points 1 to 8, in that order, so free[1..] means the
    /// points from 2 on.
    /// </summary>
    static readonly int[] free = [100, 200, 300, 400, 500, 600, 700, 800];

    static void HoldGems(int count) => GamePropController.instance.SetPropCountCommand(GamePropId.Gem, count);

    /// <summary>
    /// Stored text is read on loading, so the restart is what brings the record in.
    /// </summary>
    void StartWith(string record)
    {
        GameStorageTool.SaveString("GarageData", record);
        game.Restart();
    }

    [Fact]
    public void A_stored_garage_stays_as_it_is_and_new_points_get_what_is_free()
    {
        StartWith("""{"decoration":{"1":102},"unlockDecoration":{"100":0,"102":0},"rewardPropInfo":{"1":true},"receivedGem":false}""");
        // Point 1 keeps its 102, and the seven points that the record lacks get their free
        // decoration.
        Assert.Equal([102, .. free[1..]], Model.data.decoration.Values);
        Assert.Equal([100, 102, .. free[1..]], Model.data.unlockDecoration.Keys);
        Assert.True(Tables.GetIsReward(1));
        Assert.EndsWith(
            """
            "rewardPropInfo":{"1":true},"receivedGem":true}
            """,
            GameStorageTool.LoadString("GarageData", "")
        );
    }

    /// <summary>
    /// The records are broken in three ways: cut off in the middle, a null where the places belong,
    /// and a key that is no number.
    /// </summary>
    [Theory]
    [InlineData("{\"decoration\":{\"1\":10")]
    [InlineData("{\"decoration\":null}")]
    [InlineData("{\"decoration\":{\"wall\":101}}")]
    public void A_damaged_record_is_kept_aside_and_the_garage_begins_anew(string record)
    {
        StartWith(record);
        Assert.Equal(free, Model.data.decoration.Values);
        Assert.Equal(record, GameStorageTool.LoadString("GarageData.damaged", ""));
    }

    [Theory, InlineData(199, true), InlineData(200, false)]
    public void The_gift_of_200_gems_is_for_who_has_fewer(int gems, bool isDue)
    {
        HoldGems(gems);
        game.Restart();
        // The limit itself is out: 199 gems still get the gift, 200 do not.
        Assert.Equal(isDue, !Model.data.receivedGem);
    }

    /// <summary>
    /// In the first case 101 and 103 both belong to point 1, and the later one stands. In the
    /// second the 0 makes the places unsound, so all points fall back to what is free, yet 101 and
    /// 202 are still owned.
    /// </summary>
    [Theory]
    [InlineData(new[] { 101, 103, 202 }, new[] { 103, 202 })]
    [InlineData(new[] { 101, 0, 202 }, new[] { 100, 200 })]
    public void A_copy_from_the_cloud_brings_all_that_is_owned_and_its_places_when_they_are_sound(int[] placed, int[] shown)
    {
        // 801 is missing from the expected list below: the copy replaces what was owned here and
        // is not added to it.
        Model.UnlockDecoration(801);
        Model.SynData(placed, [304], [true, true, false], receivedGem: false);
        game.Restart();
        Assert.Equal([.. shown, .. free[2..]], Model.data.decoration.Values);
        Assert.Equal(free.Concat(placed).Append(304).Where(static id => id != 0).Order(), Model.data.unlockDecoration.Keys.Order());
        Assert.Equal([true, true, false], Model.GetSortRewardInfos());
        Assert.True(Model.data.receivedGem);
    }

    [Fact]
    public void A_point_has_its_red_dot_while_a_first_thing_can_be_bought_there()
    {
        int[] Dotted() =>
            [
                .. Tables
                    .GetAllPointData()
                    .Where(static point => Query.IsPointNeedShowRedPoint(point.Key, point.Value))
                    .Select(static point => point.Key),
            ];

        // One gem below the price of 101, nothing can be bought at any point.
        HoldGems(Query.GetDecoPrice(101) - 1);
        Assert.Empty(Dotted());
        HoldGems(1000);
        Assert.Equal([1, 2, 3, 4], Dotted());
        // Point 1 loses its dot because a first thing is owned there, point 4 because its dot has
        // been seen.
        Model.UnlockDecoration(101);
        Model.showedRedPoint.Add(4);
        Assert.Equal([2, 3], Dotted());
        Model.UnlockDecoration(204);
        Assert.Equal([3, 5], Dotted());
        // The hall's dot follows a rule of its own: it is off although points 3 and 5 have theirs.
        Assert.False(Query.CanShowHallRedDot());
    }

    /// <summary>
    /// With 11 owned and two gears taken, gears 1 and 2 use up 5 each, which leaves 1 of 6 for gear
    /// 3. With 6 owned and three taken, gear 2 has only 1 of 5 and is shown although it is marked
    /// as taken. When all five are taken, the last stays full at 7 of 7.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 5, 1)]
    [InlineData(11, 2, 1, 6, 3)]
    [InlineData(11, 1, 5, 5, 2)]
    [InlineData(6, 3, 1, 5, 2)]
    [InlineData(32, 5, 7, 7, 5)]
    public void The_gear_is_the_lowest_that_is_not_taken_or_not_reached(int owned, int taken, int done, int needed, int gear)
    {
        // Free decorations do not count towards a gear, so only others are unlocked here.
        foreach (int id in Tables.GetAllDecorationData().Keys.Except(free).Take(owned))
            Model.UnlockDecoration(id);
        for (int i = 1; i <= taken; i++)
            Tables.SetIsReward(i, true);
        Assert.Equal((done, needed, gear), Tables.GetCurSkinGearProgress());
        Assert.Equal(taken == 5, Tables.GetIsAllReward());
    }

    [Fact]
    public void Tables_from_the_server_hold_at_once_unless_they_are_none()
    {
        Tables.UpdateGarageDecorationUpdateConfig(
            """{"data":{"101":{"decorationCoin":7},"801":{"decorationCoin":20},"901":{"decorationCoin":500}}}"""
        );
        foreach (string none in new[] { "", "<html>", """{"version":"2.0.0"}""", """{"data":null}""" })
            Tables.UpdateGarageDecorationUpdateConfig(none);
        // The total is 7 + 20; the 500 of 901 is not in it. The four empty or unreadable answers
        // have left the table as it was.
        Assert.Equal(27, Query.GetCanBuyDecoTotalPrice());
        Model.UnlockDecoration(801);
        Assert.Equal(7, Query.GetCanBuyDecoTotalPrice());

        Tables.UpdateGarageLevelRewardConfig("""{"data":{"3":{"levelInterval":30},"1":{"levelInterval":1},"2":{"levelInterval":10}}}""");
        // A level gets the highest interval that it has reached, whatever the order of the rows: 9
        // gives 1, 10 gives 10 and 100 gives 30. Level 0 is below all of them and gets the first.
        Assert.Equal([1, 1, 10, 30], new[] { 0, 9, 10, 100 }.Select(static level => Tables.GetGarageLevelRewardData(level).levelInterval));

        Tables.UpdateDiceConfig("""{"data":{"1":{"bet":25,"side1Num":1,"side6Num":6,"side2Weight":9}}}""");
        // The six numbers come first, then the six weights; a side that the table leaves out
        // counts as 0.
        Assert.Equal([1, 0, 0, 0, 0, 6, 0, 9, 0, 0, 0, 0], [.. Tables.BetDiceData[25].num, .. Tables.BetDiceData[25].weight]);
    }
}
