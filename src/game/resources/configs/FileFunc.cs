using System.Diagnostics.CodeAnalysis;

namespace Zanth;

/// <summary>Reads and writes records as JSON files.</summary>
public sealed class FileFunc
{
    public static FileFunc instance { get; } = new();

    FileFunc() { }

    /// <summary>A path in the player's data folder. Without <paramref name="assetPath"/>, the folder itself.</summary>
    public string GetPersistentPath(string assetPath = "") => SafePath.Join(Engine.Folders.Persistent, assetPath);

    [Unused]
    public bool CheckFileExists(string path) => File.Exists(path);

    /// <summary>Returns false when the file is missing or cannot be parsed.</summary>
    [Unused]
    public bool LoadData<T>(string path, [NotNullWhen(true)] out T? data)
        where T : class
    {
        data = null;
        return FileUtils_Zanth.SafeReadAllText_Zanth(path) is { } text && JsonUtils_Zanth.FormJson_Zanth(text, out data) && data != null;
    }

    [Unused]
    public bool SaveData<T>(string path, T data) => FileUtils_Zanth.SafeWriteAllText_Zanth(path, JsonUtils_Zanth.ToJson_Zanth(data));
}
