using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Zanth;

namespace Sdk.ThinkingAnalytics;

/// <summary>Writes analytics events to a log file in the data folder. Nothing is sent over the network.</summary>
public sealed class ThinkingAnalyticsSdk : MonoSingleton<ThinkingAnalyticsSdk>, ICanGetModel
{
    const long LongestFile = 1 << 20;

    static string LogFile => Path.Combine(Engine.Folders.Data, "analytics.log");

    public void Track(string eventName, JObject properties)
    {
        if (Engine.Preferences.IsFrozen)
            return; // The player's data has been erased.
        string line = new JObject
        {
            ["time"] = Engine.Clock.Utc.ToString("O"),
            ["event"] = eventName,
            ["properties"] = properties,
        }.ToString(Formatting.None);
        try
        {
            Directory.CreateDirectory(Engine.Folders.Data);
            if (new FileInfo(LogFile) is { Exists: true, Length: > LongestFile })
                File.Move(LogFile, LogFile + ".old", overwrite: true);
            File.AppendAllText(LogFile, line + "\n");
        }
        catch (IOException e)
        {
            Log.Warning($"{LogFile}: {e.Message}");
        }
    }

    /// <summary>Records user properties, which hold until they are set again.</summary>
    public void UserSet(object properties) => Track("user_set", JObject.FromObject(properties));

    public void LevelUserSet() => UserSet(new { level = this.GetModel<LevelModel>().totalLevels_Dollar.Value });

    public void ScrewdriverUserSet() => UserSet(new { screwdriver = GamePropQuery.instance.Wrenches });

    public void ProgressUserSet() => UserSet(new { progress = this.GetModel<GameModel>().GetLevelProgress() + 1 });

    public void LoginUserSet()
    {
        var user = this.GetModel<UserModel>();
        int days = this.GetModel<ReportModel>().dayCount.Value;
        Track(
            "login",
            JObject.FromObject(
                new
                {
                    loginDays = days,
                    firstLogin = user.launchGameNum.Value == 1,
                    accountId = user.Userid.Value,
                    statisticId = user.StatisticId.Value,
                }
            )
        );
    }

    public void LogOutUserSet() =>
        Track("logout", JObject.FromObject(new { watchAdToday = this.GetModel<ReportModel>().watchAdToday.Value }));
}
