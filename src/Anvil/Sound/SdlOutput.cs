using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Anvil;

/// <summary>Plays through the sound card: a stream for each voice, which the system mixes.</summary>
public sealed unsafe class SdlOutput : ISoundOutput, IDisposable
{
    /// <summary>Seconds between looks at whether there still is anything to play on.</summary>
    const double CheckTime = 5;

    readonly List<Voice> _voices = [];
    SDL_AudioDeviceID _device;
    double _sinceCheck;

    SdlOutput() { }

    /// <summary>Null, and a line in the journal, when there is no sound card.</summary>
    public static SdlOutput? Open()
    {
        var output = new SdlOutput();
        if (output.Connect()) return output;
        Journal.Info($"No sound: {SDL_GetError()}");
        return null;
    }

    /// <summary>
    /// Holds all voices where they are, as while the window is minimised, and lets go of the sound card: even a paused one wakes the
    /// processor all the time.
    /// </summary>
    public bool Silent
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            if (value)
            {
                // Until what was playing has faded.
                SDL_Delay(50);
                Disconnect();
            }
            else Connect();
        }
    }

    public IVoice Play(SoundClip clip, bool loop, float volume, float pitch)
    {
        var voice = new Voice(this, clip, loop) { Volume = volume, Pitch = pitch };
        _voices.Add(voice);
        voice.Start(_device);
        return voice;
    }

    public void Update(double seconds)
    {
        for (var i = _voices.Count - 1; i >= 0; i--)
            if (_voices[i].PlayedOut)
            {
                _voices[i].Dispose();
                _voices.RemoveAt(i);
            }
        if ((_sinceCheck += seconds) < CheckTime) return;
        _sinceCheck = 0;
        if (HasCard) return;
        Disconnect();
        Connect();
    }

    public void StopAll()
    {
        foreach (var voice in _voices) voice.Stop();
    }

    public void Dispose()
    {
        Disconnect();
        foreach (var voice in _voices) voice.Dispose();
        _voices.Clear();
    }

    static bool HasCard
    {
        get
        {
            int count;
            SDL_free(SDL_GetAudioPlaybackDevices(&count));
            return count > 0;
        }
    }

    bool Connect()
    {
        // At the rate of our recordings, so that nothing is resampled here all the time.
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = 2, freq = 44100 };
        _device = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) ? SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format) : default;
        foreach (var voice in _voices) voice.Start(_device);
        return _device != default;
    }

    /// <summary>Leaves the system's sound server, too: one that was restarted isn't found again otherwise.</summary>
    void Disconnect()
    {
        foreach (var voice in _voices) voice.Halt();
        SDL_CloseAudioDevice(_device);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        _device = default;
    }

    /// <summary>
    /// One sound being played. The sound thread asks it for samples; volume changes, pauses and ends glide over a few
    /// milliseconds there, since a jump would be heard as a click. Only a short sound begins at once: its first milliseconds
    /// are its stroke.
    /// </summary>
    sealed class Voice : IVoice, IDisposable
    {
        const float Glide = 0.004f;

        readonly SdlOutput _output;
        readonly SoundClip _clip;
        readonly bool _loop;
        readonly int _frames;
        readonly GCHandle _handle;
        SDL_AudioStream* _stream;
        float _pitch = 1, _gain;
        int _at;
        volatile bool _stopped, _ended;

        public Voice(SdlOutput output, SoundClip clip, bool loop)
        {
            (_output, _clip, _loop, _frames) = (output, clip, loop, clip.Samples.Length / clip.Channels);
            _handle = GCHandle.Alloc(this);
        }

        public bool Playing => !_stopped && !_ended;
        public bool Paused { get; set; }
        public float Volume { get; set; }

        public float Pitch
        {
            get => _pitch;
            set
            {
                _pitch = value;
                SDL_SetAudioStreamFrequencyRatio(_stream, Math.Clamp(value, 0.01f, 100));
            }
        }

        /// <summary>Nothing of it is left to be heard.</summary>
        public bool PlayedOut => _ended && SDL_GetAudioStreamAvailable(_stream) <= 0;

        /// <summary>Goes on from where it was. Without a device only what repeats waits for the next one.</summary>
        public void Start(SDL_AudioDeviceID device)
        {
            _ended |= _frames == 0 || device == default && !_loop;
            if (_ended || device == default) return;
            var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = _clip.Channels, freq = _clip.Rate };
            _stream = SDL_CreateAudioStream(&format, null);
            Pitch = _pitch;
            _gain = _loop || _at > 0 ? 0 : Volume;
            SDL_SetAudioStreamGetCallback(_stream, &Ask, GCHandle.ToIntPtr(_handle));
            SDL_BindAudioStream(device, _stream);
        }

        public void Stop() => _stopped = true;

        public void Halt()
        {
            SDL_DestroyAudioStream(_stream);
            _stream = null;
        }

        public void Dispose()
        {
            Halt();
            _ended = true;
            _handle.Free();
        }

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static void Ask(nint voice, SDL_AudioStream* stream, int bytes, int _) => ((Voice)GCHandle.FromIntPtr(voice).Target!).Give(bytes);

        void Give(int bytes)
        {
            const int most = 1024;
            var channels = _clip.Channels;
            var samples = _clip.Samples;
            var buffer = stackalloc short[most * channels];
            var wanted = bytes / (sizeof(short) * channels) + 1;
            int count;
            do
            {
                for (count = 0; count < Math.Min(wanted, most) && Advance(); count++, _at++)
                    for (var channel = 0; channel < channels; channel++)
                        buffer[count * channels + channel] = (short)(samples[_at * channels + channel] * _gain);
                SDL_PutAudioStreamData(_stream, (nint)buffer, count * channels * sizeof(short));
                wanted -= count;
            }
            while (count > 0 && wanted > 0);
            if (_ended) SDL_FlushAudioStream(_stream);
        }

        /// <summary>Brings the gain to the next sample; false when there is none to be heard.</summary>
        bool Advance()
        {
            if (_at == _frames)
            {
                if (_loop) _at = 0;
                else _ended = true;
            }
            var silent = _stopped || Paused || _output.Silent;
            if (silent && _gain <= 0) _ended |= _stopped;
            if (_ended || silent && _gain <= 0) return false;
            var step = 1 / (Glide * _clip.Rate);
            var target = silent ? 0 : Volume;
            // The last samples go down to silence, whatever the recording ends on.
            if (!_loop) target = MathF.Min(target, (_frames - _at) * step);
            _gain = Math.Clamp(target, _gain - step, _gain + step);
            return true;
        }
    }
}
