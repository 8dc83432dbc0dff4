using Catalogue;

namespace Game;

/// <summary>Implementation of the steps.</summary>
public sealed partial class StepPlayer
{
    /// <summary>Timeouts in seconds: while the game loads, and afterwards.</summary>
    const float LoadingTimeout = 60, ActionTimeout = 20;

    /// <summary>Timeout in seconds for the scene's pictures. On the first start, all of them have to be rendered.</summary>
    const float RenderingTimeout = 1800;

    /// <summary>Maximum number of alternatives listed in an error message.</summary>
    const int MostNames = 40;

    Vector2 _at = new(1, 1);

    SceneController Hood => SceneController.instance ?? throw new ArgumentException("There is no hood yet. Put 'hood' before it.");

    Camera Camera => App.Scene.Camera ?? throw new ArgumentException("There is nothing to look at yet. Put 'hood' before it.");

    /// <summary>True if no splash or transition screen covers the scene.</summary>
    static bool IsOpen => TransitionWindowCtrl.instance is null && SplashScreenCtrl.instance is null;

    void WaitForHood() =>
        WaitFor(() => App.Scene.Camera is not null && Single<Main>.It?.IsHoodShown != false && IsOpen, "the player's hood");

    void WaitForPictures() => WaitFor(() => stage.IsComplete, "all pictures", RenderingTimeout);

    void WaitForAll()
    {
        WaitForHood();
        WaitForPictures();
    }

    /// <summary>Performs an action on an item without opening its window.</summary>
    void PerformAction(string item, string action) =>
        FindHouse(item).ioHelper.DoAction(new() { [HoodAction.Code] = action }, isInstantApi: true);

    void Open(string template)
    {
        Sample.Open(template);
        Wait(0.6f);
    }

    /// <summary>Loads the web page that the game has opened, and presses a button there.</summary>
    void Browse(string button)
    {
        Uri? page = null;
        WaitFor(() => (page ??= Launch.instance.Browser.TakeLastOpened()) is not null, "a page in the browser", ActionTimeout);
        PageVisitor.Press(page!, button);
    }

    /// <param name="userId">ID of the player to visit, or name of a boss round to visit the boss's hood. Empty to return home.</param>
    void Visit(string userId)
    {
        bool isThere = false;
        WaitFor(static () => IsOpen, "an open view");
        var load = Hood.sceneLoadHelper;
        if (userId == "") load.LoadUserSceneForPlay(User.instance, () => isThere = true);
        else load.LoadUserSceneForVisit(FindUser(userId), () => isThere = true);
        WaitFor(() => isThere && IsOpen, "the other hood");
    }

    void Attack(string userId)
    {
        WaitFor(static () => IsOpen, "an open view");
        UserBase? user = null;
        if (userId == StrongestResident.Name) StrongestResident.Find(found => user = found);
        else user = FindUser(userId);
        WaitFor(() => user is not null, "the resident");
        Hood.sceneLoadHelper.LoadUserSceneForAttack(user!,
            user!.isBossFight ? AttackInfo.AttackType.BossFight : AttackInfo.AttackType.AttackMap);
        WaitFor(() => Hood.sceneMode == SceneModes.Attack && IsOpen, "the hood to raid");
    }

    /// <summary>
    /// Stages an attack of the player's own units on one of the player's
    /// buildings, as in a story scene. Thugs are preferred to other units.
    /// </summary>
    void TakeOver(string item)
    {
        var house = FindHouse(item);
        var thugs = Hood.itemsHelper.GetSceneItems().Where(static camp => camp.unitsCampHelper?.GetAllUnitsList().Count > 0)
            .OrderBy(static camp => camp.itemConf!.sceneItemInfo.classType).FirstOrDefault()?.unitsCampHelper!.GetAllUnitsList()
            ?? throw new ArgumentException("Nobody has time.");
        Main.instance!.Run(Hood.playBackHelper.PlayBackTakeOver(
            house, [.. thugs], callback: null, overrideHP: true, destroyDefendersAtEnd: true, restoreAttackers: true, controlCamera: true));
    }

    /// <summary>Replays the player's last fight.</summary>
    void Replay()
    {
        WaitFor(static () => IsOpen, "an open view");
        PastFight? last = null;
        bool isTold = false;
        FightLog.Fetch(FeedType.Attacks, fights => (last, isTold) = (fights is [var first, ..] ? first : null, true));
        WaitFor(() => isTold, "the fight log");
        if (last is null) throw new ArgumentException("There is no fight yet. Put 'attack' before it.");
        Hood.sceneLoadHelper.LoadUserSceneForReplay(last.Hood, last.Recording!);
        WaitFor(() => Hood.sceneMode == SceneModes.Replay && IsOpen, "the replay");
    }

    static UserBase FindUser(string id) =>
        UserStore.instance.GetOrAddUser(Items.instance.GetItemByName(id) is { } round ? $"{UserBase.BossFight}{round.itemIdOrg}" : id);

    void ShowCity(float number)
    {
        WaitFor(static () => IsOpen, "an open view");
        var cities = Items.instance.GetCities().ToArray();
        var city = cities.ElementAtOrDefault((int)number - 1)
            ?? throw new ArgumentException($"There are only the cities 1 to {cities.Length}.");
        bool isThere = false;
        Hood.sceneLoadHelper.LoadMissionSceneForMissions(city, () => isThere = true);
        WaitFor(() => isThere && IsOpen, "the city");
    }

    /// <summary>Selects a job in the current city.</summary>
    /// <param name="number">Number of the job in the city, counted from 1.</param>
    void ShowJob(float number)
    {
        var jobs = Hood.missionHelper;
        var job = jobs.currentMissionSetInfo is { } city ? Items.instance.GetJobs(city).ElementAtOrDefault((int)number - 1) : null;
        jobs.ShowJob(job is not null && jobs.FindSceneItemForMission(job) is { } there ? there
            : throw new ArgumentException("There is no such job here. Put 'city 1' before it."));
        Wait(0.6f);
    }

