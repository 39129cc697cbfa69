namespace Pelvane;

/// <summary>How a file dialog has ended.</summary>
/// <param name="Path">The chosen file; null when the player has cancelled or the dialog has failed.</param>
/// <param name="HasFailed">Whether the system could not show a dialog.</param>
public readonly record struct FileChoice(string? Path, bool HasFailed = false);

/// <summary>Lets the player choose a file. Tests and the robot use a <see cref="ScriptedFileDialog"/> in place of the system's.</summary>
public interface IFileDialog
{
    /// <summary>Opens the dialog and returns at once. The game runs on meanwhile.</summary>
    /// <param name="extensions">The extensions of the files to offer, without dots. A system may ignore them.</param>
    /// <param name="done">Called once, on the main thread.</param>
    void Open(string title, IReadOnlyList<string> extensions, Action<FileChoice> done);
}
