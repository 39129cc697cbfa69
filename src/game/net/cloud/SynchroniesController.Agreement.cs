namespace Game.Common;

// Remembers the copy on which game and server last agreed. It tells the server whether anybody has played here since.
partial class SynchroniesController
{
    /// <summary>
    /// The id of the server's copy, and the digest of the local progress at the same moment. Applying a copy may drop parts of it. The ends are
    /// for <see cref="PassedEnds"/>.
    /// </summary>
    readonly PlayerPrefsStringProperty agreedCopy = new(DataKeyConst.AgreedCopyPrefix + "Server", ""),
        agreedProgress = new(DataKeyConst.AgreedCopyPrefix + "Local", ""),
        agreedEnds = new(DataKeyConst.AgreedCopyPrefix + "Ends", "");

    /// <summary>When the player made the last change that the agreed copy holds, in Unix seconds on the server's clock.</summary>
    readonly PlayerPrefsLongProperty agreedChange = new(DataKeyConst.AgreedCopyPrefix + "ChangedAt", 0);

    /// <summary>When the player has last changed his progress, also while a save was on its way that did not carry it yet.</summary>
    readonly PlayerPrefsLongProperty playedAt = new(DataKeyConst.AgreedCopyPrefix + "PlayedAt", 0);

    /// <summary>The digest of the progress that the run before has left unsaved, and when that was last played. The time is 0 when there is none.</summary>
    (string Digest, long PlayedAt) unsaved = ("", 0);

    /// <summary>Whether the server's answer to the agreed copy is still missing, so that only the server knows whether it has taken it.</summary>
    readonly PlayerPrefsBooleanProperty isUnanswered = new(DataKeyConst.AgreedCopyPrefix + "Unanswered", false);

    /// <summary>
    /// The ids of the copies that were agreed on before. A server that comes back with one of them has lost the later ones, as after a restore from
    /// its backup.
    /// </summary>
    readonly PlayerPrefsStringProperty earlierCopies = new(DataKeyConst.AgreedCopyPrefix + "Earlier", "");
    const int EarlierCopiesKept = 40;

    /// <summary>A new installation has agreed on nothing and played nothing, so whatever the server has is newer.</summary>
    const string NewInstallation = "none";

    public bool IsNewInstallation => agreedCopy.Value == "" && User.IsFirsLogin;

    /// <summary>The progress that has grown without a player, by the digest that it had before.</summary>
    readonly Dictionary<string, CloudCopy> grown = [];

    /// <summary>The agreed progress as it was before it has grown without a player, or null while it has not.</summary>
    CloudCopy? ungrown;

    /// <summary>The progress that the latest login carries.</summary>
    string? sentWithLogin;

    /// <summary>The id that the next save gives to changed progress, for as long as that does not change again.</summary>
    (string Digest, string Id) nextSave;

    /// <summary>The digest of the latest progress that was sent, whatever has become of it.</summary>
    string sentProgress = "";

    /// <summary>Returns what a login sends as its progress.</summary>
    public string BuildTextForLogin() => sentWithLogin = TryBuildText() ?? "{}";

    public string AgreedCopyForLogin() => AgreedCopyOf(sentWithLogin!);

    /// <summary>Returns the id of the agreed copy when the progress has not changed since, and otherwise an empty text.</summary>
    string AgreedCopyOf(string sent) =>
        IsNewInstallation ? NewInstallation
        : !IsAgreedProgress(sent) ? ""
        : isUnanswered.Value ? SynchroniesConst.Unanswered + agreedCopy.Value
        : agreedCopy.Value;

    bool IsAgreedProgress(string sent) => sent == "{}" ? agreedProgress.Value == "" : IsAgreedProgress(CloudCopy.Parse(sent));

    bool IsAgreedProgress(CloudCopy copy)
    {
        var progress = new CloudCopy
        {
            RefitSteps = copy.RefitSteps,
            Level = copy.Level,
            Data = copy.Data.Clone(),
        };
        PassedEnds.PutBack(progress.Data, agreedEnds.Value);
        return progress.Digest == agreedProgress.Value;
    }

    /// <summary>Returns a new id for progress that has changed since game and server agreed, and otherwise that of the agreed copy.</summary>
    string SaveIdOf(CloudCopy copy)
    {
        if (IsAgreedProgress(copy))
            return agreedCopy.Value;
        string digest = copy.Digest;
        if (nextSave.Digest != digest)
            nextSave = (digest, Guid.NewGuid().ToString("N"));
        return nextSave.Id;
    }

