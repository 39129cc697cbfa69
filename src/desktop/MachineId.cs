namespace Pelvane.Desktop;

/// <summary>
/// A random id of this installation. It is stored outside the preferences, so that wiping them does not create a new account.
/// </summary>
static class MachineId
{
    public static string Of(Folders folders)
    {
        string file = Path.Combine(folders.Data, "machine");
        try
        {
            if (File.Exists(file) && File.ReadAllText(file).Trim() is { Length: 32 } known)
                return known;
            Directory.CreateDirectory(folders.Data);
            string made = Guid.NewGuid().ToString("N");
            File.WriteAllText(file, made);
            return made;
        }
        catch (IOException e)
        {
            Log.Error($"{file}: {e.Message}");
            return Guid.NewGuid().ToString("N");
        }
    }
}
