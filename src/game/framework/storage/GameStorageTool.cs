using Zanth.Utils;

namespace Zanth;

/// <summary>Saves and loads simple values and JSON records in the preferences.</summary>
public static class GameStorageTool
{
    public static void SaveInt(string key, int value) => Engine.Preferences.Set(key, value);

    public static int LoadInt(string key, int value) => Engine.Preferences.GetInt(key, value);

    public static void SaveString(string key, string? value) => Engine.Preferences.Set(key, value ?? "");

    public static string LoadString(string key, string value) => Engine.Preferences.GetText(key, value);

    public static void SaveFloat(string key, float value) => Engine.Preferences.Set(key, value);

    public static float LoadFloat(string key, float value) => Engine.Preferences.GetFloat(key, value);

    public static void SaveBool(string key, bool value) => SaveInt(key, value ? 1 : 0);

    public static bool LoadBool(string key, bool value) => LoadInt(key, value ? 1 : 0) == 1;

    public static void SaveJson<T>(string key, T jsonObj) => SaveString(key, JsonUtils_Zanth.ToJson_Zanth(jsonObj));

    /// <summary>Saves a large record that changes often. It is serialized only once, at the end of the frame.</summary>
    public static void SaveJsonAtEndOfFrame<T>(string key, T jsonObj) =>
        Engine.Preferences.Set(key, () => JsonUtils_Zanth.ToJson_Zanth(jsonObj));

    public static T LoadJson<T>(string key, T defaultObject)
    {
        string text = LoadString(key, "");
        if (text == "")
            return defaultObject;
        try
        {
            return JsonUtils_Zanth.FormJson_Zanth<T>(text);
        }
        catch (Exception e)
        {
            SetAside(key, text, e.Message);
            return defaultObject;
        }
    }

    /// <summary>Deletes all preferences, after copying them to a dated file in the data folder.</summary>
    public static void BackUpAndDeleteAll()
    {
        string file = Path.Combine(Engine.Folders.Data, $"preferences-{Engine.Clock.Utc:yyyyMMdd-HHmmss}.backup");
        Guard.Run("Backup of the preferences before a wipe", () => Engine.Preferences.Backup(file));
        Engine.Preferences.DeleteAll();
    }

    /// <summary>Backs up an unreadable value under another key, because the next save would overwrite it.</summary>
    internal static void SetAside(string key, string text, string why)
    {
        Engine.Preferences.Set(key + ".damaged", text);
        Log.Error($"Preference \"{key}\": cannot be read, kept as \"{key}.damaged\", the default is used: {why}");
    }
}