    void TapGround(Vector3 at)
    {
        var seen = Camera.ToScreen(at);
        Press(new(seen.X, seen.Y));
    }

    void TurnWheel(float notches)
    {
        Send(new(_at, Wheel: notches));
        WaitFor(static () => CameraController.instance is not { IsZooming: true }, "the end of the zoom");
    }

    void Zoom(float halfHeight)
    {
        CameraController.instance?.MovedByPlayer.Raise(); // like a manual zoom: ends automatic camera movements
        Camera.HalfHeight = halfHeight;
        CameraController.instance?.SceneZoomCallback?.Invoke();
        Wait(0.1f);
    }

    void Look(float[] at)
    {
        CameraController.instance?.MovedByPlayer.Raise();
        Vector2 middle = new(at[0], at[1]);
        if (CameraController.instance is { } hood && hood.SceneCamera == Camera) hood.Show(middle, Camera.HalfHeight);
        else Camera.LookOver(middle);
        Wait(0.1f);
    }

    /// <summary>Applies a change immediately, and then waits until it is visible.</summary>
    void Set(Action change, float seconds)
    {
        change();
        Wait(seconds);
    }

    void SavePicture(string file)
    {
        Send(new(_at));
        stage.Save(file);
    }

    void Send(Hand hand) => stage.Frame(hand);

    void Wait(float seconds)
    {
        for (float time = 0; time < seconds; time += Frame) Send(new(_at));
    }

    void WaitFor(Func<bool> condition, string name, float patience = LoadingTimeout, Func<IEnumerable<string>>? others = null)
    {
        for (float time = 0; !condition(); time += Frame)
        {
            if (time > patience)
                throw new TimeoutException($"Waited for {name} in vain.{(others is null ? "" : $" There are: {List(others())}")}");
            Send(new(_at));
        }

        static string List(IEnumerable<string> names) =>
            string.Join(", ", names.Where(static name => name != "").Distinct().Order(StringComparer.Ordinal).Take(MostNames));
    }

    void Hover(string name)
    {
        _at = MiddleOf(FindInView(name));
        Wait(0.1f);
    }

    void Click(string name)
    {
        var box = FindInView(name);
        while (Single<ClickFilter>.It?.WouldIgnorePress(box, MiddleOf(box)) == true) Wait(Frame);
        Press(MiddleOf(box));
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

    /// <summary>Holds the pointer down at its current position. The next step releases it, unless that step drags.</summary>
    void Hold(float seconds)
    {
        for (float time = 0; time < seconds; time += Frame) Send(new(_at, Down: true));
    }

    /// <param name="way">Distance to the right and up, in pixels. Optionally
    /// followed by the start position; the default is the current position.</param>
    void Drag(float[] way)
    {
        const int Steps = 20;
        if (way is [_, _, var x, var y]) _at = new(x, y);
        var (from, to) = (_at, _at + new Vector2(way[0], way[1]));
        for (int i = 0; i <= Steps; i++) Send(new(_at = Vector2.Lerp(from, to, i / (float)Steps), Down: true));
        Send(new(_at));
    }

    void PressKey(Key key)
    {
        Send(new(_at, Key: key));
        Send(new(_at));
    }

    void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes()) Send(new(_at, Typed: letter.ToString()));
    }

    void WaitForBox(string name, float patience) =>
        WaitFor(() => BoxPicker.Find(App.Screen, name) is not null,
            $"'{name}' on the screen", patience, () => BoxPicker.Buttons(App.Screen));

    Box FindInView(string name)
    {
        WaitForBox(name, ActionTimeout);
        Box? found = null;
        WaitFor(() => (found = BoxPicker.FindInView(App.Screen, name)) is not null,
            $"a sight of '{name}', which is out of view,", ActionTimeout);
        return found!;
    }

    /// <param name="name">Name of the object, or of its model, such as "pub".</param>
    Thing FindThing(string name)
    {
        Thing? found = null;
        WaitFor(() => (found = Array.Find(Things(), thing => thing.Name == name)
            ?? Array.Find(Things(), thing => KindOf(thing) == name)) is not null,
            $"'{name}' in the scene", ActionTimeout, () => Things().Select(KindOf));
        return found!;

        static string KindOf(Thing thing) => thing.Look?.Name.Split('/')[0] ?? "";
    }

    /// <param name="name">As for <see cref="FindThing"/>.</param>
    SceneItemBaseCtrl FindHouse(string name) =>
        Hood.itemsHelper.GetSceneItem(FindThing(name).Name) ?? throw new ArgumentException($"'{name}' is no house of the hood.");

    Thing[] Things() => [.. App.Scene.Standing, .. App.Scene.Moving];

    static Vector2 MiddleOf(Box box)
    {
        var at = box.ToWorld(new(box.Area.Center, 0));
        return new Vector2(at.X, at.Y) + box.App!.Screen.Pixels / 2;
    }

    /// <summary>Returns the lowest screen position at which a tap selects the object. Its foot can be covered by other objects.</summary>
    Vector2 FindTapPosition(Thing thing)
    {
        const float Foot = 0.1f, Step = 0.4f;
        var item = thing.Up<SceneItemBaseCtrl>();
        for (float height = Foot; item is not null && height < thing.Look?.Height; height += Step)
            if (CameraController.instance?.ItemAt(At(height)) == item) return At(height);
        return At(Foot);

        Vector2 At(float height) => Camera.ToScreen(thing.WorldPosition with { Y = height }) is var seen ? new(seen.X, seen.Y) : default;
    }
}
