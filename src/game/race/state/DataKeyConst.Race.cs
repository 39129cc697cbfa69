/*
 * Gives the race's data their string keys, as compile-time constants.
 */
namespace Zanth;

partial class DataKeyConst
{
    /// <summary>
    /// The Old and New entry-times keys differ in their text, so neither finds a value stored under
    /// the other.
    /// </summary>
    public const string RaceData = "RaceData",
        RaceResultPanelContinue = "RaceResultPanelContinue",
        RaceEntryTimesOld = "RaceEntryTimes",
        RaceEntryTimesNew = "RaceEntryTimes_1.7.1",
        RaceExitTimes = "RaceExitTimes",
        RacePaidMatch = "RacePaidMatch",
        RaceMatchStarts = "RaceMatchStarts",
        RaceSeasonShown = "RaceSeasonShown",
        RaceUnsentUpload = "RaceUnsentUpload";
}
