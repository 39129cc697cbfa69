namespace GameFramework.Runtime.Utils;

/// <summary>Wraps <see cref="GameStorageTool"/> as a utility that can be registered with the application object.</summary>
public sealed class StorageUtillity : AbstractUtility
{
    public void SaveInt(string key, int value) => GameStorageTool.SaveInt(key, value);

    public int LoadInt(string key, int defaultValue) => GameStorageTool.LoadInt(key, defaultValue);

    public void SaveString(string key, string value) => GameStorageTool.SaveString(key, value);

    public string LoadString(string key, string value) => GameStorageTool.LoadString(key, value);

    public void SaveFloat(string key, float value) => GameStorageTool.SaveFloat(key, value);

    public float LoadFloat(string key, float value) => GameStorageTool.LoadFloat(key, value);

    public void SaveBool(string key, bool value) => GameStorageTool.SaveBool(key, value);

    public bool LoadBool(string key, bool value) => GameStorageTool.LoadBool(key, value);

    public void SaveJson<T>(string key, T jsonObj) => GameStorageTool.SaveJson(key, jsonObj);

    public T LoadJson<T>(string key, T defaultObject) => GameStorageTool.LoadJson(key, defaultObject);
}
