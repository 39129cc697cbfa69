namespace Pelvane.Tests;

/// <summary>These tests are short forms of what "bench career" plays at length.</summary>
public sealed class RefitTests : PlayerTests
{
    [Fact]
    public void A_new_player_spends_what_two_won_deals_pay()
    {
        using var mechanic = new Mechanic(() => new(data), seed: 1);
        mechanic.PlayUntil(static books => books is { Wins: >= 2, Affordable: 0 });
        Assert.InRange(mechanic.Books.Steps, 4, 6);
    }

    [Fact]
    public void Three_vehicles_are_refitted_and_nothing_is_lost_though_the_program_dies_again_and_again()
    {
        using var mechanic = new Mechanic(() => new(data), seed: 2);
        mechanic.PlayUntil(static books => books.Begun == 1);
        mechanic.Give(2000);
        mechanic.PlayUntil(static books => books.Finished == 3, killChance: .08, mostKills: 10);
        Assert.Equal(Enumerable.Range(1, 15), mechanic.KindsDone);
        // On his way back to the hall he may already take on the fourth vehicle and read its story.
        Assert.Equal(["1_1", "1_2", "1_3", "2_1", "2_2", "2_3", "3_1", "3_2", "3_3"], mechanic.StoriesRead.Except(["4_1"]));
        Assert.NotEqual(0, mechanic.Kills);
    }
}
