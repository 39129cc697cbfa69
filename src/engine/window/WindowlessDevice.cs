using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>
/// The device facts that SDL can tell before there is a window. The game reads the id and the language while its first scene loads.
/// </summary>
public unsafe class WindowlessDevice(string id) : DesktopDevice
{
    readonly (string Language, string Region) player = Preferred();

    public override string Language => player.Region == "" ? player.Language : $"{player.Language}-{player.Region}";
    public override string Region => player.Region;
    public override string Id => id;

    /// <summary>Returns the user's preferred language and region, or English when the system has none.</summary>
    static (string, string) Preferred()
    {
        using var found = SDL_GetPreferredLocales();
        if (found is not { Count: > 0 })
            return ("en", "");
        var first = found[0];
        return (Marshal.PtrToStringUTF8((nint)first.language) ?? "en", Marshal.PtrToStringUTF8((nint)first.country) ?? "");
    }
}
