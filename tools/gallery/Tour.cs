using GameFramework.Runtime.Kits.UIKit;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Gallery;

/// <summary>The tour opens and closes every panel and reports those that log errors or leak objects, tweens or click blocks.</summary>
static class Tour
{
    /// <summary>A request without a server blocks clicks for at most this many seconds.</summary>
    const int LongestQuestion = 3;

    readonly record struct Count(int Objects, int Tweens, int Blocks)
    {
        public static Count Now =>
            new(
                Below(UIKit.Root.Object) + Engine.Scenes.Active.TopObjects.Sum(Below),
                Engine.Tweens.Count,
                UIKit.Root.GetCurBlockClickCount()
            );

        static int Below(SceneObject o) => 1 + o.Transform.Children.Sum(static child => Below(child.Object));
    }

    public static int Run(Stage stage)
    {
        int bad = 0,
            panels = 0;
        foreach (string path in Templates.All())
        {
            int errors = Log.Errors;
            Visit(stage, path); // the first visit may make services that stay
            if (Log.Errors == errors)
            {
                var before = Count.Now;
                if (!Visit(stage, path))
                    continue;
                var after = Count.Now;
                panels++;
                if (after == before && Log.Errors == errors)
                    continue;
                Console.WriteLine(
                    $"{path}: leaves {after.Objects - before.Objects} objects, {after.Tweens - before.Tweens} tweens, {after.Blocks - before.Blocks} blocks against touches; {Log.Errors - errors} errors"
                );
            }
            else
                Console.WriteLine($"{path}: {Log.Errors - errors} errors");
            bad++;
        }
        Console.WriteLine($"{panels} panels, {bad} templates with something wrong");
        return bad > 0 ? 1 : 0;
    }

    /// <returns>False when the template is not a panel.</returns>
    static bool Visit(Stage stage, string path)
    {
        UIPanel? panel = null;
        Guard.Run(path, () => panel = stage.Open(path));
        stage.Run(1);
        UIKit.CloseAllPanel();
        stage.Run(1);
        // A request to the absent server keeps its click block a little longer.
        for (int i = 0; i < LongestQuestion && UIKit.Root.GetCurBlockClickCount() > 0; i++)
            stage.Run(1);
        return panel != null;
    }
}
