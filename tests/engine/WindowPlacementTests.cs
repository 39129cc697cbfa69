/*
 * Checks which window records WindowPlacement accepts and what it writes back. Reopen does the
 * round trip: it writes a record, opens a window of 270 by 480, restores, saves and returns the
 * file's text. The tests look for pieces of that JSON, so they depend on the order of its
 * properties and on its having no spaces. The temporary file belongs to one test case and is
 * deleted in Dispose.
 */
namespace Pelvane.Tests;

public sealed class WindowPlacementTests : IDisposable
{
    readonly string file = Path.GetTempFileName();

    public void Dispose() => File.Delete(file);

    /// <summary>Opens a window with this record of its place, and returns the record that it leaves behind.</summary>
    string Reopen(string record)
    {
        File.WriteAllText(file, record);
        using var window = new SdlWindow("Test", 270, 480, offscreen: true, waitsForDisplay: false);
        var placement = new WindowPlacement(window, file);
        placement.Restore();
        // Saving straight after restoring means that the record tells what the window really took
        // over.
        placement.Save();
        return File.ReadAllText(file);
    }

    [Theory]
    [InlineData("""{"X":20,"Y":30,"Width":333,"Height":444}""")]
    [InlineData("""{"X":null,"Y":null,"Width":333,"Height":444}""")] // Its window system tells no positions.
    [InlineData("""{"X":90000,"Y":30,"Width":333,"Height":444}""")] // Its display is gone, or most of it was pushed off the screen.
    public void A_window_comes_back_with_its_size(string record) => Assert.Contains("\"Width\":333,\"Height\":444", Reopen(record));

    [Fact]
    public void A_window_in_full_screen_stays_one_that_will_be_maximised()
    {
        // Both flags must survive, although the window shows just one of the two states, so that
        // leaving full screen can lead back to the maximised window.
        string kept = Reopen("""{"X":20,"Y":30,"Width":333,"Height":444,"IsMaximised":true,"IsFullScreen":true}""");
        Assert.Contains("\"IsMaximised\":true,\"IsFullScreen\":true", kept);
    }

    [Fact]
    public void Full_screen_stays_on_when_the_display_of_last_time_is_gone()
    {
        string kept = Reopen("""{"X":90000,"Y":30,"Width":333,"Height":444,"IsFullScreen":true}""");
        Assert.Contains("\"Width\":333,\"Height\":444", kept);
        Assert.Contains("\"IsFullScreen\":true", kept);
    }

    /// <summary>
    /// An empty text, broken JSON, a size far too large and one far too small are each dropped
    /// without an exception. The window keeps the 270 by 480 it was opened with, and Save replaces
    /// the bad record.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{damaged")]
    [InlineData("""{"X":0,"Y":0,"Width":99999,"Height":99999}""")]
    [InlineData("""{"X":0,"Y":0,"Width":3,"Height":4}""")]
    public void A_record_that_cannot_be_used_gives_the_first_size(string record) =>
        Assert.Contains("\"Width\":270,\"Height\":480", Reopen(record));
}
