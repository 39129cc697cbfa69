/*
 * Builds the `answers` command, which replays the game against a server whose answers it damages.
 * The server's answers are first kept as text, and their fields are turned into faults that
 * `FaultProof` hands back in groups. For each group the callback installs a new `server.Change`,
 * and `sweep.Try` then plays with it; the proof's result becomes the exit code.
 */
using System.CommandLine;
using Newtonsoft.Json.Linq;
using Pelvane.Tests;

namespace Pelvane.Bench;

/// <summary>This proof puts each fault into each field of a server's answers, and plays every mode.</summary>
static class Answers
{
    public static Command Command()
    {
        var filters = new Argument<string[]>("filters")
        {
            Description = "Damage only the answers with one of these texts in their path",
        }.RejectOptions();
        var share = CommandLines.PairOption(
            "--share",
            '/',
            "1/4",
            "Take only this share of the faults, to run several processes side by side"
        );
        var command = new Command("answers", "Damage each field of a server's answers in turn, and check that the game can still be played")
        {
            filters,
            share,
        };
        command.SetAction(parsed =>
        {
            Console.SetError(TextWriter.Null);
            Log.ConsoleLevel = LogKind.Error;
            string content = Path.Combine(Starts.Folder, "content");
            using var server = new FaultyServer(content);
            using var sweep = new SaveSweep(content, server: server);
            string[] names = parsed.GetValue(filters) ?? [];
            // The answers are copied as text before `server.Change` is set, so the faults are
            // derived from undamaged answers.
            var answers = server.Answers.ToDictionary(static answer => answer.Key, static answer => answer.Value.ToString());
            HashSet<FieldFault> met = [];
            int code = new FaultProof(faults =>
            {
                // A group may hold only one fault for a path, since `ToDictionary` throws on a
                // second one with the same key.
                var damaged = faults.ToDictionary(static fault => fault.Record);
                server.Change = (path, answer) =>
                {
                    if (!damaged.TryGetValue(path, out var fault))
                        return answer;
                    met.Add(fault);
                    return JObject.Parse(fault.Text());
                };
                return sweep.Try([], []);
            }).Run(
                answers
                    .Where(answer => names.Length == 0 || names.Any(name => answer.Key.Contains(name, StringComparison.OrdinalIgnoreCase)))
                    .SelectMany(static answer => Saves.OfFields(answer.Key, answer.Value, alike: 1))
                    // A server may take the card game off its list, and then there is none to play.
                    .Where(static fault => !fault.What.StartsWith("data.supportgame")),
                parsed.GetValue(share) ?? new(1, 1)
            );
            // `met` is a set, so a fault whose answer is asked for repeatedly counts once. The
            // number is only printed and does not change the exit code.
            Console.WriteLine($"{met.Count} faults have reached the game");
            return code;
        });
        return command;
    }
}
