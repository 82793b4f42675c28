/*
 * Plays stereo float samples by letting SDL ask for them. Start opens a stream on the default
 * playback device, or on SDL's dummy driver if that fails; from then on SDL calls
 * WhenMoreIsNeeded, which finds the device through a GC handle, has the caller's delegate fill a
 * buffer and hands that to the stream. The delegate therefore runs on SDL's audio thread, not on
 * the one that called Start.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Diagnostics;
using Engine.Sound;
using SDL;
using static SDL.SDL3;

namespace Engine.Devices;

/// <summary>The loudspeakers. On a machine without any the game plays on in silence.</summary>
public sealed unsafe class SoundDevice : ISoundOutput, IDisposable
{
    /// <summary>
    /// Reused by each callback: 4096 floats are 2048 stereo frames. The length must stay even.
    /// </summary>
    private readonly float[] _samples = new float[4096];
    private Action<Span<float>>? _fill;
    private GCHandle _self;
    private SDL_AudioStream* _stream;
    private bool _hasAudio;

    public void Start(Action<Span<float>> fill)
    {
        if (_fill is not null)
            throw new InvalidOperationException("The sound device already plays.");
        _fill = fill;
        // Native code can't hold a managed reference; the handle stands for this object and keeps
        // it from being collected.
        _self = GCHandle.Alloc(this);
        if (TryOpen())
            return;
        Log.Info($"No sound: {SDL_GetError()}");
        // The driver without a device still takes the samples, so that sounds end when they should.
        Close();
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        TryOpen();
        SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
    }

    public void Dispose()
    {
        // The stream goes first, since a callback still needs the handle.
        Close();
        if (_self.IsAllocated)
            _self.Free();
    }

    private bool TryOpen()
    {
        _hasAudio = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!_hasAudio)
            return false;
        var format = new SDL_AudioSpec
        {
            format = SDL_AUDIO_F32,
            channels = 2,
            freq = SoundClip.Rate,
        };
        _stream = SDL_OpenAudioDeviceStream(
            SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK,
            &format,
            &WhenMoreIsNeeded,
            GCHandle.ToIntPtr(_self)
        );
        // SDL opens such a stream paused, so nothing is asked for until it is resumed.
        return _stream is not null && SDL_ResumeAudioStreamDevice(_stream);
    }

    private void Close()
    {
        // Destroying the stream waits for a callback under way, so the mixer isn't called after this.
        if (_stream is not null)
            SDL_DestroyAudioStream(_stream);
        // Cleared so that a second Close, as after a failed start, does nothing twice.
        _stream = null;
        if (_hasAudio)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        _hasAudio = false;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void WhenMoreIsNeeded(IntPtr self, SDL_AudioStream* stream, int bytesNeeded, int bytesTotal)
    {
        var device = (SoundDevice)GCHandle.FromIntPtr(self).Target!;
        int left = bytesNeeded / sizeof(float);
        while (left > 0)
        {
            // Rounded up to whole stereo frames: 5 floats wanted become 6, and left ends at -1. A
            // request for 10000 is served as 4096, 4096 and 1808.
            Span<float> part = device._samples.AsSpan(0, Math.Min(left + left % 2, device._samples.Length));
            device._fill!(part);
            fixed (float* data = part)
                SDL_PutAudioStreamData(stream, (IntPtr)data, part.Length * sizeof(float));
            left -= part.Length;
        }
    }
}
