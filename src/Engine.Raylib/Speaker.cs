using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using RL = Raylib_cs.Raylib;

namespace Engine.Raylib;

/// <summary>The sound device. Many machines have none, and then the game is silent.</summary>
sealed unsafe class Speaker : IDisposable
{
    /// <summary>The device asks for sound without saying whose.</summary>
    static volatile Mixer? _mixer;

    readonly Task _opened = Task.Run(Open); // some systems take their time, and the first picture must not wait

    static Speaker() => Sound.Others = Decoder.Read;

    /// <summary>Lets this game be heard.</summary>
    public void Listen(App app) => _mixer = app.Sounds.Mixer;

    public void Dispose()
    {
        _mixer = null;
        _opened.Wait();
        if (RL.IsAudioDeviceReady()) RL.CloseAudioDevice();
    }

    static void Open()
    {
        HushAlsa();
        RL.InitAudioDevice();
        if (!RL.IsAudioDeviceReady()) return; // one line in the log has said so
        var stream = RL.LoadAudioStream(Basics.Wave.Rate, sampleSize: 32, channels: 2);
        RL.SetAudioStreamCallback(stream, &Fill);
        RL.SetAudioStreamVolume(stream, 1 / 0.6875f); // the library makes whatever is in the middle quieter
        RL.PlayAudioStream(stream);
    }

    /// <summary>HACK: where there is no device, the sound library of Linux complains in thirty lines that help nobody.</summary>
    static void HushAlsa()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint set))
            _ = ((delegate* unmanaged<delegate* unmanaged[Cdecl]<void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        Span<float> samples = new(buffer, (int)frames * 2);
        if (_mixer is { } mixer) mixer.Fill(samples);
        else samples.Clear();
    }
}
