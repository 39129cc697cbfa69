namespace Pelvane;

/// <summary>
/// Remembers when the player has last chosen the option of each part and the decoration at each point of the garage. After two computers were
/// played apart, the later choice stays, whichever progress is ahead. The keys are explained in <see cref="ChoiceTimeData"/>.
/// </summary>
static class ChoiceTimes
{
    const string Key = "CHOICE_TIMES";

    public static Dictionary<int, long> Load() => GameStorageTool.LoadJson<Dictionary<int, long>>(Key, []);

    public static void Save(Dictionary<int, long> times) => GameStorageTool.SaveJson(Key, times);

    /// <summary>Notes a choice that is made now. It is later than the one that it replaces, however the clocks of two computers differ.</summary>
    public static void Note(int place)
    {
        var times = Load();
        times[place] = Math.Max(SynchroniesController.ServerTime, times.GetValueOrDefault(place) + 1);
        Save(times);
    }

    /// <summary>Nobody knows when the choices in an older game's copy were made, so none of them is later or earlier than those here.</summary>
    public static Dictionary<int, long> Of(CloudCopy copy) => copy.Data.ChoiceTimes is { } times ? new(times.ChosenAt) : Load();

    /// <summary>Returns the parts and points for which the first of two computers has chosen later.</summary>
    public static HashSet<int> FindLater(Dictionary<int, long> first, Dictionary<int, long> second) =>
        [.. first.Where(choice => choice.Value > second.GetValueOrDefault(choice.Key)).Select(static choice => choice.Key)];

    /// <summary>Records that the choice from elsewhere has been made again here.</summary>
    public static void TakeOver(Dictionary<int, long> elsewhere, int place)
    {
        var times = Load();
        times[place] = elsewhere[place];
        Save(times);
    }
}

sealed class ChoiceTimeCloudSection : ICloudSaveSection
{
    public void Write(CloudCopy copy) => copy.Data.ChoiceTimes = new() { ChosenAt = { ChoiceTimes.Load() } };

    public void Apply(CloudCopy copy) => ChoiceTimes.Save(ChoiceTimes.Of(copy));
}
