namespace Pelvane.Desktop;

/// <summary>
/// A random id of this installation. It is stored outside the preferences, so that wiping them does not create a new account.
/// </summary>
static class MachineId
{
    public static string Of(Folders folders)
    {
        string file = Path.Combine(folders.Data, "machine");
        if (File.Exists(file) && File.ReadAllText(file).Trim() is { Length: 32 } known)
            return known;
        // A failure here ends the start: an id that is not stored would make a new account at every start.
        string made = Guid.NewGuid().ToString("N");
        File.WriteAllText(file, made);
        return made;
    }
}
