using System.Globalization;

namespace Zanth;

/// <summary>Saves and loads simple values and JSON records in the preferences.</summary>
public static class GameStorageTool
{
    /// <summary>The first words of the error that is logged for a damaged value.</summary>
    public const string DamageLogPrefix = "Damaged preference";
    const int BackupsKept = 3;

    public static void SaveInt(string key, int value) => Engine.Preferences.Set(key, value);

    /// <summary>Loads a number. One outside the range counts as damage, so give the range for every index and enum.</summary>
    public static int LoadInt(string key, int value, int min = int.MinValue, int max = int.MaxValue) =>
        Load(key, value, static text => int.Parse(text, CultureInfo.InvariantCulture), number => number >= min && number <= max);

    public static long LoadLong(string key, long value) => Load(key, value, static text => long.Parse(text, CultureInfo.InvariantCulture));

    public static void SaveString(string key, string? value) => Engine.Preferences.Set(key, value ?? "");

    public static string LoadString(string key, string value) => Engine.Preferences.GetText(key, value);

    public static string LoadString(string key, string value, Func<string, bool> isValid) => Load(key, value, static text => text, isValid);

    public static void SaveFloat(string key, float value) => Engine.Preferences.Set(key, value);

    public static float LoadFloat(string key, float value) =>
        Load(key, value, static text => float.Parse(text, CultureInfo.InvariantCulture));

    public static void SaveBool(string key, bool value) => SaveInt(key, value ? 1 : 0);

    public static bool LoadBool(string key, bool value) => LoadInt(key, value ? 1 : 0) == 1;

    public static void SaveJson<T>(string key, T jsonObj) => SaveString(key, JsonUtils_Zanth.ToJson_Zanth(jsonObj));

    /// <summary>Saves a large record that changes often. It is serialized only once, at the end of the frame.</summary>
    public static void SaveJsonAtEndOfFrame<T>(string key, T jsonObj) =>
        Engine.Preferences.Set(key, () => JsonUtils_Zanth.ToJson_Zanth(jsonObj));

    /// <summary>Loads a record. A member that is stored as null keeps its default, but in place of a list or dictionary, null is damage.</summary>
    /// <param name="defaultObject">The result when nothing usable is stored. Unless it is null, a stored null counts as damage.</param>
    /// <param name="isValid">Tells a damaged record from a good one, beyond what the JSON reader can see.</param>
    public static T LoadJson<T>(string key, T defaultObject, Func<T, bool>? isValid = null) =>
        Load(
            key,
            defaultObject,
            JsonUtils_Zanth.FromStoredJson<T>,
            record => record == null ? defaultObject == null : isValid?.Invoke(record) != false
        );

    /// <summary>Loads a value. A damaged one is replaced by its last good copy, or else by the default, and the player is told.</summary>
    static T Load<T>(string key, T defaultValue, Func<string, T> parse, Func<T, bool>? isValid = null)
    {
        string text = LoadString(key, "");
        if (text == "")
            return defaultValue;
        if (FaultOf(text, out var value) is not { } fault)
            return value;

        string? good = Engine.Preferences.LastGood(key);
        bool isRestored = !string.IsNullOrEmpty(good) && FaultOf(good, out value) == null;
        Engine.Preferences.Repair(key, isRestored ? good : null);
        Log.Error($"{DamageLogPrefix} \"{key}\", {(isRestored ? "its last good copy" : "the default")} is used: {fault}");
        return isRestored ? value : defaultValue;

        string? FaultOf(string stored, out T parsed)
        {
            parsed = defaultValue;
            try
            {
                parsed = parse(stored);
                return isValid?.Invoke(parsed) == false ? "the game cannot have stored this value" : null;
            }
            catch (Exception e)
            {
                return e.Message;
            }
        }
    }

    /// <summary>
    /// Deletes all preferences, after copying them to a dated file in the data folder. Credentials are left out, because the key that opens
    /// them lies in the same folder. The latest backups are kept.
    /// </summary>
    public static void BackUpAndDeleteAll()
    {
        string file = Path.Combine(Engine.Folders.Data, $"preferences-{Engine.Clock.Utc:yyyyMMdd-HHmmss}.backup");
        Guard.Run(
            "Backup of the preferences before a wipe",
            () =>
            {
                Engine.Preferences.Export(file, static text => !Secrets.IsIn(text));
                // The new backup stays in any case. Others may have later dates, made while the clock was ahead.
                var others = Directory.GetFiles(Engine.Folders.Data, "preferences-*.backup").Where(other => other != file);
                foreach (string old in others.OrderDescending().Skip(BackupsKept - 1))
                    File.Delete(old);
            }
        );
        Engine.Preferences.DeleteAll();
    }
}
