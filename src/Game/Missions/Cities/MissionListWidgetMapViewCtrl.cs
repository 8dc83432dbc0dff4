namespace Game;

/// <summary>The cities in which there are jobs.</summary>
public sealed class MissionListWidgetMapViewCtrl : MapListCtrl
{
    public void Show(IReadOnlyList<CityVisit> cities) =>
        ShowCards(Templates.MissionListWidgetMapViewItem, cities, static (card, city) => card.Show(city));
}
