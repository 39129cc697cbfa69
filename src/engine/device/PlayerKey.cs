using System.Security.Cryptography;

namespace Pelvane;

/// <summary>
/// Secret keys for this player on this machine. Each is generated randomly once and stored in a file that only the user can read.
/// </summary>
public static class PlayerKey
{
    public static byte[] Get(string name, int length)
    {
        string file = Path.Combine(Engine.Folders.Data, name + ".key");
        if (Read(file, length) is { } known)
            return known;

        Directory.CreateDirectory(Engine.Folders.Data);
        string made = $"{file}.{Environment.ProcessId}";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(made, options))
            stream.Write(RandomNumberGenerator.GetBytes(length));
        try
        {
            File.Move(made, file);
        }
        catch (IOException) when (File.Exists(file))
        {
            File.Delete(made);
        } // Another process created the key first.
        return Read(file, length) ?? throw new IOException($"{file}: cannot be kept");
    }

    static byte[]? Read(string file, int length)
    {
        if (!File.Exists(file))
            return null;
        byte[] key = File.ReadAllBytes(file);
        if (key.Length == length)
            return key;
        Log.Error($"{file}: {key.Length} bytes in place of {length}; a new key is made");
        File.Delete(file);
        return null;
    }
}
