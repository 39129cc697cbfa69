namespace Pelvane.Server;

/// <summary>
/// Commands for tests and for developers on this machine: turn the clock, let requests go wrong, let them go right again.
/// <c>curl -d "kind=cut&amp;path=/static&amp;amount=5000&amp;times=2" http://127.0.0.1:8080/developer/trouble</c>
/// </summary>
internal sealed class Developer(Clock clock, Troubles troubles)
{
    public void Offer(Api api)
    {
        Command(api, "clock", call => clock.Jump(call.Int("seconds")));
        Command(
            api,
            "trouble",
            call => troubles.Add(new(Kind(call.Text("kind")), call.Text("path"), call.Int("amount"), call.Int("times")))
        );
        Command(api, "calm", _ => troubles.Clear());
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
            open: true
        );

    static TroubleKind Kind(string name) =>
        Enum.TryParse<TroubleKind>(name, ignoreCase: true, out var kind)
            ? kind
            : throw new Refusal(ResultCode.InvalidParameter, $"no trouble is called {name}");
}
