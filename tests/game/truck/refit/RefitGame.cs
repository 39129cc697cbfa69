/*
 * Sets up a game in which the refit panels can be driven like a player would, with small tables
 * written here in place of the shipped ones. The constructor hands tables and vehicle files to the
 * base as assets, Begin puts the career into a known state and opens the hall, and OpenList and
 * Press move on from there. The constants for steps, costs and panels are shared by the tests, so
 * a change to the tables shifts the prices they expect.
 */
namespace Pelvane.Tests;

/// <summary>The hall's real panels over an empty turntable, with two vehicles that exist only as configs.</summary>
sealed class RefitGame : ShellGame
{
    /// <summary>The steps cost 5, 15, 25, 5, 35 and nothing. Changing an option costs 10, 20 and 30.</summary>
    public const int Removal = 1,
        Wheels = 2,
        Paint = 3,
        Horns = 4,
        Height = 5,
        Delivery = 6;
    /// <summary>
    /// These alias the panel ids, so that tests can pass them to Tap, Shows and Words.
    /// </summary>
    public const string List = UICfg.TruckNewRefitPanel,
        Options = UICfg.TruckMultiSelectOnePanel,
        Preview = UICfg.TruckPreviewPanel,
        Lack = UICfg.TruckLackPassesPanel;

    /// <summary>
    /// Wheels take their three options from relateModel and paint its two from choice, and height
    /// has a slider. The option names must also be keys in the part and color files below.
    /// </summary>
    const string Steps = """
        {"1": {"buildid": 1, "type": 3, "stepIconName": "any"},
         "2": {"buildid": 2, "type": 1, "stepIconName": "any", "relateModel": ["a", "b", "c"]},
         "3": {"buildid": 3, "type": 5, "stepIconName": "any", "choice": ["red", "blue"], "camMoveType": 1},
         "4": {"buildid": 4, "type": 2, "stepIconName": "any"},
         "5": {"buildid": 5, "type": 12, "stepIconName": "any", "operate": ["0"]},
         "6": {"buildid": 6, "type": 8, "stepIconName": "any"}}
        """;
    /// <summary>
    /// The object is left open after the comma, since Tables adds the id and the closing brace. The
    /// groups open one after another: 1 to 3, then 4 and 5, then 6. The entries of stepCost are
    /// price levels, not prices: step 5 has level 4 and so costs 35.
    /// </summary>
    const string Vehicle =
        """{"truckstep": [[1, 2, 3], [4, 5], [6]], "stepCost": [1, 2, 3, 1, 4, 0], "boxReward": [[1001, 20], [1003, 50]], "cameraArea": [0, 1500, 0, 0, 4000, 9000, 7000, 6000, 147000], """;

    public RefitGame()
        : base(assets: [.. Tables(), .. Files(1), .. Files(2)])
    {
        UIRoot.Instance.AnimationOn.Object.Get<PropFly>()!.Init();
        new SceneObject("watcher").Add<CommonPhysicsPanel>();
    }

    /// <summary>
    /// The spaces between the last braces are needed, because three in a row would count as the end
    /// of an interpolation in a $$$ string.
    /// </summary>
    static IEnumerable<(string, AssetKind, byte[])> Tables() =>
        [
            Shipping.Written(
                "config/TruckRegion",
                $$$"""{"version": "1.0.0", "data": {"1": {{{Vehicle}}} "id": 1}, "2": {{{Vehicle}}} "id": 2} } }"""
            ),
            Shipping.Written(
                "config/Global",
                """
                {"version": "1.0.0", "data": {"wrench_cost_level_0": {"value": 0}, "wrench_cost_level_2": {"value": 15}, "wrench_cost_level_3": {"value": 25}, "wrench_cost_level_4": {"value": 35}}}
                """
            ),
        ];

    /// <summary>
    /// Every icon is named "any", so one picture for each kind of icon is enough.
    /// </summary>
    static IEnumerable<(string, AssetKind, byte[])> Files(int id) =>
        [
            Shipping.Written($"truckAsset/truck_{id}/config/step", Steps),
            Shipping.Written(
                $"truckAsset/truck_{id}/config/stepInfo",
                """{"data": {"1": {}, "2": {}, "3": {}, "4": {}, "5": {}, "6": {}}}"""
            ),
            Shipping.Written(
                $"truckAsset/truck_{id}/config/part",
                """{"a": {"iconName": "any"}, "b": {"iconName": "any"}, "c": {"iconName": "any"}}"""
            ),
            Shipping.Written($"truckAsset/truck_{id}/config/color", """{"red": {"iconName": "any"}, "blue": {"iconName": "any"}}"""),
            .. ((string[])["step", "model", "color"]).Select(kind =>
                ($"truckAsset/truck_{id}/texture/{kind}Icon/any", AssetKind.Texture, Shipping.Picture())
            ),
        ];

    public static TruckMainPanel Hall => (TruckMainPanel)UIKit.GetPanel(UICfg.TruckMainPanel)!;
    /// <summary>
    /// Tests expect 0 once a show is over, as anything left here would keep the screen from taking
    /// clicks.
    /// </summary>
    public static int Blocks => UIRoot.Instance.GetCurBlockClickCount();

    public static TruckPerStepData? Record(int step) => new RefitStep(1, step).Record;

    public static string Words(string panel, string path) => Find(panel, path).Object.Get<Text>()!.Value;

    /// <summary>Opens the hall with the given number of a vehicle's steps done and already animated.</summary>
    public void Begin(int steps, int wrenches, int truckId = 1)
    {
        Career.BeginTickedOff(truckId, steps);
        Career.Wrenches = wrenches;
        ((TruckMainPanel)UIKit.OpenPanel(UICfg.TruckMainPanel, UILevel.Truck)).ShowMainUI();
    }

    public void OpenList()
    {
        // Tests pass 2 instead of 0 when the list should tick off a step that was just done.
        Hall.OpenTruckRefitPanel(0);
        Run(1);
    }

    /// <summary>Taps an object and waits for the animations that follow.</summary>
    public void Press(string panel, string path)
    {
        // Two seconds are enough for flying wrenches to land. Use Tap to look at, or interfere
        // with, what happens before that.
        Tap(panel, path);
        Run(2);
    }
}
