using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

/// <summary>Plays every mode on a server whose answers are each wrong in one place.</summary>
public class AnswerSweepTests
{
    const int Games = 4;

    [Fact]
    public void The_game_can_be_played_on_answers_that_each_have_a_wrong_value()
    {
        string content = Path.Combine(AppContext.BaseDirectory, "content");
        using var server = new FaultyServer(content);
        using var sweep = new SaveSweep(content, server: server);
        // Without a login the game would ask for nothing else.
        var faults = server
            .Answers.Where(static answer => answer.Key != WebConst.GuestLogin)
            .ToDictionary(static answer => answer.Key, static answer => JsonFaults.Of(answer.Value, alike: 1).ToArray());
        for (int game = 0; game < Games; game++)
        {
            server.Change = (path, answer) =>
                faults.TryGetValue(path, out var known)
                && known[known.Length * game / Games] is var (place, kind)
                && JsonFaults.WithFault(answer, place, kind) is JObject changed
                    ? changed
                    : answer;
            string? wrong = sweep.Try([], []);
            Assert.True(wrong == null, wrong);
        }
    }
}
