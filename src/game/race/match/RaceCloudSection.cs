namespace Race;

/// <summary>Saves which match has been paid for, so that it is not paid again on another computer.</summary>
sealed class RaceCloudSection : ICloudSaveSection
{
    public void Write(CloudCopy copy) => copy.Data.PaidMatch = RaceTries.PaidMatch;

    public void Apply(CloudCopy copy)
    {
        if (RaceTries.PaidMatch == copy.Data.PaidMatch)
            return;
        RaceTries.PaidMatch = copy.Data.PaidMatch;
        RaceTries.Starts = 0; // Those of this computer belong to the match before.
    }
}
