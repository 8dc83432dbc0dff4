/*
 * Sets up the home screen and joins its parts by signals. OnCreate makes the hood first, since the
 * timers and the builder need it, and then the layers over it. Clicks in the HUD arrive here as
 * signals and go on to the builder or open a window.
 */
namespace Game;

/// <summary>The screen on which the player is at home: the hood, marks over its roofs, the display, and windows.</summary>
public sealed class HomeCtrl(HoodKind kind) : Component
{
    public HoodCtrl Hood { get; private set; } = null!;
    public HudCtrl Hud { get; private set; } = null!;

    public static void OpenRanks() =>
        WindowOverlayManager.instance?.ShowWindow(Templates.Ranking, new() { title = "NEIGHBOURHOOD RANKS", closableOnExitButton = true });

    /// <summary>
    /// Only answer 1, the place of TAKE IT in the list, changes the bar; the cash shown is
    /// 1,248,730 + 12,500.
    /// </summary>
    public void OpenGift() => UIController.instance?.Confirm(
        "A gift from Vera",
        "Vera sent <color=#FFD45E><b>12,500 cash</b></color> and a note:\n\"The docks are ours. <color=green>Come tonight</color>, and bring the <size=21><b>big</b></size> car.\"",
        ["LATER", "TAKE IT"], answer => { if (answer == 1) Hud.Top.Show(HudCtrl.MadeUpPlayer(cash: 1_261_230)); });

    protected override void OnCreate()
    {
        Node.Attach<AutoScale>().Init();
        Hood = Node.Add(new Node { Name = "Hood" }).Attach(new HoodCtrl(kind));
        var marks = App.Screen.Add(new Box { Name = "Marks" });
        Hud = Templates.Hud.Create(App.Screen);
        (marks.Index, Hud.Node.Index) = (0, 1); // below the windows
        Hud.Top.Show(HudCtrl.MadeUpPlayer());
        ShowTimers(marks);

        BuildCtrl builder = new(Hood);
        Hood.Node.Attach(builder);
        Hud.RanksWanted += OpenRanks;
        Hud.GiftsWanted += OpenGift;
        Hud.BuildWanted += builder.Add;
        Hud.HourWanted += hour => App.Scene.Hour = hour;
        // Set after the handler above is attached, so that a change the slider reports reaches the
        // scene.
        Hud.Hour.Value = 13;
        var tools = Templates.Tools.Create(App.Screen);
        tools.Node.Index = 2;
        tools.Use(builder);
    }

    void ShowTimers(Box marks)
    {
        var buildings = Hood.Layout.Buildings;
        // The remainder keeps each index within the list: with 8 buildings, 31, 44 and 54 give 7,
        // 4 and 6. It needs at least one building.
        foreach (var (index, left, whole) in new[] { (31, 9_661, 28_800), (44, 95, 120), (54, 1_210, 3_600) })
            Templates.Timer.Create(marks).Follow(buildings[index % buildings.Count].Node, Hood.Camera, left, whole);
    }
}
