/*
 * Keeps one image and its words in static arrays and offers them to SDL by MIME type. SetImage
 * fills the arrays first and then registers OnDataRequested, which later hands out a pointer into
 * the array that matches the requested type. The arrays stay referenced until the next SetImage
 * replaces them.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>Puts an image on the clipboard. The window system requests its bytes through a callback when they are pasted.</summary>
static unsafe class SdlClipboard
{
    /// <summary>The buffers are pinned, because native code reads them.</summary>
    static byte[] picture = [],
        bitmap = [],
        text = [];

    static ReadOnlySpan<byte> Png => "image/png"u8;
    static ReadOnlySpan<byte> Bitmap => "image/bmp"u8;

    public static bool SetImage(byte[] png, string words)
    {
        picture = Pinned(png);
        text = Pinned(Encoding.UTF8.GetBytes(words + '\0'));
        bool needsBitmap = OperatingSystem.IsWindows(); // Many programs there paste nothing else.
        if (needsBitmap)
            bitmap = Pinned(BitmapFile.FromPng(png));
        fixed (
            byte* first = Png,
                second = "text/plain;charset=utf-8"u8,
                third = Bitmap
        )
        {
            // The bitmap comes last, so a count of 2 leaves it out where none was made.
            byte** kinds = stackalloc[] { first, second, third };
            return SDL_SetClipboardData(&OnDataRequested, null, 0, kinds, (nuint)(needsBitmap ? 3 : 2));
        }
    }

    static byte[] Pinned(byte[] bytes)
    {
        // A pinned array never moves, so its address stays valid after the callback returns, as
        // long as a field holds the array.
        var copy = GC.AllocateUninitializedArray<byte>(bytes.Length, pinned: true);
        bytes.CopyTo(copy, 0);
        return copy;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint OnDataRequested(nint unused, byte* kind, nuint* size)
    {
        var wanted = MemoryMarshal.CreateReadOnlySpanFromNullTerminated(kind);
        // A type that is neither image gets the words without their closing zero: "Hi" is stored
        // as 3 bytes and reported as 2.
        var bytes =
            wanted.SequenceEqual(Png) ? picture
            : wanted.SequenceEqual(Bitmap) ? bitmap
            : text.AsSpan(..^1);
        *size = (nuint)bytes.Length;
        return (nint)Unsafe.AsPointer(ref MemoryMarshal.GetReference(bytes));
    }
}
