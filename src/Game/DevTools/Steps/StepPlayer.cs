using System.Globalization;

namespace Game;

/// <summary>
/// Plays a game by steps like <c>hood; tap tc; click Upgrade; wait 1; shot up.png</c>, as a person would: with pointer and
/// keys. What can be clicked is named by its part in a template or by its text, what stands in the scene by its name.
/// </summary>
public sealed class StepPlayer(IStage stage)
{
    /// <summary>Seconds until something that was asked for has to be there.</summary>
    const float Patience = 60;

    /// <summary>The first start ever photographs everything that is seen.</summary>
    const float PhotographersPatience = 1800;

    /// <summary>Some frames are a little longer than others in real life; here all are alike.</summary>
    public const float Frame = 1 / 60f;

    Vector2 _at = new(1, 1);

    App App => stage.App;

    /// <summary>All steps but the last, then the last one on film when a film is wanted.</summary>
    public void Play(string steps, string? film = null)
    {
        string[] all = steps.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        for (int i = 0; i < all.Length; i++)
        {
            string step = all[i];
            if (film is not null && i == all.Length - 1) stage.Film(film, () => Do(step));
            else Do(step);
        }
    }

    void Do(string step)
    {
        string[] words = step.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        string what = words.Length > 1 ? words[1] : "";
        switch (words[0])
        {
            case "wait": Wait(Number(what)); break;
            case "until": Find(what); break;
            case "home": WaitFor(() => App.Scene.Camera is not null && Single<Main>.It?.IsHoodShown != false, "the player's hood"); break;
            case "visit": Visit(what); break;
            case "complete": WaitFor(() => stage.IsComplete, "all pictures", PhotographersPatience); break;
            case "hood": Do("home"); Do("complete"); break;
            case "click": Press(MiddleOf(Find(what))); break;
            case "hover": _at = MiddleOf(Find(what)); Wait(0.1f); break;
            case "tap": Press(SeenAt(FindThing(what))); break;
            case "drag": Drag(Numbers(what)); break;
            case "wheel": Send(new(_at, Wheel: Number(what))); break;
            case "key": PressKey(Enum.Parse<Key>(what, ignoreCase: true)); break;
            case "type": foreach (char letter in what) Send(new(_at, Typed: letter.ToString())); break;
            case "open": Open(what); Wait(0.6f); break;
            case "zoom": App.Scene.Camera!.HalfHeight = Number(what); CameraController.instance?.SceneZoomCallback?.Invoke(); Wait(0.1f); break;
            case "look": App.Scene.Camera!.LookOver(new(Numbers(what)[0], Numbers(what)[1])); CameraController.instance?.ScenePanCallback?.Invoke(); Wait(0.1f); break;
            case "hour": App.Scene.Hour = Number(what); Wait(0.1f); break;
            case "rain": App.Scene.Weather = new(Rain: Number(what), Clouds: Number(what)); Wait(0.5f); break;
            case "snow": App.Scene.Weather = new(Snow: Number(what), Clouds: Number(what)); Wait(0.5f); break;
            case "upgrade": Order(what, "u"); break;
            case "build": Order(what, "uquick"); break; // its next level, at once
            case "bare": App.Screen.Visible = false; Send(new(_at)); break;
            case "size": var size = Numbers(what); stage.Resize((int)size[0], (int)size[1]); Wait(0.2f); break;
            case "shot": Send(new(_at)); stage.Save(what); break;
            default: throw new ArgumentException($"There is no step '{words[0]}'.");
        }
    }

    /// <summary>Does something to an item without its windows.</summary>
    static void Order(string item, string action) => SceneController.instance!.itemsHelper.GetSceneItem(item)!.ioHelper.DoAction(new() { ["a"] = action }, isInstantApi: true);

    /// <summary>As the game opens it, or else just the template.</summary>
    void Open(string slot)
    {
        if (!Openings.Open(slot)) Templates.All[slot].Create(App.Screen);
    }

    /// <param name="userId">Empty to come home again.</param>
    void Visit(string userId)
    {
        var load = SceneController.instance!.sceneLoadHelper;
        bool isThere = false;
        WaitFor(IsOpen, "an open view");
        if (userId == "") load.LoadUserSceneForPlay(User.instance, () => isThere = true);
        else load.LoadUserSceneForVisit(UserStore.instance.GetOrAddUser(userId), () => isThere = true);
        WaitFor(() => isThere && IsOpen(), "the other hood");

        static bool IsOpen() => TransitionWindowCtrl.instance is null;
    }

    void Send(Hand hand) => stage.Frame(hand);

    void Wait(float seconds)
    {
        for (float time = 0; time < seconds; time += Frame) Send(new(_at));
    }

    void WaitFor(Func<bool> condition, string name, float patience = Patience)
    {
        for (float time = 0; !condition(); time += Frame)
        {
            if (time > patience) throw new TimeoutException($"Waited for {name} in vain.");
            Send(new(_at));
        }
    }

    void Press(Vector2 at)
    {
        _at = at;
        Send(new(at));
        Send(new(at, Down: true));
        Send(new(at, Down: true));
        Send(new(at));
        Send(new(at));
    }

    /// <param name="way">In pixels, to the right and up, from where the pointer is; after them, from where it begins.</param>
    void Drag(float[] way)
    {
        const int Steps = 20;
        if (way.Length > 3) _at = new(way[2], way[3]);
        var (from, to) = (_at, _at + new Vector2(way[0], way[1]));
        for (int i = 0; i <= Steps; i++) Send(new(_at = Vector2.Lerp(from, to, i / (float)Steps), Down: true));
        Send(new(_at));
    }

    void PressKey(Key key)
    {
        Send(new(_at, Key: key));
        Send(new(_at));
    }

    Box Find(string name)
    {
        Box? found = null;
        WaitFor(() => (found = BoxPicker.Find(App.Screen, name)) is not null, $"'{name}' on the screen");
        return found!;
    }

    Thing FindThing(string name)
    {
        Thing? found = null;
        WaitFor(() => (found = FindNow()) is not null, $"'{name}' in the scene");
        return found!;

        Thing? FindNow()
        {
            foreach (var thing in App.Scene.Standing) if (thing.Name == name) return thing;
            foreach (var thing in App.Scene.Moving) if (thing.Name == name) return thing;
            return null;
        }
    }

    static Vector2 MiddleOf(Box box)
    {
        var at = box.ToWorld(new(box.Area.Center, 0));
        return new Vector2(at.X, at.Y) + box.App!.Screen.Pixels / 2;
    }

    Vector2 SeenAt(Thing thing)
    {
        var seen = App.Scene.Camera!.ToScreen(thing.WorldPosition with { Y = 0.1f });
        return new(seen.X, seen.Y);
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    static float[] Numbers(string text) => [.. text.Split([' ', ',', 'x'], StringSplitOptions.RemoveEmptyEntries).Select(Number)];
}
