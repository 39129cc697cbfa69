/*
 * Turns developer commands into single calls on the clock, the fault injector and the cloud saves,
 * through one wrapper that supplies their empty reply.
 */
namespace Pelvane.Server;

/// <summary>Maps the general developer commands: move the clock, inject a fault, clear all faults, forget a cloud copy.</summary>
internal sealed class Developer(Clock clock, FaultInjector faults, CloudSaves cloud)
{
    public void MapRoutes(Api api)
    {
        Command(api, "clock", call => clock.Advance(call.Int("seconds")));
        // Kind runs before Add, so an unknown name is refused and nothing is queued.
        Command(api, "trouble", call => faults.Add(new(Kind(call.Text("kind")), call.Text("path"), call.Int("amount"), call.Int("times"))));
        Command(api, "calm", _ => faults.Clear());
        Command(api, "forget-cloud-copy", call => cloud.Forget(call.Int("userid")));
    }

    static void Command(Api api, string name, Action<Call> run) =>
        api.DeveloperCommand(
            name,
            call =>
            {
                run(call);
                return Reply.Empty;
            }
        );

    /// <summary>
    /// Case is ignored, so "slow" and "Slow" both give FaultKind.Slow.
    /// </summary>
    static FaultKind Kind(string name) =>
        Enum.TryParse<FaultKind>(name, ignoreCase: true, out var kind)
            ? kind
            : throw new Refusal(ResultCode.InvalidParameter, $"no trouble is called {name}");
}
