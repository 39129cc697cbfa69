namespace AppController;

/// <summary>Holds the unfinished requests to the game server, and aborts them when the program ends.</summary>
public sealed class AppQuitController : Component
{
    static readonly PerRun<List<Transfer>> webRequests = new(static () => []);

    static List<Transfer> _webRequests => webRequests.Value;

    /// <summary>Lists a request until <see cref="RemoveWebRequest"/>. A finished one is ignored.</summary>
    public static void AddWebRequest(Transfer request)
    {
        if (!IsWebDone(request) && !_webRequests.Contains(request))
            _webRequests.Add(request);
    }

    public static void RemoveWebRequest(Transfer request) => _webRequests.Remove(request);

    public static bool IsWebDone(Transfer request) => request.IsOver;

    public static void ClearWebRequest()
    {
        Log.Info("AppQuitController.ClearWebRequest:");
        foreach (var request in _webRequests.Where(static request => !IsWebDone(request)))
        {
            Log.Info($"AppQuitController.ClearWebRequest: abort web, url = {request.Address}");
            request.Abort();
        }
        _webRequests.Clear();
    }

    protected override void OnQuit() => ClearWebRequest();
}
