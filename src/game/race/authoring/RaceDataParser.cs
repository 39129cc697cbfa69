using Google.Protobuf;
using Upload = Pelvane.Protocol.Racing.RaceData;

namespace Race;

/// <summary>A developer's component that splits an uploaded race into its two runs, and logs each in the form that the server hands out.</summary>
public sealed class RaceDataParser : Component
{
    /// <summary>The upload, in Base64.</summary>
    public string data = "";

    protected override void OnStart()
    {
        var upload = Upload.Parser.ParseFrom(Convert.FromBase64String(data));
        Log.Info(Convert.ToBase64String(upload.PlayerData?.ToByteArray() ?? []));
        Log.Info(Convert.ToBase64String(upload.OpponentData?.ToByteArray() ?? []));
    }
}
