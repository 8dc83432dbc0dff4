/*
 * Passes clicks and the hour slider on as signals, so that whoever creates the HUD decides what
 * they do.
 */
namespace Game;

/// <summary>What lies over the showroom's hood.</summary>
public sealed class HudCtrl : Component<Box>
{
    [Part] public TopBarCtrl Top;
    [Part] public Slider Hour;

    public Signal RanksWanted, GiftsWanted, BuildWanted;
    public Signal<float> HourWanted;

    /// <summary>Somebody with well-filled stores.</summary>
    public static UserBase MadeUpPlayer(string name = "Night Owl", long cash = 1_248_730)
    {
        UserBase player = new();
        // The values go in as JSON through InitData; only name and cash vary, the rest is fixed.
        player.InitData(new()
        {
            ["info"] = new Json { ["n"] = name },
            ["stats"] = Json.Parse($$"""{"l":17,"xp":6240,"c":{{cash}},"cm":1700000,"p":386400,"pm":860000,"sc":1920,"s":47,"sm":62}"""),
        });
        return player;
    }

    public void OnClickRanks() => RanksWanted.Raise();

    public void OnClickGifts() => GiftsWanted.Raise();

    public void OnClickBuild() => BuildWanted.Raise();

    /// <summary>
    /// Relays the slider, so that listeners need to know only HourWanted.
    /// </summary>
    protected override void OnCreate() => Hour.Changed += HourWanted.Raise;
}
