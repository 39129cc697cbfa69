/*
 * Tests the file helpers, the emptying of the player's folder and the encryption whose key
 * outlives a restart. Each test works in the folders of its own GameWorld.
 */
namespace Pelvane.Tests;

public class FileTests
{
    [Fact]
    public void Files_are_written_whole_over_read_only_ones_too_and_errors_are_reported()
    {
        using var game = new GameWorld();
        string file = Path.Combine(Engine.Folders.Persistent, "config", "a.txt");
        Assert.Null(FileUtils_Zanth.SafeReadAllText_Zanth(file));
        Assert.True(FileUtils_Zanth.SafeWriteAllText_Zanth(file, "one"));
        File.SetAttributes(file, FileAttributes.ReadOnly);
        Assert.True(FileUtils_Zanth.SafeWriteAllText_Zanth(file, "two"));
        Assert.Equal("two", FileUtils_Zanth.SafeReadAllText_Zanth(file));
        // The hash is that of the three bytes of "two", so the file must carry no byte order mark.
        Assert.Equal("b8a9f715dbb64fd5c56e7783c6820a61", FileUtils_Zanth.ComputeFileMD5(file));
        // No temporary file may stay behind beside the written one.
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(file)!));
        Assert.Equal(0, game.Errors);

        Assert.False(FileUtils_Zanth.SafeWriteAllText_Zanth("", "x"));
        Assert.False(FileUtils_Zanth.SafeWriteAllText_Zanth(Path.Combine(file, "below a file"), "x"));
        // Both writes above return false, yet together they log just one error.
        Assert.Equal(1, game.Errors);
    }

    [Fact]
    public void Emptying_the_player_s_files_spares_the_preferences_and_what_links_lead_to()
    {
        using var game = new GameWorld();
        string files = Engine.Folders.Persistent,
            outside = Path.Combine(Engine.Folders.Data, "outside");
        FileUtils_Zanth.SafeWriteAllText_Zanth(Path.Combine(files, "a", "b", "A.PNG"), "");
        FileUtils_Zanth.SafeWriteAllText_Zanth(Path.Combine(files, "c.txt"), "");
        FileUtils_Zanth.SafeWriteAllText_Zanth(Path.Combine(outside, "mine.txt"), "");
        // A link out of the player's folder: emptying has to remove the link itself and not walk
        // through it to mine.txt.
        Directory.CreateSymbolicLink(Path.Combine(files, "a", "link"), outside);
        // The search goes down into subfolders and ignores case, as .png finds A.PNG.
        Assert.Equal("A.PNG", Path.GetFileName(Assert.Single(FileUtils_Zanth.GetSpecifyFilesInFolder_Zanth(files, [".png"])!)));

        FileUtils_Zanth.ClearPersistentDataPath();
        Assert.Empty(Directory.GetFileSystemEntries(files));
        Assert.True(File.Exists(Path.Combine(outside, "mine.txt")));
        game.Restart();
        Assert.Equal(0, game.Errors);
    }

    [Fact]
    public void What_one_start_hides_the_next_can_read()
    {
        using var game = new GameWorld();
        byte[] hidden = EncryUtils.AESEncrypt(new byte[16]);
        Assert.Equal(32, hidden.Length);
        // Decrypting after the restart works only if the key was stored and is read back.
        game.Restart();
        Assert.Equal(new byte[16], EncryUtils.AESDecrypt(hidden));
        // Windows has no Unix file modes and the call would throw there. Elsewhere the key file
        // must be open to its owner alone.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(
                UnixFileMode.UserRead | UnixFileMode.UserWrite,
                File.GetUnixFileMode(Path.Combine(Engine.Folders.Data, "cache.key"))
            );
    }
}
