/*
 * Builds one of the eight mission cities in the running scene, to be looked at without playing.
 * Rows of looks and the shared places go together by index: look i of a row stands at Places[i],
 * so a row can't have more looks than there are places. Show hides the player's own hood, raises
 * the city and adds props, people and vehicles, and End brings the hood back.
 */
using Catalogue;

namespace Game;

/// <summary>Shows a city as it lies there before anybody does a job: with targets, the police and the van of the crew.</summary>
public static class CityTour
{
    /// <summary>Where the jobs of all cities are done.</summary>
    public static readonly (int X, int Z)[] Places = [(-17, -15), (10, -18), (-7, 11), (13, 5), (-21, 0), (17, -7), (-4, -21), (4, 18), (-19, 16), (16, 15)];

    /// <summary>What stands or waits at these places, city by city.</summary>
    static readonly string[][] Targets =
    [
        ["mission-kiosk", "mob-1-e/idle", "mission-kiosk", "mission-boathouse", "mission-kiosk", "mission-safehouse"],
        ["night-club/1", "mission-kiosk", "mob-2-e/idle", "pawn-shop/1", "night-club/1", "taco-shop/2", "mission-billboard"],
        ["mission-boathouse", "depot/2", "mob-3-e/idle", "laundromat/2", "mob-2-e/idle", "mission-safehouse", "depot/2", "pawn-shop/2"],
        ["bottling-plant/2", "mission-safehouse", "lab/2", "mob-2-e/idle", "mission-billboard", "mob-1-e/idle", "laundromat/2", "casino/1"],
        ["bank/2", "mission-safehouse", "mob-3-e/idle", "mission-statue", "pawn-shop/2", "mission-safehouse", "mob-2-e/idle", "night-club/2"],
        ["laundromat/3", "cop-1/idle", "bottling-plant/2", "depot/3", "lab/3", "bank/2", "mob-2-e/idle", "turret-4/2"],
        ["depot/3", "pawn-shop/3", "mission-safehouse", "mob-3-e/idle", "mission-billboard", "casino/2", "mob-2-e/idle", "turret-1/3", "bank/3"],
        ["mission-safehouse", "mission-billboard", "mission-statue", "cop-1/idle", "depot/4", "mission-safehouse", "bank/4", "cop-1/idle", "casino/3", "tc/10"],
    ];

    /// <summary>
    /// Takes back what Show changed. The tint becomes white, whatever it was before the tour.
    /// </summary>
    public static void End()
    {
        SurroundingsMainSceneCtrl.instance!.LeaveCity();
        SceneController.instance!.SceneItemsContainer.Active = true;
        SceneController.instance.dayNightHelper.colorTintOverride = Color.White;
    }

    public static void Show(int number)
    {
        // Checked before anything is hidden, so a wrong number leaves the scene as it was. Cities
        // count from 1, rows from 0: city 3 uses MISSION_SET_3 and Targets[2].
        if (number < 1 || number > Targets.Length) throw new ArgumentException($"There are only the cities 1 to {Targets.Length}.");
        string city = $"MISSION_SET_{number}";
        string[] targets = Targets[number - 1];
        SceneController.instance!.SceneItemsContainer.Active = false;
        // A look with zero cells still counts as a house of one cell.
        var town = SurroundingsMainSceneCtrl.instance!.ShowCity(CityStyles.Find(city), [.. targets.Select(static (look, i) => new House(look, Places[i].X, Places[i].Z, Math.Max(Models.Kinds.Find(look)!.Cells, 1)))]);
        // Without a colour that can be parsed, the current tint stays.
        if (Color.TryParse(Items.instance.GetItemByName($"{city}_MASTERY_1")?.missionSetConf?.missionSceneColor, out var light)) SceneController.instance.dayNightHelper.colorTintOverride = light;
        Props props = new(town.Root);
        for (int i = 0; i < targets.Length; i++)
        {
            float room = Models.Kinds.Find(targets[i])!.Room;
            // People stand half a unit further on both axes: the second look of city 1 moves from
            // (10, -18) to (10.5, -17.5). Buildings are shifted by their Room instead.
            if (targets[i].EndsWith("/idle", StringComparison.Ordinal)) Park(targets[i], Places[i].X + 0.5f, Places[i].Z + 0.5f, 45);
            else props.Put(targets[i], Places[i].X + room, Places[i].Z + room);
        }
        Park("car-van", 0, 0, 90);
        // The first hideout gets the car, further ones get vans.
        for (int i = 0; i < town.Hideouts.Count; i++) Park(i == 0 ? "police-car" : "police-van", town.Hideouts[i].X + 1.5f, town.Hideouts[i].Z + 3.7f, 90);

        void Park(string look, float x, float z, float heading) =>
            town.Root.Add(new Thing { Name = look, Moves = true, Look = town.Root.App!.Scene.Ask(look), Room = new(0.5f), Position = new(x, 0, z), Heading = heading });
    }
}
