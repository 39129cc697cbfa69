/*
 * Plays one seeded career: it waits until a first vehicle is begun, grows the player, runs each
 * errand of Errand.All in order, then compares with the server's data.
 */
namespace Pelvane.Tests;

/// <summary>This test is the short form of "bench career".</summary>
public sealed class CareerTests : PlayerTests
{
    [Fact]
    public void Every_mode_is_played_in_one_career_and_the_books_balance()
    {
        using var player = new Mechanic(() => new(data), seed: 1);
        player.PlayUntil(static books => books.Begun == 1);
        player.Grow();
        foreach (var errand in Errand.All)
            player.Run(errand);
        player.CompareWithServer(Path.Combine(data, "server"), Path.Combine(AppContext.BaseDirectory, "content"));
    }
}
