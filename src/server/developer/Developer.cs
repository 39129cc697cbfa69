namespace Pelvane.Server;

/// <summary>
/// Maps commands for tests and for developers on this machine: move the clock, inject a fault, clear all faults. <c>curl -d
/// "kind=cut&amp;path=/static&amp;amount=5000&amp;times=2" http://127.0.0.1:8080/developer/trouble</c>
/// </summary>
internal sealed class Developer(Clock clock, FaultInjector faults, CloudSaves cloud)
{
    public void MapRoutes(Api api)
    {
        Command(api, "clock", call => clock.Advance(call.Int("seconds")));
        Command(api, "trouble", call => faults.Add(new(Kind(call.Text("kind")), call.Text("path"), call.Int("amount"), call.Int("times"))));
        Command(api, "calm", _ => faults.Clear());
        Command(api, "forget-cloud-copy", call => cloud.Forget(call.Int("userid")));
    }

    static void Command(Api api, string name, Action<Call> run) =>
        api.Post(
            "/developer/" + name,
            call =>
            {
                if (!call.IsFromThisMachine)
                    throw new Refusal(ResultCode.NotOffered);
                run(call);
                return Reply.Empty;
            },
            anonymous: true
        );

    static FaultKind Kind(string name) =>
        Enum.TryParse<FaultKind>(name, ignoreCase: true, out var kind)
            ? kind
            : throw new Refusal(ResultCode.InvalidParameter, $"no trouble is called {name}");
}
