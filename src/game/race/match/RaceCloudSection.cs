namespace Race;

/// <summary>Saves which match has been paid for, so that it is not paid again on another computer.</summary>
sealed class RaceCloudSection : ICloudSaveSection
{
    public void Write(CloudCopy copy) => copy.Data.PaidMatch = RaceTries.PaidMatch;

    public void Apply(CloudCopy copy) => RaceTries.PaidMatch = copy.Data.PaidMatch;
}
