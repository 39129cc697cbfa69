namespace Zanth.Common;

/// <summary>Delivers the push messages of a developer command. Those that come before the start wait for it.</summary>
public sealed class LocalPushMessaging : IPushMessaging
{
    readonly Queue<IncomingPush> waiting = [];
    Action<IncomingPush>? onMessage;

    public void Start(Action<string> onToken, Action<IncomingPush> onMessage)
    {
        this.onMessage = onMessage;
        onToken($"local-{Guid.NewGuid():N}");
        while (waiting.TryDequeue(out var message))
            onMessage(message);
    }

    public void Deliver(IncomingPush message)
    {
        if (onMessage == null)
            waiting.Enqueue(message);
        else
            onMessage(message);
    }
}
