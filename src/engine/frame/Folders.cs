using static System.Environment;

namespace Pelvane;

/// <summary>Where files are: the shipped ones are only read, all others belong to the player.</summary>
public sealed record Folders(string Shipped, string Persistent, string Temporary, string Pictures)
{
    /// <summary>Those that this system gives a player's programs.</summary>
    public static Folders OfPlayer(string program) => Below(Path.Combine(PathOf(SpecialFolder.LocalApplicationData), program)) with { Pictures = Path.Combine(PathOf(SpecialFolder.MyPictures), program) };

    /// <summary>Everything that is written stays in one folder.</summary>
    public static Folders Below(string folder) => new(AppContext.BaseDirectory, Path.Combine(folder, "files"), Path.Combine(folder, "temporary"), Path.Combine(folder, "pictures"));

    static string PathOf(SpecialFolder folder) => GetFolderPath(folder, SpecialFolderOption.DoNotVerify);
}
