using System.Text.RegularExpressions;
using SDL;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>The system's own message box, which needs neither a window nor the engine.</summary>
public static unsafe class MessageBox
{
    /// <summary>Shows an error and waits until it is closed. Without a display it returns at once.</summary>
    public static void ShowError(string title, string text)
    {
        // Where the box is SDL's own, it is as wide as its longest line, so each sentence gets a line.
        string lines = Regex.Replace(text, "(?<=[.।]) |(?<=。)(?!$)", "\n");
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, lines, null);
    }
}
