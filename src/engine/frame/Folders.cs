using static System.Environment;

namespace Pelvane;

/// <summary>The folders that the game reads and writes.</summary>
/// <param name="Data">The player's data folder, which holds the preferences and downloads.</param>
/// <param name="Shipped">The read-only content that came with the program.</param>
public sealed record Folders(string Data, string Shipped)
{
    /// <summary>Returns the operating system's standard folders for the current user.</summary>
    public static Folders OfPlayer(string program) =>
        new(Path.Combine(PathOf(SpecialFolder.LocalApplicationData), program), BesideProgram)
        {
            Pictures = Path.Combine(PathOf(SpecialFolder.MyPictures), program),
        };

    /// <summary>Returns folders that keep all written files inside one folder.</summary>
    public static Folders Below(string folder) => new(folder, BesideProgram);

    /// <summary>The folder for downloads and other files that the game can afford to lose.</summary>
    public string Persistent { get; } = Path.Combine(Data, "files");

    /// <summary>The folder for pictures that the player saves.</summary>
    public string Pictures { get; init; } = Path.Combine(Data, "pictures");

    static string BesideProgram => Path.Combine(AppContext.BaseDirectory, "content");

    static string PathOf(SpecialFolder folder) => GetFolderPath(folder, SpecialFolderOption.DoNotVerify);
}
