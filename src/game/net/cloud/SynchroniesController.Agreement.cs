using System.Globalization;

namespace Game.Common;

// Remembers the copy on which game and server last agreed. It tells the server whether anybody has played here since.
partial class SynchroniesController
{
    /// <summary>
    /// The digest of the server's copy, and that of the local progress at the same moment. Applying a copy may drop parts of it. The ends are for
    /// <see cref="PassedEnds"/>.
    /// </summary>
    readonly PlayerPrefsStringProperty agreedCopy = new(DataKeyConst.AgreedCopyPrefix + "Server", ""),
        agreedProgress = new(DataKeyConst.AgreedCopyPrefix + "Local", ""),
        agreedEnds = new(DataKeyConst.AgreedCopyPrefix + "Ends", "");

    /// <summary>
    /// The random id of the save whose answer is still missing, or an empty text. Only the server knows whether it has taken that save. The
    /// digest cannot tell, since the progress may have been the same before.
    /// </summary>
    readonly PlayerPrefsStringProperty unansweredSave = new(DataKeyConst.AgreedCopyPrefix + "UnansweredSave", "");

    /// <summary>The date in the agreed copy.</summary>
    readonly PlayerPrefsLongProperty agreedDate = new(DataKeyConst.AgreedCopyPrefix + "Date", 0);

    /// <summary>
    /// The copies that were agreed on before, each as "DIGEST@DATE". A server that comes back with one of them has lost the later ones, as
    /// after a restore from its backup. A later date tells that the player has put something back on another computer.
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
        : !IsAgreedProgress(sent) ? ""
        : unansweredSave.Value == "" ? agreedCopy.Value
        : SynchroniesConst.Unanswered + unansweredSave.Value + SynchroniesConst.Unanswered + agreedCopy.Value;

    bool IsAgreedProgress(string sent)
    {
        if (sent == "{}")
            return agreedProgress.Value == "";
        var copy = CloudCopy.Parse(sent);
        PassedEnds.PutBack(copy.Data, agreedEnds.Value);
        return copy.Digest == agreedProgress.Value;
    }

    /// <summary>Whether a copy from the server now replaces something that was played on this computer.</summary>
    bool HasPlayedSinceAgreement => TryBuildText() is { } text && (unansweredSave.Value != "" || AgreedCopyOf(text) == "");

    /// <summary>The server has taken a copy, or keeps the agreed one when nothing has changed.</summary>
    void AgreeOnSent(string sent)
    {
        if (sent == "{}")
            return;
        var copy = CloudCopy.Parse(sent);
        if (AgreedCopyOf(sent) is "" or NewInstallation)
            AgreeOn(copy, copy);
        else
            agreedDate.Value = copy.Data.LastSyncDataPoint;
        unansweredSave.Value = "";
    }

    /// <summary>
    /// Notes the save that is on its way. If its answer never comes, the server says at the next start whether it has taken it. This progress
    /// would otherwise replace what the player has done on another computer since.
    /// </summary>
    /// <returns>Takes it back, after an answer that says something else.</returns>
    Action ExpectAgreementOn(string sent)
    {
        if (AgreedCopyOf(sent) is not ("" or NewInstallation))
            return static () => { };
        var (copy, date, progress, ends) = (agreedCopy.Value, agreedDate.Value, agreedProgress.Value, agreedEnds.Value);
        string unanswered = unansweredSave.Value;
        AgreeOnSent(sent);
        unansweredSave.Value = Guid.NewGuid().ToString("N");
        return () =>
        {
            (agreedCopy.Value, agreedDate.Value, agreedProgress.Value, agreedEnds.Value) = (copy, date, progress, ends);
            unansweredSave.Value = unanswered;
        };
    }

    void AgreeOn(CloudCopy serverCopy, CloudCopy progress)
    {
        string digest = serverCopy.Digest;
        if (agreedCopy.Value != "" && agreedCopy.Value != digest && unansweredSave.Value == "")
        {
            var others = earlierCopies.Value.Split(' ').Where(other => other != "" && !IsCopy(other, agreedCopy.Value));
            earlierCopies.Value = string.Join(' ', others.Prepend($"{agreedCopy.Value}@{agreedDate.Value}").Take(EarlierCopiesKept));
        }
        (agreedCopy.Value, agreedDate.Value) = (digest, serverCopy.Data.LastSyncDataPoint);
        (agreedProgress.Value, agreedEnds.Value) = (progress.Digest, PassedEnds.Of(progress.Data));
        unansweredSave.Value = "";
    }

    static bool IsCopy(string earlier, string digest) => earlier.StartsWith(digest + "@", StringComparison.Ordinal);

    /// <summary>Whether the local progress has grown out of a copy that the server takes for another computer's.</summary>
    bool HasOutgrown(CloudCopy copy) =>
        Array.Find(earlierCopies.Value.Split(' '), earlier => IsCopy(earlier, copy.Digest)) is { } same
        && copy.Data.LastSyncDataPoint <= long.Parse(same.AsSpan(same.IndexOf('@') + 1), CultureInfo.InvariantCulture)
        && !copy.IsAheadOf(BuildCopy());

    /// <summary>Lets the next save replace the server's copy, as if somebody had played here.</summary>
    void ForgetAgreement() => agreedProgress.Value = "";
}
