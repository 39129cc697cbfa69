namespace Pelvane;

/// <summary>A file dialog without a window, which stays open until code answers it.</summary>
public sealed class ScriptedFileDialog : IFileDialog
{
    Action<FileChoice>? waiting;

    public bool IsOpen => waiting != null;

    public void Open(string title, IReadOnlyList<string> extensions, Action<FileChoice> done)
    {
        if (IsOpen)
            Answer(new(Path: null));
        waiting = done;
    }

    public void Answer(FileChoice choice)
    {
        var done = waiting ?? throw new InvalidOperationException("no file dialog is open");
        waiting = null;
        done(choice);
    }
}
