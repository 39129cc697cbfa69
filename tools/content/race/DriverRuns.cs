using System.Text;
using Google.Protobuf;
using Newtonsoft.Json;
using Race;
using Zanth;
using RunMessage = Pelvane.Protocol.Racing.RaceUserData;

namespace Pelvane.Content;

/// <summary>
/// Makes the runs of the server's computer drivers with the game's own simulator. They are made in every build, so they always fit the
/// tuning, and a vehicle of the race list races as soon as it has a car setting.
/// </summary>
static class DriverRuns
{
    public const string FileName = "race-runs.json";

    const int RunsPerTruck = 50,
        AttemptsPerTruck = 600;

    /// <summary>The drivers' timing errors range up to this standard deviation.</summary>
    const float WorstErrorSeconds = .9f;

    /// <summary>Returns a JSON list of protobuf runs in Base64, truck by truck in the order of the race list.</summary>
    public static byte[] Make(VehicleFiles[] vehicles, SourceFile[] files, Problems problems)
    {
        List<string> runs = [];
        foreach (int truckId in RaceDataQuery.InstanceZanth.GetSupportTrucks())
        {
            string settingPath = Path.ChangeExtension(RaceFunc.CarSettingPath(truckId), ".json");
            if (Array.Find(vehicles, one => one.Id == $"{truckId}") is not { } vehicle || Read<CarSetting>(settingPath) is not { } car)
                continue;
            string botPath = vehicle.Folder + "config/raceBot.json";
            if (Read<RaceBotConfig>(botPath) is not { data: [var bot, ..] })
            {
                problems.Error(botPath, 0, "a vehicle with a car setting needs a tutorial bot");
                continue;
            }
            var random = new Random(truckId);
            foreach (var run in Drive(car, random))
            {
                run.TruckId = truckId;
                run.RefitData.AddRange(Refit(truckId, vehicle, bot.refitData, random));
                runs.Add(Convert.ToBase64String(run.ToByteArray()));
            }
        }
        return Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(runs, Formatting.Indented));

        T? Read<T>(string path) =>
            Array.Find(files, file => file.Path == path) is { } found && JsonSource.Read(found, problems) is { } json
                ? json.ToObject<T>()
                : default;
    }

    /// <summary>Drives many runs and keeps those whose times are spread evenly from the fastest to the slowest.</summary>
    static IEnumerable<RunMessage> Drive(CarSetting car, Random random)
    {
        var attempts = Enumerable
            .Range(1, AttemptsPerTruck)
            .Select(static attempt => attempt / (float)AttemptsPerTruck)
            .Select(clumsiness => new SimulatedDriver(car, WorstErrorSeconds * clumsiness * clumsiness, random).Drive())
            .ToList();
        int fastest = attempts.Min(static run => run.Costtime),
            slowest = attempts.Max(static run => run.Costtime);
        return Enumerable
            .Range(0, RunsPerTruck)
            .Select(step => fastest + (slowest - fastest) * step / (RunsPerTruck - 1))
            .Select(wanted => attempts.MinBy(run => Math.Abs(run.Costtime - wanted))!)
            .Distinct()
            .ToList();
    }

    /// <summary>Returns the bot's finished vehicle with a random option at every step that has some.</summary>
    static List<string> Refit(int truckId, VehicleFiles vehicle, TruckPerVehicleData finished, Random random)
    {
        foreach (var step in finished.truckPerStepDatasDic.Values.Where(static step => step.selectIndex >= 0))
            step.selectIndex = random.Next(VehicleFiles.OptionsOf(vehicle.Steps[$"{step.buildId}"]).Length);
        return TruckDataController.GetTruckRefitInfoWithCustom(truckId, finished);
    }
}
