using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;

namespace Pelvane.Desktop;

/// <summary>
/// Photographs each panel when it is first shown, and each screen of the game also at its second visit. The pictures that are already in
/// the folder are not taken again, so several runs can fill one album.
/// </summary>
static class PanelAlbum
{
    /// <summary>After this many seconds a panel has opened, and what it shows has arrived.</summary>
    const float SettlingSeconds = .7f;

    static readonly string[] screens =
    [
        UICfg.TruckMainPanel,
        UICfg.MainPanel,
        UICfg.GarageMainPanel,
        UICfg.RaceMainPanel,
        UICfg.StripMainPanel,
        UICfg.TruckMenuTruckListPanel,
        PrefabRes_Zanth.BLOCK_GAME_PANEL,
    ];

    static readonly Dictionary<UIPanel, float> shownSince = [];

    public static void Register() =>
        Robot.Commands["album"] = static folder =>
        {
            Directory.CreateDirectory(folder);
            Robot.NextPicture = () => Next(folder);
            return "";
        };

    /// <summary>Returns the file for the picture that is due, if any.</summary>
    static string? Next(string folder)
    {
        foreach (var closed in shownSince.Keys.Where(static panel => !IsShown(panel)).ToList())
            shownSince.Remove(closed);
        float now = Engine.Clock.UnscaledTime;
        foreach (var panel in UIKit.Table.OfType<UIPanel>().Where(IsShown))
        {
            shownSince.TryAdd(panel, now);
            if (now < shownSince[panel] + SettlingSeconds)
                continue;
            shownSince[panel] = float.PositiveInfinity; // It has been looked at until it is shown again.
            string path = panel.Info!.GameObjName!;
            string name = Path.GetFileNameWithoutExtension(path);
            for (int visit = 1; visit <= (screens.Contains(path) ? 2 : 1); visit++)
                if (Path.Combine(folder, $"{name}_{visit}.png") is var file && !File.Exists(file))
                    return file;
        }
        return null;
    }

    static bool IsShown(UIPanel panel) =>
        panel is { State: PanelState.Show, Info: not null } && panel.Object.ActiveInHierarchy && !UIKit.Root.RollerDoor.IsDown;
}
