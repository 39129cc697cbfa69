using System.Collections;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>Streams the mix to the system's audio device. Without a device the game runs silently until one is plugged in.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    const string PulseAudio = "pulseaudio";
    const float ReconnectSeconds = 3;

    readonly SoundMixer mixer;
    readonly float[] block = new float[2048];
    readonly GCHandle self;
    SDL_AudioStream* stream;
    bool waitsForPulse;

    public SoundDevice(SoundMixer mixer)
    {
        this.mixer = mixer;
        self = GCHandle.Alloc(this);
        SilenceAlsa();
        SDL_AddEventWatch(&OnSdlEvent, GCHandle.ToIntPtr(self));
        waitsForPulse = PulseServer.HasOutput() == false;
        if (waitsForPulse)
        {
            Log.Warning("No sound: PulseAudio has no output.");
            return;
        }
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            Log.Warning($"No sound: {SDL_GetError()}");
            return;
        }
        Open();
        if (stream == null)
            Log.Warning($"No sound device yet: {SDL_GetError()}");
    }

    public bool IsOpen => stream != null;

    /// <summary>The name of SDL's audio driver, or "none".</summary>
    public static string Driver => SDL_GetCurrentAudioDriver() ?? "none";

    void Open()
    {
        var format = new SDL_AudioSpec
        {
            format = BitConverter.IsLittleEndian ? SDL_AudioFormat.SDL_AUDIO_F32LE : SDL_AudioFormat.SDL_AUDIO_F32BE,
            channels = 2,
            freq = SoundClip.Rate,
        };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &OnAudioRequested, GCHandle.ToIntPtr(self));
        if (stream == null)
            return;
        mixer.HasDevice = true;
        SDL_ResumeAudioStreamDevice(stream);
    }

    void Close()
    {
        if (stream != null)
            SDL_DestroyAudioStream(stream);
        stream = null;
        mixer.HasDevice = false;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>
    /// Opens the sound when PulseAudio has an output again, or after a restart of its server, because SDL connects to it only once. A resting game
    /// does not wake for this.
    /// </summary>
    public IEnumerator Reconnect()
    {
        while (true)
        {
            yield return Wait.RealSeconds(ReconnectSeconds, wakes: false);
            if (IsOpen && Driver == PulseAudio && !HasPlaybackDevice())
            {
                Log.Info("The sound server has ended.");
                Close();
                waitsForPulse = true;
            }
            if (waitsForPulse && PulseServer.HasOutput() == true)
                OpenPulse();
        }
    }

    void OpenPulse()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, PulseAudio); // Another driver could take the sound card before the server does.
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return;
        Open();
        waitsForPulse = !IsOpen;
        if (IsOpen)
            Log.Info("The sound server runs again.");
        else
            Close();
    }

    static bool HasPlaybackDevice()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count > 0;
    }

    /// <summary>Linux's sound library would print some thirty lines when there is no device. SDL reports that too, in one.</summary>
    static void SilenceAlsa()
    {
        if (
            OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libasound.so.2", out nint alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint setHandler)
        )
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>, int>)setHandler)(&IgnoreAlsaError);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void IgnoreAlsaError(nint file, int line, nint function, int error, nint format) { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool OnSdlEvent(nint self, SDL_Event* e)
    {
        if (
            e->Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED
            && GCHandle.FromIntPtr(self).Target is SoundDevice { IsOpen: false } device
        )
            device.Open();
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void OnAudioRequested(nint self, SDL_AudioStream* stream, int more, int total) =>
        ((SoundDevice)GCHandle.FromIntPtr(self).Target!).Feed(stream, more / (2 * sizeof(float)));

    void Feed(SDL_AudioStream* to, int frames)
    {
        while (frames > 0)
        {
            var part = block.AsSpan(0, Math.Min(frames * 2, block.Length));
            mixer.Mix(part);
            fixed (float* samples = part)
                SDL_PutAudioStreamData(to, (nint)samples, part.Length * sizeof(float));
            frames -= part.Length / 2;
        }
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&OnSdlEvent, GCHandle.ToIntPtr(self));
        Close();
        self.Free();
    }
}
