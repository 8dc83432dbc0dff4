using Catalogue;

namespace Game;

/// <summary>
/// Plays the game by script, such as <c>hood; tap tc; click Upgrade; wait 1; shot up.png</c>. The steps use pointer and keys
/// like a user. Controls are named by their part in a template or by their text, and objects in the scene by their name.
/// </summary>
public sealed partial class StepPlayer(IStepHost stage)
{
    /// <summary>Duration of a frame in seconds. It is constant here, unlike in a real game.</summary>
    public const float Frame = 1 / 60f;

    App App => stage.App;

    /// <summary>Plays all steps. The last one is recorded if a film is requested.</summary>
    /// <exception cref="ArgumentException">A step is invalid. Syntax errors are found before the first step is played.</exception>
    /// <exception cref="TimeoutException">A step waited too long for something.</exception>
    public void Play(string steps, string? film = null)
    {
        var all = steps.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(step => (Text: step, Play: Read(step))).ToList();
        for (int i = 0; i < all.Count; i++)
        {
            try
            {
                if (film is not null && i == all.Count - 1) stage.Film(film, all[i].Play);
                else all[i].Play();
            }
            catch (Exception error) when (error is ArgumentException or TimeoutException)
            {
                string message = $"Step '{all[i].Text}': {error.Message}";
                throw error is TimeoutException ? new TimeoutException(message, error) : new ArgumentException(message, error);
            }
        }
    }

    Action Read(string step)
    {
        string[] words = step.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        try
        {
            return Read(words[0], words.Length > 1 ? words[1] : "");
        }
        catch (FormatException error)
        {
            throw new ArgumentException($"Step '{step}': {error.Message}", error);
        }
    }

    Action Read(string word, string what) => word switch
    {
        "wait" => With(StepArguments.Number(what), Wait),
        "later" => With(StepArguments.Time(what), stage.RestartLater),
        "until" => With(StepArguments.Name(what), name => WaitForBox(name, LoadingTimeout)),
        "home" => WaitForHood,
        "complete" => WaitForPictures,
        "hood" => WaitForAll,
        "visit" => With(what, Visit), // without an argument: returns home
        "city" => With(StepArguments.Number(what), ShowCity),
        "job" => With(StepArguments.Number(what), ShowJob),
        "follow" => With(StepArguments.Number(what), Follow),
        "guide" => BeginGuide,
        "skip" => static () => TutorialManager.instance.EndTutorial(isForGood: true),
        "attack" => With(StepArguments.Name(what), Attack),
        "replay" => Replay,
        "takeover" => With(StepArguments.Name(what), TakeOver),
        "click" => With(StepArguments.Name(what), Click),
        "hover" => With(StepArguments.Name(what), Hover),
        "tap" when StepArguments.Place(what) is { } place => With(place, TapGround),
        "tap" => With(StepArguments.Name(what), name => Press(FindTapPosition(FindThing(name)))),
        "hold" => With(StepArguments.Number(what), Hold),
        "drag" => With(StepArguments.Numbers(what, 2, 4), Drag),
        "wheel" => With(StepArguments.Number(what), TurnWheel),
        "key" => With(StepArguments.OneOf<Key>(what), PressKey),
        "type" => With(StepArguments.Name(what), Type),
        "browse" => With(what, Browse), // without an argument: only loads the page
        "open" => With(StepArguments.Name(what), Open),
        "zoom" => With(StepArguments.Number(what), Zoom),
        "look" => With(StepArguments.Numbers(what, 2), Look),
        // lasts until the next such step, even if the game is restarted
        "hour" => With(StepArguments.Number(what), hour => Set(() => App.Scene.Hour = (Launch.instance.FixedHour = hour).Value, 0.1f)),
        "rain" => With(StepArguments.Number(what), rain => Set(() => App.Scene.Weather = new(Rain: rain, Clouds: rain), 0.5f)),
        "snow" => With(StepArguments.Number(what), snow => Set(() => App.Scene.Weather = new(Snow: snow, Clouds: snow), 0.5f)),
        "upgrade" => With(StepArguments.Name(what), item => PerformAction(item, HoodAction.Upgrade)),
        // upgrades by one level immediately
        "build" => With(StepArguments.Name(what), item => PerformAction(item, HoodAction.UpgradeAtOnce)),
        "bare" => () => Set(() => App.Screen.Visible = false, Frame),
        "size" => With(StepArguments.Numbers(what, 2), size => Set(() => stage.Resize((int)size[0], (int)size[1]), 0.2f)),
        "shot" => With(StepArguments.Name(what), SavePicture),
        _ => throw new FormatException("There is no such step. The README names them all."),
    };

    static Action With<T>(T what, Action<T> action) => () => action(what);
}
