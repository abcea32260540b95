namespace Orvo.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>Plays a mixer on the machine's loudspeakers. SDL asks for the sound on a thread of its own.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    /// <summary>Environment variables by which the user names a way out for the sound: a server on the network, or a file to record it.</summary>
    static readonly string[] OutputVariables = ["PULSE_SERVER", "SDL_AUDIO_DRIVER", "SDL_AUDIODRIVER"];

    readonly GCHandle _mixer;
    SDL_AudioStream* _stream;

    SoundDevice(Mixer mixer) => _mixer = GCHandle.Alloc(mixer);

    /// <summary>Opens the device. Null where none can be had; then the game's steps let the mixer advance.</summary>
    public static SoundDevice? Open(Mixer mixer)
    {
        var device = new SoundDevice(mixer);
        mixer.HasDevice = device.TryOpen();
        if (mixer.HasDevice)
            return device;
        device.Dispose();
        return null;
    }

    public void Dispose()
    {
        ((Mixer)_mixer.Target!).HasDevice = false;
        SDL_DestroyAudioStream(_stream);
        _mixer.Free();
    }

    /// <summary>
    /// Whether it makes sense to ask for a device. Where there is no sound, that would fill the console with complaints of the
    /// system's library.
    /// </summary>
    static bool HasSoundSystem
    {
        get
        {
            bool isChosen = OutputVariables.Any(static name => Environment.GetEnvironmentVariable(name) is { Length: > 0 });
            if (isChosen || !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd"))
                return true;
            string run = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "";
            return File.Exists(Path.Combine(run, "pulse", "native")) || File.Exists(Path.Combine(run, "pipewire-0"));
        }
    }

    bool TryOpen()
    {
        if (!HasSoundSystem)
            return false;
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = Mixer.Rate };
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return false;
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(_mixer));
        return _stream != null && SDL_ResumeAudioStreamDevice(_stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint mixer, SDL_AudioStream* stream, int missingBytes, int totalBytes)
    {
        const int blockSize = 1024;
        float* block = stackalloc float[blockSize];
        try
        {
            for (int missing = missingBytes / sizeof(float); missing > 0; missing -= blockSize)
            {
                int count = Math.Min(missing, blockSize);
                ((Mixer)GCHandle.FromIntPtr(mixer).Target!).Mix(new Span<float>(block, count));
                SDL_PutAudioStreamData(stream, (nint)block, count * sizeof(float));
            }
        }
        catch (Exception e)
        {
            Log.Print(Console.Error, $"Sound failed: {e}"); // beyond this method it would end the program
        }
    }
}
