/*
 * Connects the mixer to SDL, which pulls the sound. The constructor registers an event watch and
 * tries to open a stream; if none opened, a later device-added event tries again. From then on
 * SDL's callback has Feed mix the requested frames and queue them on the stream. Both callbacks
 * find their object through one GCHandle, which must outlive them.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Pelvane;

/// <summary>Streams the mix to the system's audio device. Without a device the game runs silently until one is plugged in.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    readonly SoundMixer mixer;
    /// <summary>
    /// Interleaved stereo, so 1024 frames.
    /// </summary>
    readonly float[] block = new float[2048];
    readonly GCHandle self;
    SDL_AudioStream* stream;

    public SoundDevice(SoundMixer mixer)
    {
        this.mixer = mixer;
        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&OnSdlEvent, GCHandle.ToIntPtr(self));
        // Null, meaning that no server answered, goes on to SDL.
        if (PulseServer.HasOutput() == false)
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
        // Set before the stream resumes, so that SoundMixer.Step stops advancing the voices that
        // the callback will now advance.
        mixer.HasDevice = true;
        SDL_ResumeAudioStreamDevice(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool OnSdlEvent(nint self, SDL_Event* e)
    {
        // The null check keeps a second device from opening a second stream.
        if (
            e->Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED
            && GCHandle.FromIntPtr(self).Target is SoundDevice device
            && device.stream == null
        )
            device.Open();
        return true;
    }

    /// <summary>
    /// SDL counts in bytes and a stereo frame has 8, so a request for 4096 becomes 512 frames.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void OnAudioRequested(nint self, SDL_AudioStream* stream, int more, int total) =>
        ((SoundDevice)GCHandle.FromIntPtr(self).Target!).Feed(stream, more / (2 * sizeof(float)));

    void Feed(SDL_AudioStream* to, int frames)
    {
        while (frames > 0)
        {
            // A request for 3000 frames is mixed as 1024, 1024 and 952.
            var part = block.AsSpan(0, Math.Min(frames * 2, block.Length));
            mixer.Mix(part);
            fixed (float* samples = part)
                SDL_PutAudioStreamData(to, (nint)samples, part.Length * sizeof(float));
            frames -= part.Length / 2;
        }
    }

    public void Dispose()
    {
        // The handle is freed last, because the watch and the stream's callback both resolve it.
        SDL_RemoveEventWatch(&OnSdlEvent, GCHandle.ToIntPtr(self));
        if (stream != null)
            SDL_DestroyAudioStream(stream);
        mixer.HasDevice = false;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        self.Free();
    }
}
