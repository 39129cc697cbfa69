namespace Game.Common;

// Remembers the copy on which game and server last agreed. It tells the server whether anybody has played here since.
partial class SynchroniesController
{
    /// <summary>The digest of the server's copy, and that of the local progress at the same moment. Applying a copy may drop parts of it.</summary>
    readonly PlayerPrefsStringProperty agreedCopy = new(DataKeyConst.AgreedCopyPrefix + "Server", ""),
        agreedProgress = new(DataKeyConst.AgreedCopyPrefix + "Local", "");

    /// <summary>
    /// The digests of the copies that were agreed on before. A server that comes back with one of them has lost the later ones, as after a
    /// restore from its backup.
    /// </summary>
    readonly PlayerPrefsStringProperty earlierCopies = new(DataKeyConst.AgreedCopyPrefix + "Earlier", "");
    const int EarlierCopiesKept = 40;

    /// <summary>A new installation has agreed on nothing and played nothing, so whatever the server has is newer.</summary>
    const string NewInstallation = "none";

    /// <summary>The progress that the latest login carries.</summary>
    string? sentWithLogin;

    /// <summary>Returns what a login sends as its progress.</summary>
    public string BuildTextForLogin() => sentWithLogin = TryBuildText() ?? "{}";

    public string AgreedCopyForLogin() => AgreedCopyOf(sentWithLogin!);

    /// <summary>Returns the digest of the agreed copy when the progress has not changed since, and otherwise an empty text.</summary>
    string AgreedCopyOf(string sent) =>
        agreedCopy.Value == "" && User.IsFirsLogin ? NewInstallation
        : DigestOf(sent) == agreedProgress.Value ? agreedCopy.Value
        : "";

    /// <summary>Whether a copy from the server now replaces something that was played on this computer.</summary>
    bool HasPlayedSinceAgreement => TryBuildText() is { } text && AgreedCopyOf(text) == "";

    /// <summary>The server has taken a copy, or keeps the agreed one when nothing has changed.</summary>
    void AgreeOnSent(string sent)
    {
        if (AgreedCopyOf(sent) is "" or NewInstallation)
            AgreeOn(DigestOf(sent), DigestOf(sent));
    }

    void AgreeOn(string serverCopy, string progress)
    {
        var earlier = earlierCopies.Value.Split(' ').Prepend(agreedCopy.Value).Where(digest => digest != "" && digest != serverCopy);
        earlierCopies.Value = string.Join(' ', earlier.Distinct().Take(EarlierCopiesKept));
        agreedCopy.Value = serverCopy;
        agreedProgress.Value = progress;
    }

    /// <summary>Whether the local progress has grown out of a copy that the server takes for another computer's.</summary>
    bool HasOutgrown(CloudCopy copy) => earlierCopies.Value.Split(' ').Contains(copy.Digest) && !copy.IsAheadOf(BuildCopy());

    /// <summary>Lets the next save replace the server's copy, as if somebody had played here.</summary>
    void ForgetAgreement() => agreedProgress.Value = "";

    static string DigestOf(string text) => text == "{}" ? "" : CloudCopy.Parse(text).Digest;
}
