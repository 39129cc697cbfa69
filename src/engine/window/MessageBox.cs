using System.Text;
using System.Text.RegularExpressions;
using SDL;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>The system's own message box, which needs neither a window nor the engine.</summary>
public static unsafe partial class MessageBox
{
    /// <summary>Where the desktop has no dialogs of its own, the box breaks no lines and gets wider than the screen.</summary>
    const int MaxLineLength = 72;

    /// <summary>Shows an error and waits until it is closed. Without a display it returns at once.</summary>
    public static void ShowError(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, BreakLines(text), null);

    /// <summary>Whether the box can show every script. The plain one, which takes the place of a desktop's own, has no letters for Hindi.</summary>
    public static bool HasAllLetters =>
        !OperatingSystem.IsLinux()
        || (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':').Any(static folder => File.Exists(Path.Combine(folder, "zenity")));

    /// <summary>A line may end after a space, and in Japanese and Chinese after a mark.</summary>
    [GeneratedRegex("(?<=[ 。、，：])")]
    private static partial Regex LineEnd();

    internal static string BreakLines(string text)
    {
        var broken = new StringBuilder();
        int length = 0;
        foreach (string part in LineEnd().Split(text))
        {
            if (length > 0 && length + WidthOf(part.TrimEnd()) > MaxLineLength)
            {
                if (broken[^1] == ' ')
                    broken.Length--;
                broken.Append('\n');
                length = 0;
            }
            broken.Append(part);
            length += WidthOf(part);
        }
        return broken.ToString();
    }

    /// <summary>The letters of Japanese, Korean and Chinese are twice as wide.</summary>
    static int WidthOf(string text) => text.Sum(static letter => letter < '\u1100' ? 1 : 2);
}
