namespace Doors.Videos;

/// <summary>Rewarded videos in the only ad placement of this game.</summary>
public sealed class RewardedVideos(IVideoNetwork network) : IRewardedVideos
{
    const string Place = "rewardedVideo";

    /// <summary>Seconds after which a missing answer means that there is no video, and maximum duration of a video in seconds.</summary>
    const float AnswerTimeout = 30, MaxVideoSeconds = 300;

    SingleCallback<bool>? _shown;

    public void Initialize(Action<bool> callback)
    {
        if (network.IsInitialized) callback(true);
        else network.Initialize(Await(callback));
    }

    public void Load(Action<bool> callback)
    {
        var answer = Await(callback);
        network.Load(Place, (place, isLoaded) =>
        {
            if (place == Place) answer(isLoaded);
        });
    }

    /// <summary>Shows a video. If another one is still being shown, neither of them is rewarded.</summary>
    public void Show(Action<bool> callback)
    {
        if (_shown?.Answer(false) == true || !network.IsInitialized)
        {
            callback(false);
            return;
        }
        SingleCallback<bool> shown = _shown = new(callback, MaxVideoSeconds, silence: false);
        network.Show(Place, end => shown.Answer(end == VideoEnd.Completed));
    }

    static Action<bool> Await(Action<bool> callback)
    {
        SingleCallback<bool> pending = new(callback, AnswerTimeout, silence: false);
        return answer => pending.Answer(answer);
    }
}
