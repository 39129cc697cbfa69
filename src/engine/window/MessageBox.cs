using System.Text;
using SDL;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>The system's own message box, which needs neither a window nor the engine.</summary>
public static unsafe class MessageBox
{
    /// <summary>Where the desktop has no dialogs of its own, the box breaks no lines and gets wider than the screen.</summary>
    const int MaxLineLength = 72;

    /// <summary>Shows an error and waits until it is closed. Without a display it returns at once.</summary>
    public static void ShowError(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, BreakLines(text), null);

    internal static string BreakLines(string text)
    {
        var broken = new StringBuilder();
        int length = 0;
        foreach (string word in text.Split(' '))
        {
            bool fits = length + word.Length < MaxLineLength;
            if (length > 0)
                broken.Append(fits ? ' ' : '\n');
            broken.Append(word);
            length = fits ? length + 1 + word.Length : word.Length;
        }
        return broken.ToString();
    }
}
