/*
 * Replaces the rain with a constant tone and mutes the rest, so that the last frame from the mixer
 * tells how loud the rain is. The test switches the weather and compares this loudness with the
 * scene's own rain value during the change.
 */
namespace Play.Tests;

public sealed class RainSoundTests : IDisposable
{
    readonly Home _home = new(start: "month");

    public RainSoundTests()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        // A sample of 16384 is half of full scale, so Loudness doubles what it reads: 0.5 becomes
        // 1.
        Sound rain = new("RAIN", seconds: 1, static () => new(Channels: 1, [.. Enumerable.Repeat((short)16384, Wave.Rate)]));
        rain.Load();
        _home.PlayUntil(() => rain.IsLoaded, "the sound of rain");
        _home.App.Sounds.Library = name => name == "RAIN" ? rain : null; // all other sounds are silent
    }

    public void Dispose() => _home.Dispose();

    [Fact]
    public void Rain_becomes_louder_and_quieter_as_it_is_seen()
    {
        foreach (bool rains in (bool[])[false, true, false])
        {
            ChangeWeather(rains);
            for (int i = 0; i < 10; i++)
            {
                _home.Play(0.5f);
                Assert.Equal(_home.App.Scene.Weather.Rain, Loudness(), 0.05f);
            }
            // After ten steps of 0.5 the change must be complete, so no tolerance is given here.
            Assert.Equal(rains ? 1 : 0, _home.App.Scene.Weather.Rain);
        }
    }

    void ChangeWeather(bool rains)
    {
        var scene = SceneController.instance!;
        scene.sceneLoadHelper.defenderSceneConf!.data["C"]!["derain"] = rains ? "100" : "0";
        scene.dayNightHelper.ApplyHourProgress(rains ? 0.4f : 0.6f, keepWeather: false);
    }

    /// <summary>Returns the current volume of the rain, from 0 to 1.</summary>
    float Loudness()
    {
        float[] frames = new float[200];
        _home.App.Sounds.Mixer.Fill(frames);
        return frames[^1] * 2;
    }
}
