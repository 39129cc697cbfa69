namespace Game.Common;

// Builds copies of the local progress, applies the server's through the features' sections, and joins what was played apart.
partial class SynchroniesController
{
    /// <summary>
    /// The digest of the latest copy that this game has saved or taken over. By it, the server tells whether the progress has grown out of the copy
    /// that is stored there.
    /// </summary>
    readonly PlayerPrefsStringProperty seenCopy = new(DataKeyConst.SeenCopy, "");

    /// <summary>A copy from the server has been applied in this run.</summary>
    bool isSyncSuccess;

    static List<ICloudSaveSection> Sections => [.. Plugins<ICloudSaveSection>.Create().OrderBy(static section => section.Order)];

    /// <summary>Whether the server has the present progress, as far as this game knows.</summary>
    public bool IsSaved => TryBuildCopy()?.Digest == seenCopy.Value;

    public static CloudCopy BuildCopy()
    {
        var copy = new CloudCopy { Version = AppConfig_Zanth.ClientVersion };
        Sections.ForEach(section => section.Write(copy));
        return copy;
    }

    /// <summary>Returns null when a section fails, because a copy without that section would overwrite a complete one.</summary>
    static CloudCopy? TryBuildCopy()
    {
        CloudCopy? copy = null;
        Guard.Run("Building the cloud copy", () => copy = BuildCopy());
        return copy;
    }

    /// <summary>Returns the present progress as the JSON text that saves and logins send.</summary>
    public string GetCurNeedSynChroniesData() => TextOf(BuildCopy());

    /// <summary>Returns what a login sends as its progress.</summary>
    public string BuildTextForLogin() => (sentWithLogin = TryBuildCopy()) is { } copy ? TextOf(copy) : "{}";

    public string SeenCopy => seenCopy.Value;

    static string TextOf(CloudCopy copy) => copy.ToJson().ToJsonString();

    [Unused]
    public string GetSynchroniesUserData() => BuildCopy().EncodeData();

    /// <summary>Returns the decoded copy, or null when it is damaged or holds something that this game does not know.</summary>
    public static CloudCopy? DecodeUsable(Dictionary<string, object>? cloudData)
    {
        try
        {
            var copy = CloudCopy.Parse(JsonUtils_Zanth.ToJson_Zanth(cloudData ?? []));
            if (Sections.Find(section => !section.CanApply(copy)) is not { } refusing)
                return copy;
            Log.Warning($"{refusing.GetType().Name} refuses the cloud copy.");
        }
        catch (FormatException e)
        {
            Log.Warning(e.Message);
        }
        return null;
    }

    /// <summary>Replaces the local progress with a copy, whole or not at all.</summary>
    public void SynCloudData(Dictionary<string, object> cloudData)
    {
        if (DecodeUsable(cloudData) is { } copy)
            Apply(copy);
        else
            ReportUnusableCopy();
    }

    /// <summary>Replaces the local progress with a copy that is ahead, and adds the levels and earnings that were here.</summary>
    void Apply(CloudCopy copy)
    {
        var before = BuildCopy();
        foreach (var section in Sections)
            Guard.Run(section.GetType().Name, () => section.Apply(copy));
        this.SendEvent(new PlayedApartEvent(before));
        seenCopy.Value = copy.Digest;
        isSyncSuccess = true;
        new ProgressRecoveryTAEvent().Track();
        this.SendEvent(new CloudCopyAppliedEvent(before));
        if (HasLostParts(before))
            TellOfLoss();
    }

    /// <summary>Adds the levels and earnings of the server's copy, which the next save replaces.</summary>
    void Overtake(CloudCopy copy)
    {
        var before = BuildCopy();
        this.SendEvent(new PlayedApartEvent(copy));
        // A server of another version may name the copy otherwise and send it again. From a game that names none, it takes the next save.
        seenCopy.Value = seenCopy.Value == copy.Digest ? "" : copy.Digest;
        this.SendEvent(new CloudCopyAppliedEvent(before));
    }

    void Overtake(Dictionary<string, object>? cloudData)
    {
        if (DecodeUsable(cloudData) is { } copy)
            Overtake(copy);
        else
            seenCopy.Value = "";
    }

    /// <summary>Whether a part of a vehicle or a piece of furniture is gone that was there before.</summary>
    static bool HasLostParts(CloudCopy before)
    {
        var now = BuildCopy().Data;
        return PartsOf(before.Data).Except(PartsOf(now)).Any()
            || before.Data.GarageUnlockDecoration.Except(now.GarageUnlockDecoration).Any();

        static IEnumerable<(int, int)> PartsOf(SynchroniesUserData data) =>
            RefitCode.Read(data.RefitData).Select(static step => (step.truckId, step.buildId));
    }
}
