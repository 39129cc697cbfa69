using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>The system's file dialog. On Linux it needs a desktop portal or zenity.</summary>
sealed unsafe class SdlFileDialog(SdlWindow window) : IFileDialog
{
    /// <summary>What must live until the dialog has ended. SDL reads the filter's native memory until then.</summary>
    sealed record Request(MainThread MainThread, Action<FileChoice> Done, nint Filter);

    public void Open(string title, IReadOnlyList<string> extensions, Action<FileChoice> done)
    {
        var filter = (SDL_DialogFileFilter*)NativeMemory.Alloc((nuint)sizeof(SDL_DialogFileFilter));
        filter->name = (byte*)Marshal.StringToCoTaskMemUTF8(string.Join(", ", extensions));
        filter->pattern = (byte*)Marshal.StringToCoTaskMemUTF8(string.Join(';', extensions));
        var request = GCHandle.Alloc(new Request(Engine.MainThread, done, (nint)filter));

        var properties = SDL_CreateProperties();
        SDL_SetPointerProperty(properties, SDL_PROP_FILE_DIALOG_WINDOW_POINTER, (nint)window.Handle);
        SDL_SetPointerProperty(properties, SDL_PROP_FILE_DIALOG_FILTERS_POINTER, (nint)filter);
        SDL_SetNumberProperty(properties, SDL_PROP_FILE_DIALOG_NFILTERS_NUMBER, 1);
        SDL_SetStringProperty(properties, SDL_PROP_FILE_DIALOG_TITLE_STRING, title);
        SDL_ShowFileDialogWithProperties(SDL_FileDialogType.SDL_FILEDIALOG_OPENFILE, &OnEnded, GCHandle.ToIntPtr(request), properties);
        SDL_DestroyProperties(properties);
    }

    /// <summary>SDL calls this on any thread. The list of files is null after an error, and empty when the player has cancelled.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void OnEnded(nint userData, byte** files, int filterIndex)
    {
        var handle = GCHandle.FromIntPtr(userData);
        var request = (Request)handle.Target!;
        handle.Free();
        string? error = files == null ? SDL_GetError() ?? "" : null;
        string? path = files == null ? null : Marshal.PtrToStringUTF8((nint)files[0]);
        request.MainThread.Run(() =>
        {
            Free((SDL_DialogFileFilter*)request.Filter);
            if (error != null)
                Log.Warning($"The file dialog cannot be shown: {error}");
            request.Done(new(path == "" ? null : path, HasFailed: error != null));
        });
    }

    static void Free(SDL_DialogFileFilter* filter)
    {
        Marshal.FreeCoTaskMem((nint)filter->name);
        Marshal.FreeCoTaskMem((nint)filter->pattern);
        NativeMemory.Free(filter);
    }
}
