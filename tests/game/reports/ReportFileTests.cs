using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

public sealed class ReportFileTests : IDisposable
{
    readonly GameWorld game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_full_file_makes_room_and_keeps_the_newest_lines()
    {
        const int Limit = 2000;
        var file = new ReportFile("test.log", Limit);
        for (int i = 0; i < 200; i++)
            file.Append("count", new() { ["i"] = i });
        var files = new DirectoryInfo(Engine.Folders.Data).GetFiles("test.log*");
        Assert.Equal(2, files.Length);
        Assert.All(files, static one => Assert.InRange(one.Length, 1, Limit + 100));
        var kept = Reported
            .Lines("test.log.old")
            .Concat(Reported.Lines("test.log"))
            .Select(static line => (int)line["properties"]!["i"]!)
            .ToList();
        Assert.Equal(Enumerable.Range(200 - kept.Count, kept.Count), kept);
    }

    [Fact]
    public void A_file_that_cannot_be_written_does_not_stop_the_game()
    {
        Directory.CreateDirectory(Path.Combine(Engine.Folders.Data, ReportFile.Analytics));
        new ReturnHallTAEvent().Track();
        Assert.Equal(0, game.Errors);
    }

    [Fact]
    public void Credentials_in_error_texts_reach_no_file_and_an_erased_player_leaves_none()
    {
        const string Text = """https://me:SECRET@a.test/?token=SECRET&x=1 {"receipt":"SECRET","passphrase":"SECRET two"}""";
        var services = FireBaseSDK.InstanceZanth;
        services.InitBaseFireSdk();
        game.Frame(2);
        services.FirebaseCrashLog(Text);
        services.FireBaseReportException(new InvalidOperationException(Text));
        Guard.Run("A component", static () => throw new InvalidOperationException(Text));
        Platform.Instance.OnReportEvent(ReportEvent.IAPFailed, ReportKey.value, Text, IsSendToSdk: true);
        Platform.Instance.OnAFReportEvent(AFReportEvent.Level1);
        new TruckDownloadErrorTAEvent { errorCode = Text }.Track();
        ThinkingAnalyticsSdk.Instance.UserAppend("texts", [Text]);

        Assert.Equal(["exception", "exception"], Reported.Names(ReportFile.Crashes));
        Assert.Single(Reported.Lines(ReportFile.AppEvents));
        Assert.Contains("a.test", (string?)Assert.Single(Reported.Events("TruckDownloadErrorTAEvent"))["properties"]!["errorCode"]);
        Assert.DoesNotContain("SECRET", Reported.AllText());

        LocalPlayerData.Erase();
        new ReturnHallTAEvent().Track();
        Assert.Equal("", Reported.AllText());
    }

    /// <summary>Events are named after their classes' fields, so only this test notices a rename.</summary>
    [Fact]
    public void Every_event_keeps_its_name_and_property_names()
    {
        var declared = typeof(AbstractTAEvent)
            .Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(AbstractTAEvent)) && !type.IsAbstract)
            .Select(static type => (AbstractTAEvent)Activator.CreateInstance(type)!)
            .Select(static e => EventCatalogue.Describe(e.EventKey(), JObject.FromObject(e)));
        Assert.Empty(EventCatalogue.Lines.Except(declared));
    }
}
