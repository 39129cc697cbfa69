/*
 * Looks through the panel templates by reflection for click handlers that no control calls. Panels
 * lists the panels that have a template, and the test loads each one, gathers the calls bound in
 * it through Signals and compares them with the handlers its class declares. What is left over
 * must stand in withoutControl.
 */
using System.Reflection;

namespace Pelvane.Tests;

public class HandlerTests
{
    /// <summary>These handlers have no control, because the game closes a tutorial panel itself, and a setting item calls by its type.</summary>
    static readonly string[] withoutControl = ["GuidePanel.OnClickClose", "GuideCardPanel.OnClickClose", "MainSettingPanel.OnClickRate"];

    /// <summary>
    /// The ending is added because the names in UICfg carry it, and the two are compared as text.
    /// </summary>
    static readonly HashSet<string> templates = [.. Templates.All.Select(static asset => asset.Path + ".prefab")];

    /// <summary>
    /// Reads the fields of UICfg without an instance, so they must be static strings. A name
    /// without a template drops out unseen.
    /// </summary>
    public static TheoryData<string> Panels =>
        [
            .. typeof(UICfg)
                .GetFields()
                .Select(static name => (string)name.GetValue(null)!)
                .Where(templates.Contains)
                .Except([UICfg.DebugLogConsoleView, UICfg.GameFlyAd]),
        ];

    /// <summary>A handler that no control calls is a button that somebody forgot.</summary>
    [Theory]
    [MemberData(nameof(Panels))]
    public void Every_handler_of_a_panel_hangs_on_a_control(string panel)
    {
        using var game = new ShellGame();
        var template = Engine.Assets.Load<SceneObject>(panel)!;
        var kind = template.Get<UIPanel>()!.GetType();
        // Hidden controls are searched too, since a button may be shown only later. Calls to other
        // objects, such as a cell's own class, do not count for the panel.
        var bound = template
            .GetAllInChildren<Component>(inactive: true)
            .SelectMany(Signals)
            .SelectMany(static signal => signal.Bound)
            .Where(call => call.Target.GetType() == kind)
            .Select(static call => call.Method);
        // Inherited handlers are left out. Names alone are compared, so overloads count as one.
        var handlers = kind.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(static m => m.Name.StartsWith("On") && m.Name.Contains("Click"))
            .Select(static m => m.Name);
        // The class name goes in front, as in "GuidePanel.OnClickClose", so that an exception
        // holds for one panel only.
        Assert.Empty(handlers.Except(bound).Select(name => $"{kind.Name}.{name}").Except(withoutControl));
    }

    /// <summary>
    /// Properties are filtered by type before they are read, so that unrelated getters do not run.
    /// Fields can all be read, and OfType then drops nulls and other values.
    /// </summary>
    static IEnumerable<BoundSignal> Signals(Component component) =>
        component
            .GetType()
            .GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Select(f => f.GetValue(component))
            .Concat(
                component
                    .GetType()
                    .GetProperties()
                    .Where(static p => p.PropertyType.IsAssignableTo(typeof(BoundSignal)))
                    .Select(p => p.GetValue(component))
            )
            .OfType<BoundSignal>();
}
