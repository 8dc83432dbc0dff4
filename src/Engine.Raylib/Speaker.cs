using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>The sound device. On a machine without one, the game is silent.</summary>
sealed unsafe class Speaker : IDisposable
{
    /// <summary>The mixer of the current game. It is static, because the callback of the sound device has no parameter for it.</summary>
    static volatile Mixer? _mixer;

    readonly Task _opened = Task.Run(Open); // slow on some systems, and must not delay the first picture

    static Speaker() => Sound.Others = Decoder.Read;

    /// <summary>Makes this game the one that is heard.</summary>
    public void Listen(App app) => _mixer = app.Sounds.Mixer;

    public void Dispose()
    {
        _mixer = null;
        _opened.Wait();
        if (RL.IsAudioDeviceReady()) RL.CloseAudioDevice();
    }

    static void Open()
    {
        SuppressAlsaErrors();
        RL.InitAudioDevice();
        if (!RL.IsAudioDeviceReady()) return; // raylib has logged the reason
        var stream = RL.LoadAudioStream(Basics.Wave.Rate, sampleSize: 32, channels: 2);
        RL.SetAudioStreamCallback(stream, &Fill);
        RL.SetAudioStreamVolume(stream, 1 / 0.6875f); // raylib reduces the volume of centred sounds by this factor
        RL.PlayAudioStream(stream);
    }

    /// <summary>HACK: without a sound device, the sound library of Linux prints thirty lines of useless error messages.</summary>
    static void SuppressAlsaErrors()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint set))
            _ = ((delegate* unmanaged<delegate* unmanaged[Cdecl]<void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }

    /// <summary>Called by the sound device when it needs more samples.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        Span<float> samples = new(buffer, (int)frames * 2);
        if (_mixer is { } mixer) mixer.Fill(samples);
        else samples.Clear();
    }
}
