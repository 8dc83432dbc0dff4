namespace Doors.Videos;

/// <summary>The network's videos in the one place that this game has for them.</summary>
public sealed class RewardedVideos(IVideoNetwork network) : IRewardedVideos
{
    const string Place = "rewardedVideo";

    /// <summary>Seconds until silence means that there is nothing; and those of the longest video.</summary>
    const float Patience = 30, Longest = 300;

    Pending<bool>? _shown;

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

    /// <summary>Who asks for a second while there is one gets none, and neither does the first.</summary>
    public void Show(Action<bool> callback)
    {
        if (_shown?.Answer(false) == true || !network.IsInitialized)
        {
            callback(false);
            return;
        }
        Pending<bool> shown = _shown = new(callback, Longest, silence: false);
        network.Show(Place, end => shown.Answer(end == VideoEnd.Completed));
    }

    static Action<bool> Await(Action<bool> callback)
    {
        Pending<bool> pending = new(callback, Patience, silence: false);
        return answer => pending.Answer(answer);
    }
}
