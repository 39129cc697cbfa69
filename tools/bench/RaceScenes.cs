/*
 * Drives practice races from the hall, once as a measured scene and once as a command that runs
 * ten in a row to show whether memory, components or bundles pile up. Both enter through
 * GameScenes.ToHall and wait for stages of the race simulator. The command borrows Meter.Run for
 * its window and engine and does its work while the scene is being built.
 */
using System.CommandLine;
using AssetBundles.Runtime.CustomAssetBundle;
using Race;
using Zanth;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Bench;

/// <summary>These benchmark scenes run a race in which both trucks stay in the picture.</summary>
static class RaceScenes
{
    public static readonly BenchScene[] All =
    [
        new(
            "a race, countdown to finish",
            static play =>
            {
                GameScenes.ToHall(play);
                // Long steps shorten the set-up only; the measured frames take their length from
                // Lasts.
                play.FrameSeconds = .1;
                RacePractice.Start(truckId: 1, RacePracticeMode.Close);
                // While there is no simulator the comparison is false, so the wait goes on.
                play.Until(static () => RaceSimulator.Instance?.Stage == RaceStage.Prepare);
                return null;
            },
            Warm: 0,
            IsGame: true
        )
        {
            Lasts = 21.5,
        },
    ];

    public static Command Command()
    {
        var races = new Command("races", "Run ten races in a row; print the memory, the components and the open bundles after each");
        races.SetAction(static _ =>
        {
            Log.ConsoleLevel = LogKind.Error;
            // The returned row is dropped. One frame is measured because the meter needs at least
            // one.
            Meter.Run(new("ten races", RaceTenTimes, Warm: 0, IsGame: true), new(270, 480, Frames: 1, "artifacts/content"));
        });
        return races;
    }

    static Action<int>? RaceTenTimes(Play play)
    {
        GameScenes.ToHall(play);
        play.FrameSeconds = .25;
        string folder = Path.Combine(Engine.Folders.Shipped, "AssetBundles");
        // Paths are made relative, with forward slashes, to serve as names when the loader is
        // asked which bundles are open.
        var bundles = Directory
            .GetFiles(folder, "*.ab", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/'))
            .ToList();
        for (int race = 1; race <= 10; race++)
        {
            RacePractice.Start(truckId: 1, RacePracticeMode.Win);
            play.Until(static () => RaceSimulator.Instance?.Stage == RaceStage.End);
            RaceSimulator.Instance!.Exit();
            // The next race starts from the hall, so the panel must be open and the door up before
            // anything is counted.
            play.Until(static () => UIKit.IsOpen(UICfg.TruckMainPanel) && !UIKit.Root.RollerDoor.IsDown);
            // Finalizers run between this collection and the one in GetTotalMemory, so what they
            // release is not counted as still in use.
            GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            GC.WaitForPendingFinalizers();
            Console.WriteLine(
                $"race {race, 2}: {GC.GetTotalMemory(forceFullCollection: true) / 1e6:F1} MB managed, {Environment.WorkingSet / 1e6:F0} MB in all, "
                    + $"{Engine.Objects.Live.Count} components, {bundles.Count(LoadAssetBundle.InstanceZanth.IsAssetBundleLoaded)} open bundles"
            );
        }
        return null;
    }
}
