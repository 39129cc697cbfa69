/*
 * Runs a game with the real UIRoot and a shipped bundle of panel templates, so that tests can
 * follow how panels open and close. DiaryPanel writes its callbacks to a static list, and
 * PanelWorld.Heard returns that list as one string and empties it, which lets a test compare the
 * order of callbacks. The diary and the hooks are static, so the constructor resets them, and two
 * worlds alive at once would share them. Frames and time pass through to the GameWorld inside,
 * which ends with Dispose.
 */
using System.Text;

namespace Pelvane.Tests;

/// <summary>A panel that records its lifecycle callbacks.</summary>
public class DiaryPanel : UIPanel
{
    public static readonly List<string> Diary = [];

    /// <summary>
    /// Each hook runs after its callback is in the diary, so a test can act from inside the
    /// callback and still find the entries in order.
    /// </summary>
    public static Action<DiaryPanel>? WhenInit,
        WhenOpened,
        WhenClosed;

    protected override void OnInit(IUIData? uiData)
    {
        Diary.Add("init");
        WhenInit?.Invoke(this);
    }

    protected override void OnOpen(IUIData? uiData)
    {
        // Without data the text is "open " and the trim leaves "open"; with new Words("hi") it is
        // "open hi".
        Diary.Add($"open {uiData}".TrimEnd());
        WhenOpened?.Invoke(this);
    }

    protected override void OnShow() => Diary.Add("show");

    protected override void OnHide() => Diary.Add("hide");

    protected override void ClearUIComponents() => Diary.Add("clear");

    protected override void OnClose()
    {
        // Noted before the base runs, so anything the base sets off stands after "close". The hook
        // waits until the base is done.
        Diary.Add("close");
        base.OnClose();
        WhenClosed?.Invoke(this);
    }
}

public sealed record Words(string Text) : IUIData
{
    public override string ToString() => Text;
}

/// <summary>A game with the real root of panels and some panels of its own: "common/A" and the like, each named after how it opens.</summary>
public sealed class PanelWorld : IDisposable
{
    readonly GameWorld game;

    public List<string> Reports { get; } = [];

    /// <param name="panels">The game's panels that a test opens. One without a template only records its callbacks.</param>
    public PanelWorld(Func<EngineOptions, EngineOptions>? options = null, params (string Name, string? Template)[] panels)
    {
        game = new(options);
        // The templates below name DiaryPanel, which lives in the test assembly, so its types have
        // to be known first.
        ComponentTypes.Add(typeof(DiaryPanel).Assembly);
        DiaryPanel.Diary.Clear();
        (DiaryPanel.WhenInit, DiaryPanel.WhenOpened, DiaryPanel.WhenClosed) = (null, null, null);
        // Each PanelOpenAction gets a panel of its own name, such as "common/None". A test's own
        // panels lose their extension here, so "common/Shop.prefab" ships as "common/Shop".
        Shipping.Ship(
            "common.ab",
            [
                Template("common/kit/UIRoot", File.ReadAllText(SourceContent.PathOf("common/kit/UIRoot.xml"))),
                .. Enum.GetNames<PanelOpenAction>()
                    .Select(static action =>
                        Template(
                            "common/" + action,
                            $"<DiaryPanel openAction=\"{action}\"><Image name=\"ground\" anchor=\"all\" /></DiaryPanel>"
                        )
                    ),
                Template("common/Stays", "<DiaryPanel><With type=\"UIFormAttribute\" isAutoDestroyInChangeScene=\"false\" /></DiaryPanel>"),
                Template("common/NoPanel", "<Image />"),
                .. panels.Select(static panel =>
                    Template(Path.ChangeExtension(panel.Name, null), panel.Template ?? "<DiaryPanel openAction=\"None\" />")
                ),
            ]
        );
        game.Ship("built-in.ab");
        game.Ship("language.ab", ("language/en", "{}"));
        game.ShipManifest(("common.ab", []), ("language.ab", []));
        Zanth.ResLoad.ResLoad_Zanth.InstanceZanth.Init("Android", new Dictionary<string, List<string>>(), 1);
        // The root comes from a template in common.ab, so the bundles, the manifest and the loader
        // have to be ready before it is placed.
        UIRoot.Place();
        GameArchitecture.Interface.RegisterEvent<WebPostReportOperationEvent>(r => Reports.Add($"{r.eventType} {r.key} {r.value}"));
    }

    static (string, AssetKind, byte[]) Template(string path, string text) => (path, AssetKind.Template, Encoding.UTF8.GetBytes(text));

    public ManualTime Time => game.Time;
    public int Errors => game.Errors;

    public void Frame(int count = 1) => game.Frame(count);

    public void Run(float seconds) => game.Run(seconds);

    public void Until(Func<bool> done) => game.Until(done);

    /// <summary>Returns and clears the callbacks recorded since the last call.</summary>
    public static string Heard()
    {
        // Gives an empty string when nothing was recorded, so a test can also assert silence.
        string heard = string.Join(", ", DiaryPanel.Diary);
        DiaryPanel.Diary.Clear();
        return heard;
    }

    public void Dispose() => game.Dispose();
}
