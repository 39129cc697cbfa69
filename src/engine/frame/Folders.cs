using static System.Environment;

namespace Pelvane;

/// <summary>Where files are.</summary>
/// <param name="Data">The player's own folder: the preferences, and all that is named below.</param>
/// <param name="Shipped">What came with the program; it is only read.</param>
public sealed record Folders(string Data, string Shipped)
{
    /// <summary>Those that this system gives to a player's programs.</summary>
    public static Folders OfPlayer(string program) =>
        new(Path.Combine(PathOf(SpecialFolder.LocalApplicationData), program), BesideProgram)
        {
            Pictures = Path.Combine(PathOf(SpecialFolder.MyPictures), program),
        };

    /// <summary>Everything that is written stays in one folder.</summary>
    public static Folders Below(string folder) => new(folder, BesideProgram);

    /// <summary>Downloads and other files that the game could lose.</summary>
    public string Persistent { get; } = Path.Combine(Data, "files");

    /// <summary>Where players look for pictures that they saved.</summary>
    public string Pictures { get; init; } = Path.Combine(Data, "pictures");

    static string BesideProgram => Path.Combine(AppContext.BaseDirectory, "content");

    static string PathOf(SpecialFolder folder) => GetFolderPath(folder, SpecialFolderOption.DoNotVerify);
}
