/*
 * Answers the calls of a video network with timers and a text window, while the mood given at
 * construction selects which failure is simulated.
 */
namespace Doors.Videos;

/// <summary>Simulated advertising network that shows a short text instead of a video.</summary>
public sealed class VideoStandIn(Mood mood) : IVideoNetwork
{
    const float Length = 5; // seconds
    const string Window = "stand_in_video";

    public bool IsInitialized { get; private set; }

    public void Initialize(Action<bool> then)
    {
        // When the mood is Stalls, the callback is never called, so the caller needs its own
        // timeout.
        if (mood != Mood.Stalls) Main.instance?.After(1, () => then(IsInitialized = mood != Mood.Refuses));
    }

    public void Load(string place, Action<string, bool> then) => Main.instance?.After(1, () =>
    {
        // A foreign placement is reported first, so callers must compare the name.
        then("banner", true);
        then(place, true);
    });

    public void Show(string place, Action<VideoEnd> then)
    {
        if (mood == Mood.Lies)
        {
            then(VideoEnd.Failed); // although the video was loaded
            return;
        }
        bool isOver = false;
        UIController.instance?.Confirm("A video", "Somebody bites into a taco. Slowly.", ["Skip"], windowId: Window, callback: _ =>
        {
            if (mood != Mood.Dies) then(isOver ? VideoEnd.Completed : VideoEnd.Skipped);
        });
        Main.instance?.After(Length, () =>
        {
            // Set before closing, so that a callback run by the closing reports Completed, not
            // Skipped.
            isOver = true;
            SystemOverlayManager.instance?.CloseWindows(Window);
        });
    }
}
