/*
 * Switches between hall and table at random short intervals, then checks that nothing blocks the
 * game and that hardly any components are left over.
 */
namespace Pelvane.Tests;

public sealed class SceneTests : PlayerTests
{
    [Fact]
    public void However_a_player_hurries_from_place_to_place_nothing_stays_behind()
    {
        using (var game = new RunningGame(data, "off"))
        {
            game.Do("speed 20");
            game.Arrive();
            game.Do("go table", "wait panel MainPanel 60", "go hall", "wait ready enterGameBtn 60", "wait 2");
            // Both places have been visited by now, so what a first visit creates is already in
            // this count.
            int before = Components(game);
            var chance = new Random(5);
            for (int i = 0; i < 30; i++)
            {
                game.Do("go table", "go hall", i % 10 == 9 ? "go restart" : "go table");
                game.Do(FormattableString.Invariant($"wait {chance.NextDouble() * chance.NextDouble() * 3:0.00}"));
            }
            game.Do("wait 4", "go hall", "wait ready enterGameBtn 60", "wait 3");
            Assert.StartsWith("0 blocks, curtain up", game.Do("state"));
            Assert.InRange(Components(game), 1, before + 20);
            game.Do("expect errors 0");
        }
    }

    /// <summary>
    /// The count is the first word of the state's third part: "a, b, 812 c" gives 812.
    /// </summary>
    static int Components(RunningGame game) => int.Parse(game.Do("state").Split(", ")[2].Split(' ')[0]);
}
