namespace Race;

/// <summary>Keeps the upload of a race until the server has answered it, so that a race also counts that ends without a connection.</summary>
static class UnsentRace
{
    static string Kept
    {
        get => GameStorageTool.LoadString(DataKeyConst.RaceUnsentUpload, "");
        set => GameStorageTool.SaveString(DataKeyConst.RaceUnsentUpload, value);
    }

    public static bool Exists => Kept != "";

    /// <summary>A race that still waits gives way to the new one. Within a season, both are of the same match, which counts once.</summary>
    public static void Keep(string base64)
    {
        Kept = base64;
        RaceTries.Starts = 0; // Who has driven to the end has not left.
        Engine.Preferences.Flush();
    }

    /// <summary>Lets go of the race, unless the server could not judge it.</summary>
    public static void NoteResult(int code)
    {
        if (
            code
            is not (
                WebResultCode.NetError
                or WebResultCode.ServerErrorInternal
                or WebResultCode.ServerErrorOut
                or WebResultCode.ServerUnderMaintenance
            )
        )
            Kept = "";
    }

    /// <summary>Sends it again. Every request for the season, the standing or a match comes after this, because the race changes them.</summary>
    /// <param name="onResult">Gets the result's code, if there is a race to send.</param>
    public static IEnumerator Send(Action<int>? onResult = null)
    {
        if (!Exists)
            yield break;
        string upload = Kept;
        var call = RaceServer.Upload(upload);
        yield return call;
        if (Kept == upload) // Another account may have signed in meanwhile.
            NoteResult(call.Result.code);
        onResult?.Invoke(call.Result.code);
    }
}
