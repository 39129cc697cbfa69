/*
 * Registers two robot commands that change the picture activities directly, without a deal being
 * played.
 */
using Tovak.Common;
using Zanth;
using Zanth.Common;

namespace Pelvane.Desktop;

/// <summary>The robot's commands for the hidden pictures and the journey's photos.</summary>
static class PictureRobotCommands
{
    public static void Register()
    {
        Robot.Commands["pictures"] = CountWins;
        Robot.Commands["photo"] = UsePhoto;
    }

    static string CountWins(string wins)
    {
        // Wins are added one by one through the controller, so "pictures 3" makes three calls, and
        // zero or less makes none.
        for (int i = 0; i < int.Parse(wins); i++)
            StripDataController.instance.StripPassLevelCountAdd();
        return "";
    }

    static string UsePhoto(string id)
    {
        GameArchitecture.Interface.GetModel<PushMapActivityModel>().playerTempPushMapThemeId.Value = id;
        return "";
    }
}
