/*
 * Forwards each call to the static storage class and holds no state, so values saved either way
 * share the same keys.
 */
namespace GameFramework.Runtime.Utils;

/// <summary>Wraps <see cref="GameStorageTool"/> as a utility that can be registered with the application object.</summary>
public sealed class StorageUtillity : AbstractUtility
{
    [Unused]
    public void SaveInt(string key, int value) => GameStorageTool.SaveInt(key, value);

    /// <summary>
    /// Passes no range, so any number that parses as an int is returned, even one that is no valid
    /// index or enum value.
    /// </summary>
    [Unused]
    public int LoadInt(string key, int defaultValue) => GameStorageTool.LoadInt(key, defaultValue);

    public void SaveString(string key, string value) => GameStorageTool.SaveString(key, value);

    [Unused]
    public string LoadString(string key, string value) => GameStorageTool.LoadString(key, value);

    [Unused]
    public void SaveFloat(string key, float value) => GameStorageTool.SaveFloat(key, value);

    [Unused]
    public float LoadFloat(string key, float value) => GameStorageTool.LoadFloat(key, value);

    [Unused]
    public void SaveBool(string key, bool value) => GameStorageTool.SaveBool(key, value);

    [Unused]
    public bool LoadBool(string key, bool value) => GameStorageTool.LoadBool(key, value);

    public void SaveJson<T>(string key, T jsonObj) => GameStorageTool.SaveJson(key, jsonObj);

    /// <summary>
    /// Passes no validity check, so only unreadable JSON, or a stored null when defaultObject is
    /// not null, counts as damage.
    /// </summary>
    public T LoadJson<T>(string key, T defaultObject) => GameStorageTool.LoadJson(key, defaultObject);
}