    /// <summary>
    /// Returns when the progress was last played. What has changed since the agreement has changed just now, since a save is tried at once, also
    /// without a connection, unless the run before has ended too soon for it. No progress is older than the copy from which it grew, however the
    /// clocks of two computers differ.
    /// </summary>
    long ChangedAtOf(CloudCopy copy)
    {
        if (IsAgreedProgress(copy))
        {
            unsaved.PlayedAt = 0;
            return agreedChange.Value;
        }
        if (unsaved.Digest == "")
            unsaved.Digest = copy.Digest;
        bool isUnplayed = unsaved.PlayedAt > 0 && unsaved.Digest == copy.Digest;
        return Math.Max(agreedChange.Value, isUnplayed ? unsaved.PlayedAt : ServerTime);
    }

    /// <summary>A game that was started without a connection has only this computer's clock.</summary>
    public static long ServerTime =>
        ServerTimeManager.Instance.IsHaveValidServerTime()
            ? ServerTimeManager.Instance.GetCurrentServerUnixTime()
            : Engine.Clock.UtcMilliseconds / 1000;

    /// <summary>Returns whether something has been played that no save has carried yet.</summary>
    public bool HasUnsentChange()
    {
        var copy = BuildCopy();
        return !IsAgreedProgress(copy) && copy.Digest != sentProgress;
    }

    /// <summary>Whether something was played on this computer that the server may not have, such as progress that cannot be saved.</summary>
    public bool HasPlayedSinceAgreement => TryBuildText() is not { } text || isUnanswered.Value || AgreedCopyOf(text) == "";

    /// <summary>The server has taken a copy, or keeps the agreed one when nothing has changed.</summary>
    void AgreeOnSent(string sent)
    {
        if (sent == "{}")
            return;
        if (AgreedCopyOf(sent) is "" or NewInstallation)
        {
            var progress = CloudCopy.Parse(sent);
            while (grown.Remove(progress.Digest, out var later))
                progress = later;
            AgreeOn(CloudCopy.Parse(sent), progress);
        }
        isUnanswered.Value = false;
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
        var (copy, progress, ends, wasUnanswered) = (agreedCopy.Value, agreedProgress.Value, agreedEnds.Value, isUnanswered.Value);
        string? seen = seenCopy;
        AgreeOnSent(sent);
        isUnanswered.Value = true;
        return () =>
        {
            (agreedCopy.Value, agreedProgress.Value, agreedEnds.Value, isUnanswered.Value) = (copy, progress, ends, wasUnanswered);
            seenCopy = seen;
        };
    }

    void AgreeOn(CloudCopy serverCopy, CloudCopy progress)
    {
        if (agreedCopy.Value != "" && agreedCopy.Value != serverCopy.Id && !isUnanswered.Value)
            earlierCopies.Value = string.Join(
                ' ',
                earlierCopies.Value.Split(' ').Prepend(agreedCopy.Value).Distinct().Take(EarlierCopiesKept)
            );
        (agreedCopy.Value, agreedProgress.Value, agreedEnds.Value) = (serverCopy.Id, progress.Digest, PassedEnds.Of(progress.Data));
        agreedChange.Value = serverCopy.ChangedAt;
        isUnanswered.Value = false;
        nextSave = default;
        ungrown = null;
        seenCopy = null;
    }

    /// <summary>
    /// Changes progress without anybody playing: grants at midnight what the server gives to any copy that lacks it, or counts an advert that comes
    /// by itself. This must not count as played, or what the player has bought on another computer meanwhile would be undone.
    /// </summary>
    public void GrowUnplayed(Action change)
    {
        var before = BuildCopy();
        bool wasAgreed = IsAgreedProgress(before);
        change();
        var after = BuildCopy();
        // A save on its way may still agree on the progress before.
        grown[before.Digest] = after;
        if (unsaved.Digest == before.Digest)
            unsaved.Digest = after.Digest;
        if (!wasAgreed)
            return;
        ungrown ??= before;
        (agreedProgress.Value, agreedEnds.Value) = (after.Digest, PassedEnds.Of(after.Data));
    }

    /// <summary>
    /// Whether a player would see no difference to the local progress. An award that came by itself does not count, as the server gives it to the
    /// copy too.
    /// </summary>
    bool LooksLikeLocal(CloudCopy copy)
    {
        var local = BuildCopy();
        return copy.LooksLike(local) || ungrown != null && IsAgreedProgress(local) && copy.LooksLike(ungrown);
    }

    /// <summary>Whether the local progress has grown out of a copy that the server takes for another computer's.</summary>
    bool HasOutgrown(CloudCopy copy) => earlierCopies.Value.Split(' ').Contains(copy.Id) && !copy.IsAheadOf(BuildCopy());

    /// <summary>Lets the next save replace the server's copy, as if somebody had played here.</summary>
    void ForgetAgreement() => agreedProgress.Value = "";
}
