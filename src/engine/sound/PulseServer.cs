using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>
/// Asks Linux's PulseAudio server for an output, because SDL ends the whole game when that server has none: it compares the name of the default
/// output without looking whether there is one. Nothing prevents that when the last output goes during play, but the server then makes a silent one,
/// unless its module-always-sink was taken out of its configuration.
/// </summary>
static unsafe class PulseServer
{
    const int Playback = 1,
        NoSuchEntity = 5;

    struct SampleFormat
    {
        public int Format;
        public uint Rate;
        public byte Channels;
    }

    /// <summary>Null if no server answers, as on all other systems.</summary>
    public static bool? HasOutput()
    {
        if (
            !OperatingSystem.IsLinux()
            || !NativeLibrary.TryLoad("libpulse-simple.so.0", out nint library)
            || !NativeLibrary.TryGetExport(library, "pa_simple_new", out nint open)
            || !NativeLibrary.TryGetExport(library, "pa_simple_free", out nint close)
        )
            return null;
        var format = new SampleFormat
        {
            Format = 3, // 16 bits, little-endian
            Rate = SoundClip.Rate,
            Channels = 2,
        };
        int error;
        fixed (byte* name = "Pelvane"u8)
        {
            nint stream = ((delegate* unmanaged[Cdecl]<nint, byte*, int, nint, byte*, SampleFormat*, nint, nint, int*, nint>)open)(
                0,
                name,
                Playback,
                0,
                name,
                &format,
                0,
                0,
                &error
            );
            if (stream == 0)
                return error == NoSuchEntity ? false : null;
            ((delegate* unmanaged[Cdecl]<nint, void>)close)(stream);
            return true;
        }
    }
}
