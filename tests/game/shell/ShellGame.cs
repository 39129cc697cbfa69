namespace Pelvane.Tests;

/// <summary>A card game with its real panels and simulated touch input.</summary>
class ShellGame : CardGame
{
    readonly Hand hand;

    /// <param name="assets">Assets that a test needs in addition to the UI templates.</param>
    public ShellGame(
        Func<EngineOptions, EngineOptions>? options = null,
        params IEnumerable<(string Path, AssetKind Kind, byte[] Bytes)> assets
    )
        : base(options, 1, [.. Templates.All, .. assets]) => hand = new(Frame);

    /// <summary>Opens a panel and waits for its opening animation.</summary>
    public T Open<T>(string panel, IUIData? data = null)
        where T : UIPanel
    {
        var opened = (T)UIKit.OpenPanel(panel, uiData: data);
        Run(1);
        return opened;
    }

    public static RectTransform Find(string panel, string path) =>
        path.Split('/').Aggregate(UIKit.GetPanel(panel)?.Transform, static (at, name) => at?.FindDeep(name)) as RectTransform
        ?? throw new ArgumentException($"there is no {path} on {panel}");

    public static bool Shows(string panel, string path) => Find(panel, path).Object.ActiveInHierarchy;

    /// <summary>Taps the centre of an object on an open panel. Anything that covers it gets the tap instead.</summary>
    public void Tap(string panel, string path) => Tap(Find(panel, path).Object);

    /// <param name="times">The number of taps, in quick succession.</param>
    public void Tap(SceneObject touched, int times = 1)
    {
        Assert.True(touched.ActiveInHierarchy, $"{touched.Path} is hidden");
        var target = (RectTransform)touched.Transform;
        var middle = target.ToWorldPoint(new(target.Area.Centre, 0));
        for (int i = 0; i < times; i++)
            hand.Tap(new(middle.X, middle.Y));
        Run(.5f); // a second touch counts by then
    }

    public void PressEscape()
    {
        hand.Key(Key.Escape);
        Run(.5f);
    }
}
