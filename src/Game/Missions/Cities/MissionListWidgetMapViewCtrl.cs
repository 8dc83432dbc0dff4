using Catalogue;

namespace Game;

public sealed class MissionListWidgetMapViewOptions : WidgetItemOptions;

/// <summary>A row of cards with all cities that have jobs.</summary>
public sealed class MissionListWidgetMapViewCtrl : MapListCtrl
{
    /// <summary>Key for the last city that the player has visited on this device.</summary>
    const string Last = "_last_map_mset";

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not MissionListWidgetMapViewOptions) return;
        CityVisit[] cities = [.. Items.instance.GetCities().Select(static city => CityVisit.Of(city, User.instance))];
        long last = LocalStore.instance.GetUserData(Last, 0L);
        Show(cities, Math.Max(0, Array.FindIndex(cities, city => city.City!.itemId == last)));
    }

    /// <param name="chosen">Index of the city that is selected.</param>
    public void Show(IReadOnlyList<CityVisit> cities, int chosen = 0)
    {
        ShowCards(Templates.MissionListWidgetMapViewItem, cities, static (card, city) => card.Show(city));
        if (chosen < Cards.Children.Length) Select(Cards.Children[chosen].Get<MapCardCtrl>()!);
    }

    internal static void Go(Items.ItemConf city)
    {
        LocalStore.instance.SetUserData(Last, (long)city.itemId);
        SceneController.instance!.sceneLoadHelper.LoadMissionSceneForMissions(city);
    }
}
