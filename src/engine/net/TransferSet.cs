namespace Pelvane;

/// <summary>The running HTTP requests.</summary>
public sealed class TransferSet
{
    readonly List<Transfer> running = [];
    readonly HttpMessageInvoker network;

    public int Count => running.Count;

    internal TransferSet(HttpMessageHandler network) => this.network = new(network, disposeHandler: false);

    internal void Add(Transfer transfer)
    {
        running.Add(transfer);
        _ = transfer.Exchange(network);
    }

    internal void Step(float seconds)
    {
        if (running.Count == 0)
            return;
        int count = running.Count; // Transfers that a callback starts wait for the next frame.
        for (int i = 0; i < count; i++)
            running[i].Step(seconds);
        running.RemoveAll(static t => t.IsOver);
    }

    /// <summary>Aborts all requests without raising their events.</summary>
    internal void AbortAll()
    {
        foreach (var transfer in running.Where(static t => !t.IsOver))
        {
            Log.Info($"Given up: {transfer.Address}");
            transfer.Abort();
        }
        running.Clear();
    }
}
