using Catalogue;

namespace Game;

/// <summary>Prepares the hood for the scene. Units and vehicles that are not part of it are hidden until it ends.</summary>
public sealed partial class Welcome
{
    /// <summary>Area with all streets of a new player's hood. Other cars are hidden there.</summary>
    static readonly Rect Streets = new(-15, -18, 40, 36);

    /// <summary>Area in which the scene takes place, as x and z.</summary>
    static readonly Rect StageArea = new(-7, 3.3f, 15.2f, 8);

    static readonly string[] Reinforcements = ["MERC_2_L1", "MERC_3_L1"];

    readonly List<Node> _hidden = [];

    static SceneController Scene => SceneController.instance!;

    public static bool IsPlaying => Single<Welcome>.It.IsAlive();

    protected override void OnCreate()
    {
        Single<Welcome>.It = this;
        foreach (string name in new[] { "GF_L1", "PUB_GUY_L1" }) foreach (var one in FindAll(name)) Hide(one);
        foreach (string camp in new[] { "bc", "mc01", "mrc01" }) Hide(Scene.itemsHelper.GetSceneItem($"{camp}_linked"));
        foreach (var plane in FindPassersBy<RouteAircraftCtrl>()) Hide(plane.Node);
        foreach (var walker in FindPassersBy<WalkerCtrl>()) if (Array.Exists(walker.Way, StageArea.Contains)) Hide(walker.Node);
        SceneOverlayManager.instance?.StopRender();
        Scene.uiHelper.CheckShowBuildingComponentsAll(false);
        Scene.dayNightHelper.ResetSceneEffects();
        LightStage();
    }

    /// <summary>Adds small lamps, because faces would be too dark at night.</summary>
    void LightStage()
    {
        foreach (var at in new Vector2[] { new(0.5f, 8.2f), new(3, 8), new(4.6f, 8.9f),
            new(2.1f, 10.2f), new(-0.2f, 6.2f), new(2.9f, 6.2f), new(3.3f, 5) })
            Node.Add(new Thing { Name = "footlight", Look = App.Scene.Ask("footlight"),
                Position = new(at.X, 0, at.Y), HalfSize = new(0.05f) });
    }

    protected override void OnLateUpdate()
    {
        // the player's units are added when the server has answered
        foreach (string name in Reinforcements) foreach (var merc in FindAll(name)) Hide(merc);
        foreach (var car in FindPassersBy<CarCtrl>()) if (Streets.Contains(car.At)) Hide(car.Node);
    }

    protected override void OnDestroy()
    {
        foreach (var node in _hidden) if (node.IsAlive()) node.Active = true;
        if (SceneOverlayManager.instance is { } display)
        {
            display.ResumeRender();
            display.Tween(0, 1, 0.6f, alpha => display.Node.Alpha = alpha);
        }
        SceneController.instance?.uiHelper.CheckShowBuildingComponentsAll(!TutorialManager.instance.tutorialActive);
    }

    static IEnumerable<SceneItemBaseCtrl> FindAll(string name) =>
        Items.instance.GetItemByName(name) is { } conf ? Scene.itemsHelper.GetGroupedInstances(conf.itemId)?.Values ?? [] : [];

    static List<T> FindPassersBy<T>() where T : Component
    {
        List<T> found = [];
        if (SurroundingsMainSceneCtrl.instance!.People is not { } people) return found;
        foreach (var child in people.Children) if (child.Active && child.Get<T>() is { } one) found.Add(one);
        return found;
    }

    void Hide(SceneItemBaseCtrl? item)
    {
        if (item is not null) Hide(item.Node);
    }

    void Hide(Node node)
    {
        if (!node.Active) return;
        node.Active = false;
        _hidden.Add(node);
    }

    /// <summary>Creates a character, which is hidden at first.</summary>
    Actor AddActor(string name, Vector2 at)
    {
        var actor = Node.Add(new Thing { Name = name, Moves = true, HalfSize = new(0.14f), Active = false }).Attach(new Actor(name));
        actor.At = at;
        actor.Stand();
        return actor;
    }

    StageCar AddCar(string look, Vector2 at, Vector2 way, float length = 0.95f)
    {
        var car = Node.Add(new Thing { Name = look, Moves = true, Look = App.Scene.Ask(look) }).Attach(new StageCar(length));
        car.At = at;
        car.Point(way);
        return car;
    }
}
