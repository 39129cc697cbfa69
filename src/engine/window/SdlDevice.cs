using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>The device facts and services that need the window.</summary>
public sealed unsafe class SdlDevice(SdlWindow window, string id) : WindowlessDevice(id)
{
    public override string GpuName => Marshal.PtrToStringUTF8((nint)window.Gl.GetString(Silk.NET.OpenGL.StringName.Renderer)) ?? "";

    public override int RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window.Handle));
            return mode == null || mode->refresh_rate <= 0 ? 60 : (int)MathF.Round(mode->refresh_rate);
        }
    }

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public override IFileDialog FileDialog { get; set; } = new SdlFileDialog(window);

    public override bool CopyImage(byte[] png, string words) => SdlClipboard.SetImage(png, words);

    public override void MinimizeWindow() => SDL_MinimizeWindow(window.Handle);

    /// <summary>Opens a page in the browser. A game without a window only claims to, so that a script leaves the desktop alone.</summary>
    public override bool OpenUrl(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && uri.Scheme is "http" or "https"
        && (window.IsOffscreen || SDL_OpenURL(address));

    /// <summary>Linux keeps the permission at the file, so there the folder of pictures opens.</summary>
    public override bool OpenFilePermissions() =>
        window.IsOffscreen
        || SDL_OpenURL(
            OperatingSystem.IsWindows() ? "ms-settings:privacy-broadfilesystemaccess"
            : OperatingSystem.IsMacOS() ? "x-apple.systempreferences:com.apple.preference.security?Privacy_FilesAndFolders"
            : new Uri(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures) + "/").AbsoluteUri
        );
}
