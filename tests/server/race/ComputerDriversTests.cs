/*
 * Checks over many seasons that the computer drivers' standings look varied, both in the faces at
 * the top and in the spread of cups.
 */
using Pelvane.Server;
using Zanth;

namespace Pelvane.Tests;

public class ComputerDriversTests
{
    /// <summary>A driver whose face the player wears is shown with its likeness, which must not stand beside it either.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(.1)]
    [InlineData(.5)]
    [InlineData(1)]
    public void The_first_three_of_a_season_look_different(double progress)
    {
        foreach (int season in Enumerable.Range(1, 50))
        {
            var faces = ComputerDrivers
                .Standings(season, progress)
                .OrderByDescending(static driver => driver.Cups)
                .Take(3)
                .Select(static driver => ComputerDrivers.AvatarOf(driver.UserId))
                .ToList();
            // Three faces and their three likenesses must be six different ones. Where cups are
            // equal, the stable sort keeps the order of Standings, so that order decides who is
            // among the three.
            Assert.Equal(6, faces.Concat(faces.Select(Faces.LikenessOf)).Distinct().Count());
        }
    }

    [Theory, InlineData(2), InlineData(4)]
    public void From_the_second_day_on_the_field_is_spread_out(int day)
    {
        foreach (int season in Enumerable.Range(1, 100))
        {
            // Dividing by 7.0 keeps the fraction: day 2 is about 0.29 of the season, where whole
            // numbers would give 0.
            int withTheSameCups = ComputerDrivers
                .Standings(season, day / 7.0)
                .CountBy(static driver => driver.Cups)
                .Max(static same => same.Value);
            // No number of cups may be shared by more than a quarter of the field.
            Assert.InRange(withTheSameCups, 1, ComputerDrivers.Count / 4);
        }
    }
}
