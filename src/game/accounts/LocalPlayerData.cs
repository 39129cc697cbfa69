namespace Pelvane;

/// <summary>Erases what this computer holds about a player whose account is gone.</summary>
public static class LocalPlayerData
{
    /// <summary>Files in the data folder with whole profiles or reports. The built-in server's folder holds other accounts and stays.</summary>
    static readonly string[] filePatterns =
    [
        "preferences-*.backup*",
        "preferences*.damaged-*",
        $"{ReportFile.Analytics}*",
        $"{ReportFile.Attribution}*",
        $"{ReportFile.AppEvents}*",
        $"{ReportFile.Crashes}*",
    ];

    /// <summary>Afterwards the game stores and sends nothing, because its models live on until it quits and would write again.</summary>
    public static void Erase()
    {
        DeviceSettings.ForgetAccount(Engine.Preferences.DeleteAll);
        Engine.Preferences.IsFrozen = true;
        Engine.Preferences.Flush();
        FileUtils_Zanth.ClearPersistentDataPath();
        if (!Directory.Exists(Engine.Folders.Data))
            return;
        foreach (string file in filePatterns.SelectMany(static pattern => Directory.GetFiles(Engine.Folders.Data, pattern)))
            FileUtils_Zanth.SafeDeleteFile_Zanth(file);
    }

    /// <summary>Deletes the preferences of an account that the server no longer knows, after a backup, and quits.</summary>
    public static void ForgetAndQuit()
    {
        DeviceSettings.ForgetAccount(GameStorageTool.BackUpAndDeleteAll);
        // The list of vehicles would greet the next player with pictures of the refitted ones.
        if (Directory.Exists(ImageFiles.Folder))
            foreach (string picture in Directory.GetFiles(ImageFiles.Folder, "*.png"))
                FileUtils_Zanth.SafeDeleteFile_Zanth(picture);
        Engine.Preferences.IsFrozen = true; // The models could still write before the program ends.
        Platform.Instance.Quit();
    }
}
