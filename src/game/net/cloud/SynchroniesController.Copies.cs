namespace Game.Common;

// Builds copies of the local progress and applies the server's, through the features' sections.
partial class SynchroniesController
{
    /// <summary>A copy from the server has been applied in this run.</summary>
    bool isSyncSuccess;

    static List<ICloudSaveSection> Sections => [.. Plugins<ICloudSaveSection>.Create().OrderBy(static section => section.Order)];

    public static CloudCopy BuildCopy()
    {
        var copy = new CloudCopy { Version = AppConfig_Zanth.ClientVersion };
        Sections.ForEach(section => section.Write(copy));
        return copy;
    }

    /// <summary>Returns the present progress as the JSON text that saves and logins send.</summary>
    public string GetCurNeedSynChroniesData()
    {
        var copy = BuildCopy();
        copy.SaveId = SaveIdOf(copy);
        copy.ChangedAt = ChangedAtOf(copy);
        return copy.ToJson().ToJsonString();
    }

    [Unused]
    public string GetSynchroniesUserData() => BuildCopy().EncodeData();

    /// <summary>Returns null when a section fails, because a copy without that section would overwrite a complete one.</summary>
    public string? TryBuildText()
    {
        string? text = null;
        Guard.Run("Building the cloud copy", () => text = GetCurNeedSynChroniesData());
        return text;
    }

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

    void Apply(CloudCopy copy)
    {
        bool looksNew = !LooksLikeLocal(copy);
        var doneHere = Sections.Select(static section => section.NoteDoneHere()).OfType<Func<bool>>().ToList();
        foreach (var section in Sections.Where(section => looksNew || !section.IsAllSeen))
            Guard.Run(section.GetType().Name, () => section.Apply(copy));
        isSyncSuccess = true;
        AgreeOn(copy, BuildCopy());
        bool hasLacked = false;
        foreach (var doAgain in doneHere)
            Guard.Run("Progress that the cloud copy lacks", () => hasLacked |= doAgain());
        new ProgressRecoveryTAEvent().Track();
        this.SendEvent(new CloudCopyAppliedEvent());
        if (!hasLacked)
            return;
        ForgetAgreement(); // The day's counts alone do not make a copy another one, and the other computer would not ask for it.
        TrySynchroniesUserData(SynchroniesTiming.Loading);
    }
}
